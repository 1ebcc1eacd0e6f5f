import { Component } from '@angular/core';
import { IonContent } from '@core/ionic';
import { PageHeader } from '@ui/page/page-header';
import { ChangeLanguage } from './change-language';

@Component({
  selector: 'change-language-page',
  imports: [ChangeLanguage, IonContent, PageHeader],
  template: `
    <page-header title="changeLanguage" />
    <ion-content>
      <div class="page"><change-language /></div>
    </ion-content>
  `,
})
export class ChangeLanguagePage {}

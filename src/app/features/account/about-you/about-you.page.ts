import { Component } from '@angular/core';
import { IonContent } from '@core/ionic';
import { PageHeader } from '@ui/page/page-header';
import { AboutYou } from './about-you';

@Component({
  selector: 'about-you-page',
  imports: [AboutYou, IonContent, PageHeader],
  template: `
    <page-header title="aboutYou" />
    <ion-content>
      <div class="page"><about-you /></div>
    </ion-content>
  `,
})
export class AboutYouPage {}

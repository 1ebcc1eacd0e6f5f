import { Component } from '@angular/core';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';

@Component({
  selector: 'terms-and-conditions-modal',
  imports: [Markup, pageParts],
  template: `
    <page-header title="termsAndConditions"><close-button /></page-header>
    <ion-content>
      <div class="page" [markup]="'termsText' | t"></div>
    </ion-content>
  `,
})
export class TermsAndConditionsModal {}

import { Component } from '@angular/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { IonContent, IonIcon } from '@core/ionic';
import { closer } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { PageHeader } from '@ui/page/page-header';
import { Markup } from '@ui/text/markup';

addIcons({ closeOutline });

@Component({
  selector: 'terms-and-conditions-modal',
  imports: [IonContent, IonIcon, Markup, PageHeader, TextPipe],
  template: `
    <page-header title="termsAndConditions">
      <button class="icon-button" type="button" [attr.aria-label]="'close' | t" (click)="closeWith()">
        <ion-icon name="close-outline" aria-hidden="true" />
      </button>
    </page-header>
    <ion-content>
      <div class="page" [markup]="'termsText' | t"></div>
    </ion-content>
  `,
})
export class TermsAndConditionsModal {
  protected readonly closeWith = closer();
}

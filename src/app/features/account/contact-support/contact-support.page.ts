import { Component } from '@angular/core';
import { IonContent } from '@core/ionic';
import { leaver } from '@core/navigation/navigator';
import { VariantTextPipe } from '@core/texts/texts';
import { PageHeader } from '@ui/page/page-header';
import { ContactSupport } from './contact-support';

@Component({
  selector: 'contact-support-page',
  imports: [ContactSupport, IonContent, PageHeader, VariantTextPipe],
  template: `
    <page-header [title]="'contactSupport' | tv" />
    <ion-content>
      <div class="page">
        <contact-support (sent)="leave()" />
      </div>
    </ion-content>
  `,
})
export class ContactSupportPage {
  protected readonly leave = leaver();
}

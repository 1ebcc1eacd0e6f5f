import { Component } from '@angular/core';
import { leaver } from '@core/navigation/navigator';
import { VariantTextPipe } from '@core/texts/texts';
import { PageHeader } from '@ui/page/page-header';
import { ContactSupport } from './contact-support';

@Component({
  selector: 'contact-support-page',
  imports: [ContactSupport, PageHeader, VariantTextPipe],
  template: `
    <page-header [title]="'contactSupport' | tv" />
    <contact-support (sent)="leave()" />
  `,
})
export class ContactSupportPage {
  protected readonly leave = leaver();
}

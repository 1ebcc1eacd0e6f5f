import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'contact-support-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class ContactSupportPage {
  readonly params = input<object>();
}

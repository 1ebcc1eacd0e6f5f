import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'phone-contacts', imports: [NotYetPage], template: '<not-yet-page />' })
export class PhoneContacts {
  readonly params = input<object>();
}

import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'terms-and-conditions-modal', imports: [NotYetPage], template: '<not-yet-page />' })
export class TermsAndConditionsModal {
  readonly params = input<object>();
}

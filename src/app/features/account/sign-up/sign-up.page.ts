import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'sign-up-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class SignUpPage {
  readonly params = input<object>();
}

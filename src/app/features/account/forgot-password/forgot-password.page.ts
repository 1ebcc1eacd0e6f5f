import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'forgot-password-model', imports: [NotYetPage], template: '<not-yet-page />' })
export class ForgotPasswordModel {
  readonly params = input<object>();
}

import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'change-password-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class ChangePasswordPage {
  readonly params = input<object>();
}

import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'switch-user-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class SwitchUserPage {
  readonly params = input<object>();
}

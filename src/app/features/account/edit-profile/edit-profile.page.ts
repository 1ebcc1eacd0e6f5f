import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'edit-profile-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class EditProfilePage {
  readonly params = input<object>();
}

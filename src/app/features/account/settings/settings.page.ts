import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'settings-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class SettingsPage {
  readonly params = input<object>();
}

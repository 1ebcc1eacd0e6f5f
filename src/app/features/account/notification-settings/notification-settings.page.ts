import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'notification-settings-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class NotificationSettingsPage {
  readonly params = input<object>();
}

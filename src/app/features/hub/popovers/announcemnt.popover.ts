import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'announcemnt-popover-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class AnnouncemntPopoverPage {
  readonly params = input<object>();
}

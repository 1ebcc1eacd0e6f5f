import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'delete-post-popover', imports: [NotYetPage], template: '<not-yet-page />' })
export class DeletePostPopover {
  readonly params = input<object>();
}

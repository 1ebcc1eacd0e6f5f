import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'shared-list-modal-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class SharedListModalPage {
  readonly params = input<object>();
}

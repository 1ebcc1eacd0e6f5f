import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'info-modal-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class InfoModalPage {
  readonly params = input<object>();
}

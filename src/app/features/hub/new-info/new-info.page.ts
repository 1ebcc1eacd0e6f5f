import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'new-info-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class NewInfoPage {
  readonly params = input<object>();
}

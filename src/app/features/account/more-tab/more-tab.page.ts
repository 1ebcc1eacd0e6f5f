import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'more-tab-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class MoreTabPage {
  readonly params = input<object>();
}

import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'multiple-selection-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class MultipleSelectionPage {
  readonly params = input<object>();
}

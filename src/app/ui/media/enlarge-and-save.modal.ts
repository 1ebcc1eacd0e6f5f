import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'enlarge-and-save', imports: [NotYetPage], template: '<not-yet-page />' })
export class EnlargeAndSave {
  readonly params = input<object>();
}

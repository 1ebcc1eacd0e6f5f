import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'comments', imports: [NotYetPage], template: '<not-yet-page />' })
export class Comments {
  readonly params = input<object>();
}

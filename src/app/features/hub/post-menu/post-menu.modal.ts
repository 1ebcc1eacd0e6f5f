import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'post-menu', imports: [NotYetPage], template: '<not-yet-page />' })
export class PostMenu {
  readonly params = input<object>();
}

import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'share-modal', imports: [NotYetPage], template: '<not-yet-page />' })
export class ShareModal {
  readonly params = input<object>();
}

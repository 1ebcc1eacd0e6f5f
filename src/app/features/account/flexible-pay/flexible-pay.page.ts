import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'flexible-pay', imports: [NotYetPage], template: '<not-yet-page />' })
export class FlexiblePay {
  readonly params = input<object>();
}

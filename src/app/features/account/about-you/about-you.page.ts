import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'about-you-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class AboutYouPage {
  readonly params = input<object>();
}

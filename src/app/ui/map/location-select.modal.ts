import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'location-select', imports: [NotYetPage], template: '<not-yet-page />' })
export class LocationSelect {
  readonly params = input<object>();
}

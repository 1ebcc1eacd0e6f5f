import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'employment-details-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class EmploymentDetailsPage {
  readonly params = input<object>();
}

import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'employee-list', imports: [NotYetPage], template: '<not-yet-page />' })
export class EmployeeList {
  readonly params = input<object>();
}

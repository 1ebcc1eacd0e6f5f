import { Component, input } from '@angular/core';
import type { Person } from '@core/records/people';
import { PeoplePage } from '@ui/people/people-page';

@Component({
  selector: 'show-more-owner-modal-page',
  imports: [PeoplePage],
  template: '<people-page [people]="params().data" />',
})
export class ShowMoreOwnerModalPage {
  readonly params = input.required<{ data: Person[] }>();
}

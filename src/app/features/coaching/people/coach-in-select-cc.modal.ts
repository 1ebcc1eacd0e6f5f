import { Component, inject, input, linkedSignal } from '@angular/core';
import { closer, Navigator } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { pageParts } from '@ui/page/page-parts';
import type { SelectedDetails } from '../coaching.records';
import { ChosenRows } from './chosen-rows';

/** Who gets a copy of a coach-in. */
@Component({
  selector: 'coach-in-select-cc',
  imports: [pageParts, ChosenRows],
  template: `
    <page-header title="labelCC" />
    <ion-content>
      <div class="page">
        <p class="soft">{{ 'coachInCopyNote' | t }}</p>
        <chosen-rows addLabel="coachInAddPerson" [(people)]="selectedCCDetails" (add)="searchEmployeeModal()" />
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="selectedCCDetails.set([])">{{ 'reset' | t }}</button>
        <button class="button grow" type="button" (click)="closeWith(selectedCCDetails())">{{ 'done' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class CoachInSelectCC {
  readonly params = input.required<{ selectedDetails: SelectedDetails }>();
  readonly closeWith = closer<Person[]>();

  private readonly navigator = inject(Navigator);

  protected readonly selectedCCDetails = linkedSignal(() => this.params().selectedDetails.selectedCCDetails);

  constructor() {
    // What the list shows counts, however the page is left.
    this.navigator.onBack(() => void this.closeWith(this.selectedCCDetails()));
  }

  protected async searchEmployeeModal() {
    const selectedDetails = { ...this.params().selectedDetails, selectedCCDetails: this.selectedCCDetails() };
    const result = await this.navigator.openModal('EditSelectedCC', { selectedDetails });
    if (result) this.selectedCCDetails.set(result.selectedDetails.selectedCCDetails);
  }
}

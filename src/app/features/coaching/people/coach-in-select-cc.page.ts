import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { StorageAccess } from '@core/storage/storage-access';
import { pageParts } from '@ui/page/page-parts';
import type { SelectedDetails } from '../coaching.records';
import { ChosenRows } from './chosen-rows';

/** Who gets a copy of a coach-in. The form finds the choice in the store when it is in front again. */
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
        <button class="button grow" type="button" (click)="editDetails()">{{ 'done' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class CoachInSelectCC {
  readonly params = input.required<{ selectedDetails: SelectedDetails }>();

  private readonly navigator = inject(Navigator);
  private readonly storageAccess = inject(StorageAccess);

  protected readonly selectedCCDetails = linkedSignal(() => this.params().selectedDetails.selectedCCDetails);
  private readonly selectedDetails = computed(() => ({
    ...this.params().selectedDetails,
    selectedCCDetails: this.selectedCCDetails(),
  }));

  constructor() {
    // What the list shows counts, however the page is left.
    this.navigator.onBack(() => void this.editDetails());
  }

  protected async searchEmployeeModal() {
    const result = await this.navigator.openModal('EditSelectedCC', { selectedDetails: this.selectedDetails() });
    if (result) this.selectedCCDetails.set(result.selectedDetails.selectedCCDetails);
  }

  protected async editDetails() {
    await this.storageAccess.setValue('selectedDetails', this.selectedDetails());
    await this.navigator.pop();
  }
}

import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { StorageAccess } from '@core/storage/storage-access';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { pageParts } from '@ui/page/page-parts';
import { type Segment, SegmentBar } from '@ui/page/segment-bar';
import type { CoachInRole, CoachInTemplate, SelectedDetails } from '../coaching.records';
import { ChosenRows } from './chosen-rows';

/** The first step of a coach-in: who coaches whom. */
@Component({
  selector: 'select-employee',
  imports: [pageParts, ChosenRows, MixpanelListener, SegmentBar],
  templateUrl: './select-employee.page.html',
})
export class SelectEmployee {
  readonly params = input.required<{ selectedDetails: SelectedDetails; coachInTemplate: CoachInTemplate }>();

  private readonly navigator = inject(Navigator);
  private readonly storageAccess = inject(StorageAccess);

  protected readonly roles: Segment<CoachInRole>[] = [
    { value: 'COACH', label: 'coachInAsCoach' },
    { value: 'ATTENDEE', label: 'coachInAsAttendee' },
  ];
  protected readonly cochinType = signal<CoachInRole>('COACH');
  protected readonly people = linkedSignal(() => this.params().selectedDetails.selectedEmployeeDetails);
  private readonly selectedDetails = computed(() => ({
    ...this.params().selectedDetails,
    selectedEmployeeDetails: this.people(),
  }));

  protected async searchEmployee() {
    const result = await this.navigator.openModal('CoachInEditSelectEmp', { selectedDetails: this.selectedDetails() });
    if (result) this.people.set(result.selectedDetails.selectedEmployeeDetails);
  }

  protected async showHistory() {
    await this.storageAccess.setValue('selectedDetails', this.selectedDetails());
    await this.navigator.push('CoachInHistory');
  }

  protected async editDetails() {
    const selectedDetails = this.selectedDetails();
    await this.storageAccess.setValue('selectedDetails', selectedDetails);
    const { coachInTemplate } = this.params();
    await this.navigator.push('CoachInEditDetails', { coachInTemplate, selectedDetails, cochinType: this.cochinType() });
  }
}

import { Component, computed, input, linkedSignal } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { closer } from '@core/navigation/navigator';
import type { Kpi } from '@core/records/scorecard';
import type { CascadeAction, PushSubordinate } from '../goal.records';
import { ChoiceSheet } from '../kpi-form/choice-sheet';
import { actionLabels, offeredActions } from './push.rules';

/** In which way one subordinate gets a KPI. */
@Component({
  selector: 'select-cascade-modal',
  imports: [ChoiceSheet, PlainPipe],
  template: `
    <choice-sheet
      submit="next"
      [heading]="params().selectedEmployee.employeeName | plain"
      [choices]="choices()"
      [(value)]="cascadeType"
      (done)="closeWith({ cascadeType: $event })"
    />
  `,
})
export class SelectCascadeModalPage {
  readonly params = input.required<{ selectedEmployee: PushSubordinate; kpiDetails: Kpi }>();
  readonly closeWith = closer<{ cascadeType: CascadeAction }>();

  private readonly offered = computed(() => offeredActions(this.params().kpiDetails, [this.params().selectedEmployee]));
  protected readonly choices = computed(() => this.offered().map(value => ({ value, name: actionLabels[value] })));
  protected readonly cascadeType = linkedSignal<CascadeAction | undefined>(() =>
    this.offered().includes('SHARE') ? 'SHARE' : 'SUPPORT',
  );
}

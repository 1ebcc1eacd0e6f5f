import { Component, computed, input } from '@angular/core';
import { checkmark } from 'ionicons/icons';
import { addIcons, IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import type { ReviewKpi } from '../../review.records';
import type { Role } from '../review.rules';
import { commentFields } from './entry.rules';

addIcons({ checkmark });

/** Below a KPI in the list: what it lacks, its statuses, how its actual came about, and whether the user has commented on it. */
@Component({
  selector: 'kpi-marks',
  imports: [IonIcon, TextPipe],
  host: { class: 'wrap tight', '[hidden]': '!marks().length' },
  template: `
    @for (mark of marks(); track $index) {
      <span class="chip" [class]="mark.look">
        @if (mark.look === 'good') {
          <ion-icon name="checkmark" aria-hidden="true" />
        }
        {{ mark.text | t }}
      </span>
    }
  `,
  styles: 'ion-icon { font-size: 1em; }',
})
export class KpiMarks {
  readonly kpi = input.required<ReviewKpi>();
  readonly viewer = input.required<Role>();
  /** Text keys of what is still missing. */
  readonly lacks = input<string[]>();

  protected readonly marks = computed(() => {
    const [kpi, role] = [this.kpi(), this.viewer()];
    const isSuperseded = role === 'reader' && kpi.supervisorQualitativeStatus;
    const isCommented = role !== 'reader' && kpi.canEnterActual && kpi[commentFields[role]];
    return [
      ...(this.lacks() ?? []).map(text => ({ text, look: 'bad' })),
      { text: isCommented ? 'kpiCommented' : '', look: 'good' },
      { text: kpi.actualUpdateType, look: 'warning' },
      { text: isSuperseded ? '' : kpi.employeeQualitativeStatus, look: 'plain' },
      { text: kpi.supervisorQualitativeStatus, look: '' },
    ].filter(({ text }) => text);
  });
}

import { Component, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import type { Status } from '../mission.records';

@Component({
  selector: 'status-chip',
  imports: [TextPipe],
  template: `
    @if (deleted()) {
      <span class="chip bad">{{ 'deleted' | t }}</span>
    } @else if (status() === 'COMPLETED') {
      <span class="chip good">{{ 'completed' | t }}</span>
    } @else if (status() === 'INPROGRESS') {
      <span class="chip warning">{{ 'inProgress' | t }}</span>
    }
  `,
  styles: ':host { flex: none; }',
})
export class StatusChip {
  readonly status = input.required<Status | undefined>();
  readonly deleted = input<boolean>();
}

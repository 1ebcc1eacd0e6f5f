import { Component, computed, input } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { TextPipe } from '@core/texts/texts';
import type { Work } from '../program.records';
import { getProgressClass, statusOf } from './lists.rules';

/** Name and status at the top of a card. What goes inside follows the status. */
@Component({
  selector: 'work-head',
  imports: [PlainPipe, TextPipe],
  host: { class: 'stack tight' },
  template: `
    <span class="title">{{ work().name | plain }}</span>
    <span class="line small">
      <span class="chip" [class]="colour()">{{ status() | t }}</span>
      <span class="soft"><ng-content /></span>
    </span>
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }
    .line {
      flex-wrap: wrap;
      row-gap: 0;
    }
    .chip {
      flex: none;
    }
  `,
})
export class WorkHead {
  readonly work = input.required<Work>();

  protected readonly status = computed(() => statusOf(this.work()));
  protected readonly colour = computed(() => getProgressClass(this.status()));
}

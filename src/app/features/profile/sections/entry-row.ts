import { Component, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import type { EntryLines } from './entry-kind';

/** One entry of a career profile. What belongs at the end of the row goes inside. */
@Component({
  selector: 'entry-row',
  imports: [TextPipe],
  host: { class: 'row' },
  template: `
    @let entry = lines();
    <div class="grow">
      <p class="strong">{{ entry.title }}</p>
      <p class="soft">{{ entry.level ? (entry.level | t) : entry.second }}</p>
      @if (entry.days?.length) {
        <p class="small soft">
          {{ entry.days?.join(' – ') }}
          @if (entry.lasts) {
            – {{ 'untilToday' | t }}
          }
        </p>
      }
      <p class="small typed">{{ entry.text }}</p>
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      padding-block: calc(3 * var(--step));
      overflow-wrap: anywhere;
    }
  `,
})
export class EntryRow {
  readonly lines = input.required<EntryLines>();
}

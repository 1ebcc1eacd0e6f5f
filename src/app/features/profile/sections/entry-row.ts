import { Component, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import type { EntryLines } from './entry-kind';

/** One entry of a career profile, with class `brief` only the first lines of it. What belongs at the end goes inside. */
@Component({
  selector: 'entry-row',
  imports: [TextPipe],
  host: { class: 'row' },
  template: `
    @let entry = lines();
    <div class="grow">
      <p class="strong">{{ entry.title }}</p>
      <p class="soft typed">{{ entry.level ? (entry.level | t) : entry.second }}</p>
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
    :host(.brief) p:not(.strong) {
      max-height: 4lh;
      overflow: hidden;
    }
  `,
})
export class EntryRow {
  readonly lines = input.required<EntryLines>();
}

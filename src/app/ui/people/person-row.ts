import { Component, computed, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import type { Person } from '@core/records/people';
import { PersonAvatar } from './person-avatar';

/** One person in a list. What belongs at the end of the row goes inside. */
@Component({
  selector: 'person-row',
  imports: [PersonAvatar],
  template: `
    <person-avatar [person]="person()" />
    <span class="grow stack tight">
      <span class="strong name">{{ name() }}</span>
      @if (second() ?? person().designation; as line) {
        <span class="small soft one-line">{{ line }}</span>
      }
    </span>
    <ng-content />
  `,
  host: { class: 'row' },
  styles: `
    .stack {
      gap: 0;
    }
    .name {
      overflow-wrap: anywhere;
    }
  `,
})
export class PersonRow {
  readonly person = input.required<Person>();
  /** Second line; else the person's job. */
  readonly second = input<string>();

  protected readonly name = computed(() => plainText(this.person().displayName ?? this.person().name));
}

import { Component, computed, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import type { Person } from '@core/records/people';
import { PersonAvatar } from './person-avatar';

type PersonIds = Partial<Record<'picture' | 'initials' | 'name' | 'second', string>>;

/** One person in a list. What belongs at the end of the row goes inside; what has the class `detail` stands below the name. */
@Component({
  selector: 'person-row',
  imports: [PersonAvatar],
  template: `
    <person-avatar [person]="person()" [attr.id]="person().imageUrl ? ids().picture : null" [initialsId]="ids().initials" />
    <span class="grow stack tight">
      <span class="strong name" [attr.id]="ids().name">{{ name() }}</span>
      @if (second() ?? person().designation; as line) {
        <span class="small soft" [attr.id]="ids().second">{{ line }}</span>
      }
      <ng-content select=".detail" />
    </span>
    <ng-content />
  `,
  host: { class: 'row' },
  styles: `
    .stack {
      gap: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class PersonRow {
  readonly person = input.required<Person>();
  /** Second line; else the person's job. */
  readonly second = input<string>();
  readonly ids = input<PersonIds>({});

  protected readonly name = computed(() => plainText(this.person().displayName ?? this.person().name ?? this.person().empCode));
}

import { Component, computed, input } from '@angular/core';
import type { CountSummary } from '@core/records/feedback';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import type { Group, Tally } from './invitee.rules';

/** How many of one group are chosen, and how many the program wants. */
@Component({
  selector: 'group-tally',
  imports: [TextPipe, VariantTextPipe],
  host: { class: 'row' },
  template: `
    <span class="grow">
      <span class="strong">{{ tally().title | tv }}</span>
      @if (tally().max) {
        <span class="small soft"> {{ (max() ? 'reviewersFromTo' : 'reviewersFrom') | t: { min: min(), max: max() } }} </span>
      }
    </span>
    <span class="chip" [class.warning]="count() < min()">{{ count() }}</span>
  `,
  styles: '.strong { margin-inline-end: var(--step); }',
})
export class GroupTally {
  readonly summary = input.required<CountSummary>();
  readonly tally = input.required<Tally | Group>();

  protected readonly min = computed(() => this.numberIn(this.tally().min));
  protected readonly max = computed(() => this.numberIn(this.tally().max));
  protected readonly count = computed(() => {
    const tally = this.tally();
    if (tally.count || !('list' in tally)) return this.numberIn(tally.count);
    // The server does not count this group, and its list may hold withdrawn invitations.
    return this.summary()[tally.list]?.filter(({ status }) => status !== 'INVITATION_CANCELLED').length ?? 0;
  });

  private numberIn(field: Tally['count']): number {
    return Number((field && this.summary()[field]) ?? 0);
  }
}

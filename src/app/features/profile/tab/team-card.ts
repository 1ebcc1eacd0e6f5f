import { Component, computed, inject, input, signal } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { TeamMember } from '@core/records/scores';
import { TextPipe } from '@core/texts/texts';
import { SearchField } from '@ui/lists/search-field';
import { MemberRows } from '@ui/people/member-rows';
import { filterByName } from '@ui/people/members.rules';

const shortForm = 3;

/** The first members of somebody's team, and two ways to the others: by name, and the whole list. */
@Component({
  selector: 'team-card',
  imports: [MemberRows, SearchField, TextPipe],
  host: { class: 'card flush' },
  template: `
    <header class="stack">
      <h3>{{ heading() | t }}</h3>
      @if (isMoreSubordinates()) {
        <search-field [(text)]="myInput" />
      }
    </header>
    <member-rows [members]="shown()" (open)="navigator.push('ProfilePage', { employee: $event })" />
    @if (!shown().length) {
      <p class="row soft" role="status">{{ 'noResult' | t }}</p>
    } @else if (isMoreSubordinates()) {
      <button class="button clear full" type="button" (click)="navigator.push('TeamList', { subordinates: allSubordinates() })">
        {{ 'viewAll' | t }}
      </button>
    }
  `,
  styles: 'header { padding: calc(4 * var(--step)) calc(4 * var(--step)) calc(2 * var(--step)); }',
})
export class TeamCard {
  readonly team = input.required<TeamMember[]>();
  readonly heading = input.required<string>();

  protected readonly navigator = inject(Navigator);

  protected readonly myInput = signal('');
  protected readonly allSubordinates = computed(() => filterByName(this.team(), this.myInput()));
  protected readonly shown = computed(() => this.allSubordinates().slice(0, shortForm));
  protected readonly isMoreSubordinates = computed(() => this.team().length > shortForm);
}

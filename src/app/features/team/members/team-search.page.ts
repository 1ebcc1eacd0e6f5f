import { Component, computed, inject, input, signal } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { TeamMember } from '@core/records/scores';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { MemberRows } from '@ui/people/member-rows';
import { filterByName } from '@ui/people/members.rules';

/** Finds a member of the user's team by name. */
@Component({
  selector: 'page-team-search',
  imports: [pageParts, MemberRows, SearchField],
  template: `
    <page-header title="searchTeam" titleId="teamSearch" />
    <ion-content>
      <div class="page">
        <search-field id="teamSearchEmpSearch" [(text)]="searchTeamMember" />
        @if (searchEmployees().length) {
          <member-rows class="card flush" [members]="searchEmployees()" (open)="itemTapped($event)" />
        } @else {
          <list-state id="noEmployees" state="empty" text="noResult" />
        }
      </div>
    </ion-content>
  `,
})
export class TeamSearchPage {
  readonly params = input.required<{ data: TeamMember[] }>();

  private readonly navigator = inject(Navigator);

  protected readonly searchTeamMember = signal('');
  protected readonly searchEmployees = computed(() => filterByName(this.params().data, this.searchTeamMember()));

  protected async itemTapped(employee: TeamMember) {
    await this.navigator.push('ProfilePage', { employee, fromMyTeam: true });
    this.searchTeamMember.set('');
  }
}

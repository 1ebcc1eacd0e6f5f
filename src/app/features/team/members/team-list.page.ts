import { Component, computed, inject, input, signal } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { TeamMember } from '@core/records/scores';
import { Network } from '@core/server/network';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { MemberRows } from '@ui/people/member-rows';
import { filterByName } from '@ui/people/members.rules';

/** All members of the team of which a profile shows the first. */
@Component({
  selector: 'page-team-list',
  imports: [pageParts, MemberRows, SearchField],
  template: `
    <page-header title="members" />
    <ion-content>
      <div class="page">
        <search-field [(text)]="myInput" />
        @if (employees().length) {
          <member-rows
            class="card flush"
            nameId="teamListDisplayName_"
            initialsId="teamlistIonIcon_"
            [members]="employees()"
            (open)="itemTapped($event)"
          />
        } @else {
          <list-state state="empty" text="noResult" />
        }
      </div>
    </ion-content>
  `,
})
export class TeamList {
  readonly params = input.required<{ subordinates: TeamMember[] }>();

  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);

  protected readonly myInput = signal('');
  protected readonly employees = computed(() => filterByName(this.params().subordinates, this.myInput()));

  protected async itemTapped(employee: TeamMember) {
    if (this.network.checkInternetConnection()) await this.navigator.push('ProfilePage', { employee });
  }
}

/*
 * Lists the members of a team and opens the profile of the one who is tapped. Two reads follow
 * each other: `team` loads by the page's parameters, and `details` asks about the roles of the
 * members found. `myTeamDetails` merges the two and feeds the list, so rows can be drawn from the
 * first read alone and are filled in after the second.
 */
import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { InReach } from '@ui/lists/in-reach';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { TalentProvider } from './talent.provider';
import { withRoleDetails } from './talent.rules';

addIcons({ chevronForward });

/** The members of a team with their current roles. They show before the details of their roles have come. */
@Component({
  selector: 'page-team-chart',
  imports: [pageParts, InReach, PersonRow],
  template: `
    <page-header title="myTeamChart" />
    <ion-content>
      <div class="page">
        <list-state [state]="team.state()" [text]="'noEmployees' | tv" (retry)="team.reload()" />
        <ul #near="inReach" class="card flush" [inReach]="myTeamDetails()" [hidden]="!myTeamDetails().length">
          @for (user of near.rows(); track user.employeeUniqueKey) {
            <li>
              <button class="row" type="button" (click)="navigator.push('TeamProfileViewPage', { user })">
                <person-row class="grow" [person]="user" [second]="user.currentRole ?? ''">
                  <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
                </person-row>
              </button>
            </li>
          }
        </ul>
      </div>
    </ion-content>
  `,
  styles: 'button.row { padding: 0; }',
})
export class TeamChartViewPage {
  readonly params = input<{ empId?: number }>();

  protected readonly navigator = inject(Navigator);
  private readonly talentProvider = inject(TalentProvider);

  /**
   * Opened without parameters, the page passes no id and so shows the user's own team.
   */
  protected readonly team = latest(this.params, params => this.talentProvider.getMyTeam(params?.empId), returns());
  /**
   * The ids are joined into one string because strings compare by content: the same members in the
   * same order give an equal key, where a fresh array would differ each time. While there is no
   * team the key is `undefined`, and the empty list in its place makes `about` ask nothing.
   */
  private readonly details = latest(
    () =>
      this.team
        .value()
        ?.map(({ employeeUniqueKey }) => employeeUniqueKey)
        .join(),
    () => this.talentProvider.about('getTeamRoleDetails', this.team.value() ?? []),
    returns(),
  );
  /**
   * Missing details count as an empty list, which leaves each member as the team read gave them. A
   * member tapped at that point is handed on without role details.
   */
  protected readonly myTeamDetails = computed(() => withRoleDetails(this.team.value() ?? [], this.details.value() ?? []));
}

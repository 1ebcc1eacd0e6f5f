/*
 * Lists the holders of one role, each with a ring for how well they fill it. Everything comes from
 * the `role` in the parameters, so the page makes no request of its own. The strength is read from
 * the first current role in a holder's profile and multiplied by 100, so 0.75 becomes 75 and a
 * missing one 0.
 */
import { TitleCasePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { InReach } from '@ui/lists/in-reach';
import { ShareRing } from '@ui/measures/share-ring';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import type { TeamRoleHealth } from './talent.operations';

/** Who holds a role, and how well each fills it. */
@Component({
  selector: 'page-role-health-index-view',
  imports: [pageParts, InReach, PersonRow, ShareRing, TitleCasePipe],
  template: `
    @let roleName = params().role.role;
    <page-header title="roleHealthIndex" />
    <ion-content>
      <div class="page">
        <section #near="inReach" class="card flush" [inReach]="userDetails()">
          <h2 class="row">
            {{ 'withEmployeeCount' | t: { name: roleName | plain | titlecase, count: userDetails().length } }}
          </h2>
          @for (holder of near.rows(); track $index) {
            <person-row [person]="{ displayName: holder.profile?.fullName }" [second]="roleName">
              <share-ring [percent]="100 * (holder.currentRoleTitles?.at(0)?.currentRoleStrength ?? 0)" />
            </person-row>
          }
        </section>
      </div>
    </ion-content>
  `,
})
export class TeamRoleHealthIndexPage {
  readonly params = input.required<{ role: TeamRoleHealth }>();

  /**
   * A role without profiles gives an empty list, so the heading counts 0 and no rows are drawn.
   */
  protected readonly userDetails = computed(() => this.params().role.currentRoleTitles ?? []);
}

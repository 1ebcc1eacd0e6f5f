/*
 * Lists the user's future roles on one of two sides, with a strip of learnings below. The `side`
 * signal drives the list: `roles` hands it to `load`, which picks the request, and the text for an
 * empty list follows the same signal. The learnings do not depend on the side. Both they and the
 * roles are given `returns`, which the retry of the list state triggers.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { mayView } from '@core/career/may-view';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { isMarked } from '@core/values/likeness';
import { RoleRow } from '@ui/career/role-row';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { LearningStrip } from '../parts/learning-strip';
import { roleLearnings } from '../role-learnings';
import { RolesProvider } from '../roles.provider';

/** The user's future roles in short, on two sides: those still recommended, and all that they have chosen. */
@Component({
  selector: 'page-role-cards',
  imports: [pageParts, LearningStrip, RoleRow, SegmentBar],
  template: `
    <page-header title="roleCards" />
    <ion-content>
      <div class="page">
        <segment-bar [segments]="sides" [(value)]="side" />
        @if (roles.value()?.length) {
          <div class="card flush">
            @for (role of roles.value(); track $index) {
              <button class="row" type="button" (click)="navigator.push('RoleDetailsPage', { roleDetails: role })">
                <role-row strength="score" separator=", +" [role]="role" />
              </button>
            }
          </div>
        }
        <list-state
          [text]="side() === 'tech_skills' ? 'No recommended Roles' : 'No Aspired Roles'"
          [state]="roles.state()"
          (retry)="returns.again()"
        />
        @if (mayLearn()) {
          <learning-strip [entries]="tiles()" />
        }
      </div>
    </ion-content>
  `,
})
export class RoleCardsPage {
  protected readonly navigator = inject(Navigator);
  private readonly rolesProvider = inject(RolesProvider);

  /**
   * The values do not match their labels: 'tech_skills' is the recommended side and 'behav_skills'
   * the aspired one. `load` and the template compare these strings, so a change here has to be
   * made there too.
   */
  protected readonly sides = [
    { value: 'tech_skills', label: 'recommendedRoles' },
    { value: 'behav_skills', label: 'aspiredRoles' },
  ];
  /**
   * Has to be one of the values in `sides`; the page starts with the recommended roles.
   */
  protected readonly side = signal('tech_skills');
  protected readonly returns = returns();
  protected readonly roles = latest(this.side, side => this.load(side), this.returns);
  protected readonly mayLearn = mayView('LEARNINGS');
  private readonly learnings = roleLearnings('futureRole', this.returns);
  /** This page does not count enrolments. */
  protected readonly tiles = computed(() => this.learnings().map(entry => ({ ...entry, enrolledCount: 0 })));

  private async load(side: string) {
    // The answer holds aspired roles and moonshots, which `FutureRolePage` splits by kind. Here
    // they stay together in one list.
    if (side === 'behav_skills') return this.rolesProvider.getAspiredRoles();
    // A recommended role that is already marked as aspired is dropped, so it does not appear on
    // both sides. `isMarked` is used because a mark may come as the text "0", which a plain truth
    // test would take for a yes.
    return (await this.rolesProvider.getRecommendedRoles()).filter(({ aspireRole }) => !isMarked(aspireRole));
  }
}

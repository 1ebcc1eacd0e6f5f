import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { createOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { withRankedLevels } from '@core/career/career.rules';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { RoleTitle } from '@core/records/career';
import { isSame } from '@core/values/likeness';
import { ShareRing } from '@ui/measures/share-ring';
import { pageParts } from '@ui/page/page-parts';
import { LearningStrip } from '../parts/learning-strip';
import { roleLearnings } from '../role-learnings';
import { RolesProvider } from '../roles.provider';
import { RoleSkills } from './role-skills';
import { bestFit, lacksOwnLevels, periodOf } from './role.rules';

addIcons({ createOutline });

/** The role that somebody holds, and how well they fill it. */
@Component({
  selector: 'page-current-role',
  imports: [pageParts, LearningStrip, RoleSkills, ShareRing],
  templateUrl: './current-role.page.html',
  styles: 'section { overflow-wrap: anywhere; }',
})
export class CurrentRolePage {
  readonly params = input<{ employeeUniqueKey?: string; isViewOnly?: boolean }>();

  protected readonly navigator = inject(Navigator);
  private readonly rolesProvider = inject(RolesProvider);
  private readonly store = inject(CareerProfileStore);

  protected readonly periodOf = periodOf;
  protected readonly returns = returns();
  private readonly employeeId = computed(() => this.params()?.employeeUniqueKey);
  protected readonly isViewOnly = computed(() => !!this.params()?.isViewOnly || !this.store.isOwn(this.employeeId()));
  protected readonly current = latest(this.employeeId, key => this.load(key), this.returns);
  protected readonly learnings = roleLearnings('currentRole', this.returns);

  /** The role is worth showing also when its levels or its strength do not come. */
  private async load(key?: string): Promise<{ role: RoleTitle; strength: number }> {
    const role = bestFit(await this.rolesProvider.getCurrentRoles(key));
    if (!role) return { role: { title: '' }, strength: 0 };
    const [strength, skills] = await Promise.all([
      isSame(role.score, 0) ? 0 : this.store.currentRoleStrength(key).catch(() => undefined),
      lacksOwnLevels(role) ? this.store.read('skills', key).catch(() => []) : [],
    ]);
    return { role: withRankedLevels(role, skills, 'all'), strength: strength ?? role.score ?? 0 };
  }
}

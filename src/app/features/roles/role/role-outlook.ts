import { computed, inject, type Signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { returns } from '@core/navigation/on-return';
import type { LearningSkill, RoleTitle } from '@core/records/career';
import { isMarked } from '@core/values/likeness';
import { named } from '../aspirations.rules';
import { roleLearnings } from '../role-learnings';
import { RolesProvider } from '../roles.provider';
import type { RoleKind } from './role.rules';

/** Only the role counts. The lists may be old by now, so the pages read their own and find the role by its title. */
export interface OutlookParams {
  roleDetails: RoleTitle;
  index?: number;
  aspiredRoles?: RoleTitle[];
  learningSkills?: LearningSkill[];
  recommendedRoles?: RoleTitle[];
  moonshotrole?: boolean;
}

/** What the page of a role to come reads. It shows the role that it was given until the service has sent it anew. */
export function roleOutlook(params: Signal<OutlookParams>, kind: Exclude<RoleKind, 'current'>) {
  const rolesProvider = inject(RolesProvider);
  const returned = returns();
  const title = computed(() => params().roleDetails.title);
  const aspired = latest(title, () => rolesProvider.getAspiredRoles(), returned);
  const source = kind === 'recommended' ? latest(title, () => rolesProvider.getRecommendedRoles(), returned) : aspired;
  const role = computed(() => named(source.value(), title()) ?? params().roleDetails);
  const fit = latest(
    title,
    recommendedRoleTitle =>
      rolesProvider.ask('getRecommendedRoleStrengthGap', { roleType: 'aspirationRoleTitle', recommendedRoleTitle }),
    returned,
  );
  const learnings = roleLearnings('futureRole', returned);
  return {
    kind,
    role,
    /** Nothing as long as it is not known. */
    aspiredRoles: aspired.value,
    strength: computed(() => fit.value()?.recommendedRoleStrength ?? role().recommendedRoleStrength ?? 0),
    learnings: computed(() => learnings().filter(({ addedToLearn }) => kind !== 'moonshot' || !isMarked(addedToLearn))),
    hasFailed: computed(() => !!(aspired.failure() || source.failure())),
    reload: returned.again,
  };
}

export type RoleOutlook = ReturnType<typeof roleOutlook>;

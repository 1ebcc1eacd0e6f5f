import { computed, inject, type Signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import type { LearningSkill, RoleTitle } from '@core/records/career';
import { named } from '../aspirations.rules';
import { roleLearnings, visits } from '../reads';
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
  const visited = visits();
  const title = computed(() => params().roleDetails.title);
  const aspired = latest(title, () => rolesProvider.getAspiredRoles(), visited);
  const source = kind === 'recommended' ? latest(title, () => rolesProvider.getRecommendedRoles(), visited) : aspired;
  const role = computed(() => named(source.value(), title()) ?? params().roleDetails);
  const fit = latest(
    title,
    recommendedRoleTitle =>
      rolesProvider.ask('getRecommendedRoleStrengthGap', { roleType: 'aspirationRoleTitle', recommendedRoleTitle }),
    visited,
  );
  const learnings = roleLearnings('futureRole', visited);
  return {
    kind,
    role,
    /** Nothing as long as it is not known. */
    aspiredRoles: aspired.value,
    strength: computed(() => fit.value()?.recommendedRoleStrength ?? role().recommendedRoleStrength ?? 0),
    learnings: computed(() => learnings().filter(({ addedToLearn }) => kind !== 'moonshot' || !addedToLearn)),
    hasFailed: computed(() => !!(aspired.failure() || source.failure())),
    reload: visited.again,
  };
}

export type RoleOutlook = ReturnType<typeof roleOutlook>;

import { computed, inject, type Signal } from '@angular/core';
import { mayView } from '@core/career/may-view';
import { latest } from '@core/lists/latest';
import { type LearningEntry, ofRoleType } from './learning/learning.rules';
import { RolesProvider } from './roles.provider';

/** The learnings beside a role. There are none for who may not see them, and none when they do not come. */
export function roleLearnings(roleType: 'currentRole' | 'futureRole', again: Signal<unknown>): Signal<LearningEntry[]> {
  const rolesProvider = inject(RolesProvider);
  const learnings = latest(
    mayView('LEARNINGS'),
    async isAllowed => (isAllowed ? ofRoleType(await rolesProvider.getLearnings([roleType]), roleType) : []),
    again,
  );
  return computed(() => learnings.value() ?? []);
}

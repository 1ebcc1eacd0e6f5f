import { computed, inject, signal, type Signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { onReturn } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { type LearningEntry, ofRoleType } from './learning/learning.rules';
import { RolesProvider } from './roles.provider';

export type Visits = Signal<number> & { again(): void };

/** For a page: moves whenever the user comes back to it, and when it says `again`. As `again` of `latest` it reloads. */
export function visits(): Visits {
  const count = signal(0);
  const again = () => count.update(before => before + 1);
  onReturn(again);
  return Object.assign(count.asReadonly(), { again });
}

/** Whether the user may see a module: that takes the module and the right to view it. */
export function mayView(module: 'LEARNINGS' | 'ASSESSMENTS'): Signal<boolean> {
  const session = inject(Session);
  return computed(() => [module, `${module}_VIEW`].every(operation => session.can(operation, { withModules: true })));
}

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

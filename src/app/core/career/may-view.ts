import { computed, inject, type Signal } from '@angular/core';
import { Session } from '../server/session';

/** Whether the user may see a module: that takes the module and the right to view it. */
export function mayView(module: 'LEARNINGS' | 'ASSESSMENTS'): Signal<boolean> {
  const session = inject(Session);
  return computed(() => [module, `${module}_VIEW`].every(operation => session.can(operation, { withModules: true })));
}

import { effect, inject, untracked } from '@angular/core';
import { ReusableUtils } from './reusable-utils';

/** Tells why a read has failed, each time it does: for what keeps its old content then, or has no place to say so. */
export function tellFailures(failure: () => unknown) {
  const reusableUtils = inject(ReusableUtils);
  effect(() => {
    const reason = failure();
    if (reason) untracked(() => reusableUtils.showHttpError(reason));
  });
}

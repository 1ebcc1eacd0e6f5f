import { effect, inject, untracked } from '@angular/core';
import { ReusableUtils } from './reusable-utils';

/**
 * Tells why a read has failed, each time it does: for what keeps its old content then, or has no place to say so. Of several
 * reads the first failure speaks for all that are there, and none of them is news later on.
 */
export function tellFailures(failures: () => unknown, isOfInterest = () => true) {
  const reusableUtils = inject(ReusableUtils);
  const known = new WeakSet<object>();
  effect(() => {
    const reasons = [failures()].flat().filter(reason => reason instanceof Error);
    const isNews = reasons.length && !known.has(reasons[0]);
    reasons.forEach(reason => known.add(reason));
    if (isNews && untracked(isOfInterest)) untracked(() => reusableUtils.showHttpError(reasons[0]));
  });
}

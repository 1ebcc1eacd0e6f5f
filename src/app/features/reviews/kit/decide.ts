import { inject } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { accepted, serverMessage } from '@core/server/failure';
import { PerformanceProvider } from '../performance.provider';
import type { ReviewDecision } from '../review.records';

/** Sends a decision on a review and gives whether it was stored. When it was not, the user has been told. */
export function decider() {
  const performanceProvider = inject(PerformanceProvider);
  const reusableUtils = inject(ReusableUtils);
  return async (approve: boolean, decision: ReviewDecision, { needsAnswer = false } = {}): Promise<boolean> => {
    const outcome = await performanceProvider.approveOrDeclinePerformanceReview(approve, decision);
    // Mere words come from something that answers in the server's place.
    const isStored = outcome ? typeof outcome === 'object' && accepted(outcome) : !needsAnswer;
    if (!isStored) reusableUtils.showToastWithOk(serverMessage(outcome) ?? 'couldNotSaveChanges');
    return isStored;
  };
}

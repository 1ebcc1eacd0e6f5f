import type { ReusableUtils } from '@core/feedback/reusable-utils';
import { type Latest, latest } from '@core/lists/latest';
import type { PerformanceReviewInfo } from '../review.records';

/** Something more of a review. It is not read again each time the review is. */
export function partOf<T>(
  review: () => PerformanceReviewInfo | undefined,
  isWanted: () => boolean,
  load: (review: PerformanceReviewInfo) => Promise<T>,
): Latest<T | undefined> {
  return latest(
    () => isWanted() && review()?.scorecardId,
    async scorecardId => (scorecardId ? load(review()!) : undefined),
  );
}

/** What is shown stays when the answer does not come, so the user has to be told. Where nothing is, the page says so. */
export async function readAgain(shown: Latest<unknown>, reusableUtils: ReusableUtils) {
  await shown.reload();
  if (shown.failure() && shown.state() !== 'failed') reusableUtils.showHttpError(shown.failure());
}

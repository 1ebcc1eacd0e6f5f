import { type Latest, latest } from '@core/lists/latest';
import { returns } from '@core/navigation/on-return';
import type { PerformanceReviewInfo } from '../review.records';

/** Something more of a review. It is read when the page comes to the front, and not each time the review is. */
export function partOf<T>(
  review: () => PerformanceReviewInfo | undefined,
  isWanted: () => boolean,
  load: (review: PerformanceReviewInfo) => Promise<T>,
): Latest<T | undefined> {
  return latest(
    () => isWanted() && review()?.scorecardId,
    async scorecardId => (scorecardId ? load(review()!) : undefined),
    returns(),
  );
}

/** Fails when one of them does not come. */
export async function readAgain(...parts: Latest<unknown>[]) {
  await Promise.all(parts.map(part => part.reload()));
  const failed = parts.find(part => part.failure());
  if (failed) throw failed.failure();
}

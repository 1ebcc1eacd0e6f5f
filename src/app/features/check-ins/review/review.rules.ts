import { formatDay, parseDay } from '@core/dates/days';
import type { Problems } from '@ui/forms/form.rules';
import { needsRating } from '../answers/answers.rules';
import type { CheckInReviewInfo, CheckInReviewOwner, CheckInReviewSubmission } from '../check-in.records';
import { type Usefulness, validateFeedBackRating, writeUsefulness } from '../usefulness/usefulness.rules';

export interface Review {
  comments: string;
  ratings: number | null;
  usefulness: Usefulness;
}

/** What a review asks. An employee who reads the supervisor's check-in gives the ratings, and always has a word to say. */
export const askedInReview = (owner: CheckInReviewOwner, byEmployee: boolean) => ({
  usefulness: byEmployee && !!owner.isFeedbackQstForSubEnabled,
  progress: byEmployee && needsRating(owner),
  mustComment: byEmployee || !!owner.supervisorCommentMandatory,
});

/** All that is missing, in the order in which the user is told. */
export function missingInReview(owner: CheckInReviewOwner, review: Review, byEmployee: boolean): Problems {
  const asks = askedInReview(owner, byEmployee);
  const useless = asks.usefulness && validateFeedBackRating(review.usefulness);
  return {
    ...(useless && { usefulness: { text: useless } }),
    ...(asks.progress && !review.ratings && { progress: { text: 'checkinRatingsError' } }),
    ...(asks.mustComment && !review.comments.trim() && { comment: { text: 'pleaseEnterComment' } }),
  };
}

export function reviewSubmission(
  owner: CheckInReviewOwner,
  { comments, ratings, usefulness }: Review,
  { byEmployee, reject }: { byEmployee: boolean; reject: boolean },
): CheckInReviewSubmission {
  const verdict = { checkInId: owner.checkinsId, threadId: owner.threadId, reject, commentsStr: comments, starRating: ratings };
  if (!byEmployee) return verdict;
  const submitCheckInResponse = {
    checkInDetailsDataList: owner.checkInDetailsData ?? [],
    checkInAttachments: owner.checkInAttachments ?? [],
    location: owner.location ?? null,
    userComment: owner.userComment,
    ...(owner.isFeedbackQstForSubEnabled && writeUsefulness(usefulness)),
  };
  return { ...verdict, submitCheckInResponse };
}

/** "Mar 01 - Mar 07". An open check-in has no period. */
export function periodOf({ startDate, endDate }: CheckInReviewInfo = {}): string {
  const days = [parseDay(startDate), parseDay(endDate)];
  if (!days.every(day => day !== undefined)) return '';
  return days.map(day => formatDay(day, 'MMM DD')).join(' - ');
}

import type { CommentCategory, FeedbackComment, InviteeResponse } from '@core/records/feedback';
import { isSame } from '@core/values/likeness';

/** One comment for each category. Those that were saved under none of them go by their order. */
export function commentsFor(categories: CommentCategory[], colleague: InviteeResponse): FeedbackComment[] {
  const saved = colleague.responseCommentList;
  const isOwnSet = categories.some(({ responseCommentId }) => isSame(responseCommentId, colleague.commentsTitleId));
  const matches = categories.map(({ id }) => saved.find(one => isSame(one.queResponseCommentCategoryId, id)));
  const comments = matches.some(Boolean) ? matches : saved;
  return categories.map(({ id }, index) => ({
    comment: comments[index]?.comment ?? '',
    queResponseCommentCategoryId: isOwnSet ? id : '',
  }));
}

/** Place of the first mandatory comment that is blank; -1 without one. */
export const firstMissing = (categories: CommentCategory[], comments: FeedbackComment[]) =>
  categories.findIndex((category, index) => category.default && !comments[index].comment.trim());

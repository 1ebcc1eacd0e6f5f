import { type Scorecard, stateFactory } from '@core/records/scorecard';

/** The variant key that tells where a scorecard stands; none for a state that is not known. */
export function stateLabel({ state, reviewDraftPublished, enableReviewDraft }: Partial<Scorecard>): string | undefined {
  if (state === 'REVIEW_COMPLETED' && reviewDraftPublished === false && enableReviewDraft === true) return 'reviewDrafted';
  return state && Object.hasOwn(stateFactory, state) ? stateFactory[state] : undefined;
}

/** A theme counts once, whatever it holds. */
export const entryCount = ({ perspectiveList }: Partial<Scorecard>) =>
  (perspectiveList ?? []).reduce(
    (count, { kpiList, themeList }) => count + (kpiList?.length ?? 0) + (themeList?.length ?? 0),
    0,
  );

/** From here on its skills have ratings. */
export const isInReview = ({ state }: Scorecard) =>
  ['SUBMIT_REVIEW', 'PENDING_REVIEW_VERIFICATION', 'PUBLISH_REVIEW', 'REVIEW_COMPLETED'].includes(state ?? '');

export const isPublished = ({ state }: Scorecard) => state === 'PUBLISHED' || state === 'PUBLISH_REVIEW';

/*
 * Turns review threads into cards by a table: each row lists the type codes it serves and builds
 * the head, the tile and the page to open from the thread and the tools passed in. The uploaded
 * review has a component as its body instead of a tile and opens no page. The last two rows lead
 * to the same page through verification.
 */
import { escapeName } from '@core/display/escape';
import type { HubThread } from '@core/records/hub';
import { knowTypes as types } from '@core/records/type-codes';
import type { CardIds, KnowRow } from '@ui/cards/card-rows';
import { type ProgramReference, programPeriod, publisher } from '@ui/cards/program.rules';
import { sharerOfActive, sourceAuthor } from '@ui/cards/shared.rules';
import { isShare, referenceOf } from '@ui/cards/thread.rules';

/**
 * The title id tells a share from an original: thread 5 gets
 * 'publishedScorecardReviewOriginalTitle_5' as a share and 'publishedScorecardReviewMessageData_5'
 * otherwise.
 */
const reviewIds = (thread: HubThread): CardIds => ({
  title: `${isShare(thread) ? 'publishedScorecardReviewOriginalTitle_' : 'publishedScorecardReviewMessageData_'}${thread.id}`,
  commented: `publishedScorecardReviewCommentedTitle_${thread.id}`,
  sharer: `publishedScorecardReviewSharedTitle_${thread.id}`,
  words: `publishedScorecardReviewSharedMessage_${thread.id}`,
});

export const reviewRows: KnowRow[] = [
  {
    codes: [types.PUBLISHED_SCORECARD_REVIEW],
    shared: [types.PUBLISHED_SCORECARD_REVIEW_SHARE],
    report: 'Tap_Widget_ScorecardPublishReview',
    head: (thread, tools, page) => {
      // The later returns spread this head, so what they don't replace, such as the date, stays as
      // publisher set it.
      const head = publisher(thread, tools);
      const { programName, startDate, endDate } = referenceOf<ProgramReference>(thread);
      const values = { supervisor: head.person?.displayName, programName, startDate, endDate };
      // Off the profile the supervisor is whoever published, which is HR for a review that HR
      // created.
      if (page !== 'profile') return { ...head, message: tools.variantText('supPublishedScorecardReviewTitleInHub', values) };
      // A profile names the reviewer, also where HR has published the review.
      const person = isShare(thread) ? sourceAuthor(thread) : thread.subEmployee;
      // The order matters: supervisor comes after the spread to replace the publisher's name. A
      // review that HR published then says 'Ben' and not 'Company HR'.
      const completed = { ...values, supervisor: person?.displayName, state: tools.text('reviewCompleted') };
      // The name of the employee chooses the text; both texts get the same values.
      const message = thread.employee?.displayName
        ? tools.variantText('supPublishedScorecardReviewTitle', completed)
        : tools.text('publishedScorecardReviewTitle', completed);
      return { ...head, person, message };
    },
    sharer: sharerOfActive,
    tile: ({ id }, { variantText }) => ({
      picture: 'assets/imgs/btn-imgs/Reviews_scorecard.svg',
      pictureId: `publishedScorecardReviewImg_${id}`,
      text: variantText('publishedScorecardReviewCardText'),
      textId: `publishedScorecardReviewMsg_${id}`,
    }),
    open: (thread, _, page) => ({
      page: 'PublishedScorecardReviewDetails',
      params: { page, threadId: thread.id, from: 'PUBLISH' },
    }),
    readOnArrival: true,
    // True only for a share away from the hub; an original gives false on every page.
    footless: (thread, page) => isShare(thread) && page !== 'hub',
    ids: reviewIds,
  },
  {
    codes: [types.REVIEW_PDF_THREAD_INFO],
    shared: [types.REVIEW_PDF_THREAD_INFO_SHARE],
    // A missing program name becomes an empty string, so escapeName gets a string in either case.
    head: thread => ({
      message: escapeName(referenceOf<ProgramReference>(thread).programName ?? ''),
      date: thread.createdOn,
    }),
    // The dynamic import loads the component when this function is first called, not together with
    // the table.
    body: () => import('./review-document').then(m => m.ReviewDocument),
    headless: true,
    uncommented: true,
    ids: ({ programId }) => ({ commented: `reviewPdfCommentTitle_${programId}`, sharer: `reviewPdfTitleShare_${programId}` }),
  },
  {
    codes: [types.SCORECARD_ACKNOWLEDGED_INFO],
    head: (thread, { variantText }) => ({
      message: variantText('empAcknowledgedCardTitle', { name: thread.employee?.displayName, ...programPeriod(thread) }),
      person: thread.employee,
      date: thread.createdOn,
    }),
    tile: (_, { variantText }) => ({
      picture: 'assets/imgs/btn-imgs/CreateScorecard.svg',
      text: variantText('viewPublishedGoalsheet'),
    }),
    open: verification,
    online: true,
    small: true,
  },
  {
    codes: [types.THIRD_LEVEL_REVIEW_EMPINFO],
    head: (thread, { variantText }) => ({
      message: variantText('thirdLevelReviewTitle', { name: thread.employee?.displayName }),
      person: thread.employee,
      date: thread.createdOn,
    }),
    tile: (_, { variantText }) => ({
      picture: 'assets/imgs/btn-imgs/Reviews_scorecard.svg',
      text: variantText('viewEditRatings'),
    }),
    open: verification,
    online: true,
    small: true,
  },
];

/**
 * Has to stay a function declaration: the table above reads it while the module is still loading,
 * when a const down here would throw. The const assertion keeps the page a literal type instead of
 * any string.
 */
function verification({ employee, type, id }: HubThread) {
  return { page: 'PerformanceVerifyPage' as const, params: { emp: employee, threadGroupType: type, threadId: id } };
}

import { escapeMarkup } from '@core/display/escape';
import type { HubThread } from '@core/records/hub';
import { knowTypes as types } from '@core/records/type-codes';
import type { CardHead, CardIds, CardTools, KnowRow } from '@ui/cards/card-rows';
import { sourceAuthor } from '@ui/cards/shared.rules';
import { isShare, referenceOf } from '../thread.rules';

/** What reviews, check-ins and goal sheets have in common: a program and its period. */
interface Reference {
  programName?: string;
  startDate?: string;
  endDate?: string;
  frequency?: string;
  isHRCreated?: boolean;
  createdOn?: number;
  checkinsId?: number;
  scorecardId?: number;
  scorecardName?: string;
}

const period = (thread: HubThread) => {
  const { startDate, endDate } = referenceOf<Reference>(thread);
  return { start: startDate, end: endDate };
};

/** Who published it. Inside a share only the reference still says so, and when. */
function publisher(thread: HubThread, { sender }: CardTools): Pick<CardHead, 'person' | 'date'> {
  const { isHRCreated, createdOn } = referenceOf<Reference>(thread);
  return isShare(thread)
    ? { person: sender(isHRCreated, sourceAuthor(thread)), date: createdOn }
    : { person: sender(isHRCreated, thread.subEmployee), date: thread.createdOn };
}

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
      const head = publisher(thread, tools);
      const { programName, startDate, endDate } = referenceOf<Reference>(thread);
      const values = { supervisor: head.person?.displayName, programName, startDate, endDate };
      if (page !== 'profile') return { ...head, message: tools.variantText('supPublishedScorecardReviewTitleInHub', values) };
      // A profile names the reviewer, also where HR has published the review.
      const person = isShare(thread) ? sourceAuthor(thread) : thread.subEmployee;
      const completed = { ...values, supervisor: person?.displayName, state: tools.text('reviewCompleted') };
      const message = thread.employee?.displayName
        ? tools.variantText('supPublishedScorecardReviewTitle', completed)
        : tools.text('publishedScorecardReviewTitle', completed);
      return { ...head, person, message };
    },
    // Nobody is named on a share that allows nothing.
    sharer: (head, { actionList }) => (actionList?.length ? head : { ...head, message: '', others: 0 }),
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
    footless: (thread, page) => isShare(thread) && page !== 'hub',
    ids: reviewIds,
  },
  {
    codes: [types.PUBLISHED_COMPETENCY],
    shared: [types.PUBLISHED_COMPETENCY_SHARE],
    report: 'Tap_Widget_CompetencyInfo',
    head: (thread, tools) => {
      const { programName, startDate, endDate } = referenceOf<Reference>(thread);
      return {
        ...publisher(thread, tools),
        message: tools.text('competencyScorecard', { progName: programName, fromDate: startDate, endDate }),
      };
    },
    tile: ({ id }, { variantText }) => ({
      picture: 'assets/imgs/chart.svg',
      pictureId: `competencySCHubImg_${id}`,
      text: variantText('viewyourcompetencyscorecard'),
      textId: `competencySCHubViewCompetencySC_${id}`,
    }),
    open: ({ id }) => ({ page: 'CompetencySnapshotPage', params: { isPush: true, threadId: id } }),
    uncommented: true,
    ids: ({ id }) => ({
      title: `competencySCHCarDTitle_${id}`,
      sharer: `competencySCHubSharedDataTitle_${id}`,
      words: `competencySCHubSharedMessage_${id}`,
    }),
  },
  {
    codes: [types.CHECKINS_REVIEW_PUBLISHED],
    shared: [types.CHECKINS_REVIEW_PUBLISHED_SHARE],
    head: (thread, tools) => {
      const { programName, frequency, startDate, endDate } = referenceOf<Reference>(thread);
      const head = publisher(thread, tools);
      const supervisor = head.person?.displayName;
      const message = endDate
        ? tools.text('infoCheckInReview', { supervisor, frequency, pgmName: programName, startDate, endDate })
        : tools.text('infoOpenCheckIn', { supervisor, pgmName: programName });
      return { ...head, message };
    },
    tile: (thread, { text }) => {
      const { checkinsId, endDate } = referenceOf<Reference>(thread);
      return {
        picture: 'assets/imgs/btn-imgs/Review_Team_checkin.svg',
        pictureId: `${checkinsId}_checkinInfoIcon`,
        text: text(endDate ? 'checkInReviewed' : 'publishedOpenCheckIn'),
        textId: `checkInInfoHubReviewed_${checkinsId}`,
        arrowId: `checkInInfoHubReviewedArrow_${checkinsId}`,
      };
    },
    open: thread => ({ page: 'CheckInInfoDetails', params: { checkinsId: referenceOf<Reference>(thread).checkinsId } }),
    uncommented: true,
    ids: thread => {
      const { checkinsId } = referenceOf<Reference>(thread);
      return {
        title: `checkInInfo_${checkinsId}`,
        commented: `checkInInfoCommentTitle_${checkinsId}`,
        sharer: `checkInInfoShare_${checkinsId}`,
        words: `checkInInfoShareMsg_${checkinsId}`,
      };
    },
  },
  {
    codes: [types.REVIEW_PDF_THREAD_INFO],
    shared: [types.REVIEW_PDF_THREAD_INFO_SHARE],
    head: thread => ({ message: escapeMarkup(referenceOf<Reference>(thread).programName ?? ''), date: thread.createdOn }),
    body: () => import('./review-document').then(m => m.ReviewDocument),
    headless: true,
    uncommented: true,
    ids: ({ programId }) => ({ commented: `reviewPdfCommentTitle_${programId}`, sharer: `reviewPdfTitleShare_${programId}` }),
  },
  {
    codes: [types.SCORECARD_REJECTED_INFO],
    head: (thread, { text }) => ({
      message: text('scorecardRejectedTitle', {
        name: thread.subEmployee?.displayName,
        scorecardName: referenceOf<Reference>(thread).scorecardName,
      }),
      person: thread.subEmployee,
      date: thread.createdOn,
    }),
    tile: (_, { text }) => ({ picture: 'assets/imgs/btn-imgs/info.svg', text: text('scorecardRejectedBody') }),
    open: thread => ({ page: 'UpdateScorecardPage', params: { scorecardId: referenceOf<Reference>(thread).scorecardId } }),
    small: true,
    id: 'SubmitscorecardReview_',
  },
  {
    codes: [types.SCORECARD_ACKNOWLEDGED_INFO],
    head: (thread, { variantText }) => ({
      message: variantText('empAcknowledgedCardTitle', { name: thread.employee?.displayName, ...period(thread) }),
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
  {
    codes: [types.COMPETENCY_FEEDBACK_PROVIDED],
    head: (thread, { variantText }) => ({
      message: variantText('competencyFeedbackInfoTitle', {
        name: thread.employee?.displayName,
        programName: referenceOf<Reference>(thread).programName,
        ...period(thread),
      }),
      person: thread.employee,
      date: thread.createdOn,
    }),
    tile: (_, { variantText }) => ({
      picture: 'assets/imgs/btn-imgs/ProvideFeedback.svg',
      text: variantText('viewFeedbackEmpActionTitle'),
    }),
    open: thread => ({ page: 'FeedbackEmployeeListPage', params: { task: thread, markAsRead: true } }),
    online: true,
    small: true,
  },
];

function verification({ employee, type, id }: HubThread) {
  return { page: 'PerformanceVerifyPage' as const, params: { emp: employee, threadGroupType: type, threadId: id } };
}

/*
 * Decides which buttons stand below a segment of a review. actionsFor works out where the segment
 * lies among its neighbours and hands that place to the offers of the role. These return every
 * candidate in display order with a condition, and actionsFor then drops those whose condition
 * fails. The rules are pure: the same arguments give the same buttons.
 */
import { todoTypes } from '@core/records/type-codes';
import { isNotice, isVerified, type Review, type ReviewSegment, type Role, segmentsOf } from './review.rules';

export type ActionName =
  | 'back'
  | 'next'
  | 'save'
  | 'submit'
  | 'approve'
  | 'sendBack'
  | 'askReview'
  | 'cancel'
  | 'chooseReviewer'
  | 'pushToL1'
  | 'satisfaction'
  | 'acknowledge';

interface Action {
  name: ActionName;
  /** Text key. */
  label: string;
  id?: string;
}

export interface Situation {
  /** The type of the card that has led here. */
  type?: string;
  /** KPIs are being ticked for colleagues' feedback. */
  isChoosing?: boolean;
  hasSatisfaction?: boolean;
  /** Where the page offers fewer than the review has. */
  segments?: ReviewSegment[];
}

/**
 * Built by actionsFor alone. previous and next are undefined at either end of the segments.
 */
interface Place extends Situation {
  review: Review;
  segment: ReviewSegment;
  /**
   * True when the segments in use include the comments.
   */
  hasQuestions: boolean;
  previous?: ReviewSegment;
  next?: ReviewSegment;
}

/**
 * The condition may be any value and counts by truthiness, so a neighbouring segment can serve as
 * one.
 */
type Offer = [isShown: unknown, name: ActionName, label: string, id?: string];

const offers: Record<Role, (place: Place) => Offer[]> = {
  employee: ({ segment, previous, next }) => {
    // The 360 results are there to be read: nobody has to pass them to submit.
    const isThrough = !next || next === '360feedback';
    // Back gives up its id on the last step because submit carries the same one there. On the
    // comments with the 360 results next, this yields save, back and submit.
    return [
      [segment === 'comments', 'save', 'save', 'submitscorecardReviewDetailsSave'],
      [previous, 'back', 'back', isThrough ? undefined : 'submitscorecardReviewDetailsNxt'],
      [!isThrough, 'next', 'next', 'submitReviewNxtBtn'],
      [isThrough, 'submit', 'submit', 'submitscorecardReviewDetailsNxt'],
    ];
  },
  reviewer: ({ review, segment, hasQuestions, isChoosing }) => {
    const isOnTheWay = hasQuestions && (segment === 'scorecard' || segment === 'competency');
    // Without questions the scorecard is the only stop, so the decision moves there.
    const decides = segment === 'comments' || (segment === 'scorecard' && !hasQuestions);
    // Choosing replaces the usual buttons altogether, so nobody can approve halfway through it.
    if (isChoosing)
      return [
        [true, 'cancel', 'cancel'],
        [true, 'chooseReviewer', 'chooseReviewer'],
      ];
    return [
      [segment === 'comments', 'save', 'save'],
      [review.canRejectReview && (isOnTheWay || decides), 'sendBack', 'sendBackAllPerformanceReview'],
      [review.kpiFeedbackEnabled && (isOnTheWay || segment === 'scorecard'), 'askReview', 'askReview'],
      [isOnTheWay, 'next', 'NextButtonLabel'],
      [decides, 'approve', 'approveButtonLabel'],
    ];
  },
  hr: ({ segment }) => [
    [true, 'save', 'save'],
    [segment === 'scorecard' || segment === 'competency', 'next', 'next'],
    [true, 'pushToL1', 'publish_to_l1', 'pushToL1Button'],
  ],
  verifier: ({ review, segment, hasQuestions, next, type, hasSatisfaction }) => {
    const publishes = type === todoTypes.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW;
    // Approval waits until the verifier has reached the comments or the 360 results. Publishing
    // does not wait for this.
    const hasRead = !hasQuestions || segment === 'comments' || segment === '360feedback';
    return [
      [review.canRejectReview && (publishes || !isVerified(type)), 'sendBack', 'sendBack'],
      [hasSatisfaction, 'satisfaction', 'satisfactionFeedbackHeader'],
      [hasQuestions && next, 'next', 'next'],
      [publishes, 'approve', 'publish_to_employee'],
      [hasRead && !isVerified(type) && !isNotice(type), 'approve', 'verify'],
      [type === todoTypes.SCORECARD_ACKNOWLEDGEMENT, 'acknowledge', 'scorecardAcknowlwdge'],
    ];
  },
  reader: ({ previous, next }) => [
    [previous, 'back', 'previous', 'publishedScorecardMoveNxtBttn'],
    [next, 'next', 'next', 'publishedScorecardMoveNxtBttn'],
  ],
};

/** The buttons at the foot of a review, the main one last. */
export function actionsFor(review: Review, role: Role, segment: ReviewSegment, situation: Situation = {}): Action[] {
  const segments = situation.segments ?? segmentsOf(review, role);
  // A segment outside the list gives -1: it has no previous one, and the first segment becomes its
  // next.
  const at = segments.indexOf(segment);
  // The situation is spread first so that the values worked out here win.
  const place = { ...situation, review, segment, previous: segments[at - 1], next: segments[at + 1] };
  return offers[role]({ ...place, hasQuestions: segments.includes('comments') })
    .filter(([isShown]) => isShown)
    .map(([, name, label, id]) => ({ name, label, id }));
}

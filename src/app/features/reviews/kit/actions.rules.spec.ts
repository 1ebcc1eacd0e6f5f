/*
 * Tests the rules for a review's segments, its buttons and its overall score, each with a table of
 * cases. Segments and button names are joined with spaces before they are compared, so a changed
 * order fails just as a missing entry does.
 */
import { actionsFor, type Situation } from './actions.rules';
import { overallScoreOf, type Review, type ReviewSegment, type Role, segmentsOf } from './review.rules';

/**
 * Has every feature switched on, so the employee is expected to pass through all four segments.
 * Cases that need one difference spread it and override a field.
 */
const whole: Review = {
  ...{ competencyEnabled: true, competencyRequired: true, selfReviewRequired: true },
  ...{ noneCanReview: false, canReview: true, canRejectReview: true, kpiFeedbackEnabled: true },
};
/**
 * Has nothing to fill in besides the scorecard, which is how the tables reach the branches without
 * questions.
 */
const bare: Review = { noneCanReview: true, canRejectReview: true };

// The last rows differ by noneCanReview: it takes the comments from the verifier, while HR keeps
// them.
it.each<[Review, Role, string]>([
  [whole, 'employee', 'scorecard competency comments 360feedback'],
  [{ canReview: true }, 'reviewer', 'scorecard'],
  [{ noneCanReview: true, canReview: true }, 'reviewer', 'scorecard comments'],
  [bare, 'hr', 'scorecard comments'],
  [{}, 'verifier', 'scorecard comments'],
  [bare, 'verifier', 'scorecard'],
])('segments of %j for the %s', (review, role, segments) => expect(segmentsOf(review, role).join(' ')).toBe(segments));

const publishing = { type: 'THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW' };

// Role and segment repeat between rows, so %# adds the row's index to tell the titles apart. An
// empty string expects no buttons.
it.each<[Role, ReviewSegment, Review, Situation, string]>([
  ['employee', 'scorecard', whole, {}, 'next'],
  ['employee', 'competency', whole, {}, 'back next'],
  ['employee', 'comments', whole, {}, 'save back submit'],
  ['employee', '360feedback', whole, {}, 'back submit'],
  ['employee', 'scorecard', bare, {}, 'submit'],
  ['reviewer', 'scorecard', whole, {}, 'sendBack askReview next'],
  ['reviewer', 'scorecard', whole, { isChoosing: true }, 'cancel chooseReviewer'],
  ['reviewer', 'comments', whole, {}, 'save sendBack approve'],
  ['reviewer', 'comments', { ...whole, canRejectReview: false }, {}, 'save approve'],
  ['reviewer', '360feedback', whole, {}, ''],
  ['reviewer', 'scorecard', bare, {}, 'sendBack approve'],
  ['hr', 'scorecard', whole, {}, 'save next pushToL1'],
  ['hr', '360feedback', whole, {}, 'save pushToL1'],
  ['verifier', 'scorecard', whole, { hasSatisfaction: true }, 'sendBack satisfaction next'],
  ['verifier', '360feedback', whole, {}, 'sendBack approve'],
  ['verifier', 'scorecard', bare, {}, 'sendBack approve'],
  ['verifier', 'scorecard', whole, publishing, 'sendBack next approve'],
  ['verifier', 'scorecard', whole, { type: 'SCORECARD_ACKNOWLEDGEMENT' }, 'next acknowledge'],
  ['verifier', '360feedback', whole, { type: 'THIRD_LEVEL_REVIEW_EMPINFO' }, 'sendBack'],
  ['verifier', '360feedback', whole, { type: 'PUBLISHED_SCORECARD_REVIEW' }, ''],
  ['verifier', '360feedback', whole, { type: 'SCORECARD_ACKNOWLEDGED_INFO' }, ''],
  ['reader', 'competency', whole, { segments: ['scorecard', 'competency'] }, 'back'],
])('buttons of the %s on %s (%#)', (role, segment, review, situation, names) =>
  expect(
    actionsFor(review, role, segment, situation)
      .map(({ name }) => name)
      .join(' '),
  ).toBe(names),
);

const overallScoreInfo = { overallScore: 3.2, scoreColor: 'green' };

// A score of 3.5 takes its colour from overallScoreInfo and is not shown without it. A score of 0
// gives way to the 3.2 held there.
it.each<[Review, Role, unknown]>([
  [{ overallScore: 3.5, overallScoreInfo }, 'reviewer', { score: 3.5, color: 'green' }],
  [{ overallScore: 3.5 }, 'reviewer', undefined],
  [{ overallScore: 0, overallScoreInfo }, 'verifier', { score: 3.2, color: 'green' }],
  [{ overallScoreInfo, programKpiType: 'QUALITATIVE' }, 'verifier', undefined],
  [{ overallScoreInfo }, 'employee', undefined],
  [{ overallScoreInfo, hideReviewCompletedOverallScore: true }, 'reader', undefined],
])('overall score of %j for the %s', (review, role, shown) => expect(overallScoreOf(review, role)).toEqual(shown));

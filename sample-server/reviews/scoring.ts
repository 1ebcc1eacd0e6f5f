/*
 * Stores what somebody enters for one KPI and one period of a review. saveScore checks that the
 * stage and the period allow it, has valueIn read the value, and has stepOf turn a running total
 * into what the period itself added. In the self-review the result becomes the actual on the
 * sheet. At later stages it is kept as a correction in the remarks, and the employee's actual
 * stays untouched.
 */
import dayjs from 'dayjs';
import { dna } from '../../src/app/core/records/scorecard';
import type { MobileKpiScoreHolder } from '../../src/app/features/reviews/review.records';
import { files } from '../shared/files';
import type { Actual, StoredKpi } from '../goals/goals.state';
import { actualOf, periodAt, sum } from '../goals/scores';
import { recordActual } from '../goals/steps';
import { allow } from '../shared/rights';
import { Refusal, type World } from '../shared/world';
import { addsUp, shownSheetOf, takesValues, wordsOf } from './kpi-views';
import { remarksOn, type Review } from './reviews.state';
import { monthsOf } from './views';

/** What a row says was reached; nothing where it only brings a comment. */
function valueIn(kpi: StoredKpi, { isDna, score, dateScore, textScore }: MobileKpiScoreHolder): Actual['value'] | undefined {
  // Null and undefined differ from here on: null is an entry in its own right and gets stored,
  // undefined means that the row says nothing about the value.
  if (isDna || score === dna.sent || dateScore === dna.typed) return null;
  if (dateScore && !dayjs(dateScore).isValid()) throw new Refusal(400, 'This is not a day');
  if (dateScore) return dateScore;
  if (kpi.kpiType === 'QUALITATIVE') return textScore || undefined;
  // Not a plain test for falsy values, since a score of 0 is a real actual.
  if (score === null || score === undefined) return undefined;
  // Text KPIs send the place of a word, counted from 1: a score of 2 picks wordsOf(kpi)[1]. A
  // place outside the list gives undefined and is refused.
  const value = kpi.isTextKpi ? wordsOf(kpi)[Number(score) - 1] : Number(score);
  if (value === undefined || Number.isNaN(value)) throw new Refusal(400, 'This KPI cannot have such an actual');
  return value;
}

/**
 * The sheet keeps what each period has added. Employees and supervisors send the total so far; verifiers send how far
 * that lies above the employee's total of the period before.
 */
function stepOf(review: Review, kpi: StoredKpi, periodId: number, sent: number): number {
  // Say the stored total of the period before is 30 and the one on the shown sheet is 28. A
  // supervisor who sends 42 gets 42 - 28 = 14; a verifier who sends 12 gets 12 + 30 - 28 = 14 as
  // well. A period before without an actual counts as 0.
  const before = (one: StoredKpi) => Number(actualOf(one, periodId - 1) ?? 0);
  const total = review.stage === 'verification' || review.stage === 'lastWord' ? sent + before(kpi) : sent;
  return sum([total, -before(shownSheetOf(review).kpis.find(({ id }) => id === kpi.id)!)]);
}

/** Takes from a row what is for the one who has the review to say. What it repeats of others is left alone. */
export function saveScore(world: World, review: Review, kpi: StoredKpi, row: MobileKpiScoreHolder) {
  const { sheet, stage } = review;
  const periodId = row.periodId ?? 0;
  const isCommentOnly = !!kpi.isSystemKpi && (stage === 'review' || stage === 'hr');
  allow(stage !== 'acknowledgement' && (takesValues(kpi) || isCommentOnly), 'This KPI takes no values from you');
  // A KPI's period counts if at least one month up to the review's month falls into it.
  if (!monthsOf(review).some(month => periodAt(sheet, kpi, month) === periodId))
    throw new Refusal(400, 'This period is not under review');

  const sent = isCommentOnly ? undefined : valueIn(kpi, row);
  const value = typeof sent === 'number' && addsUp(kpi) ? stepOf(review, kpi, periodId, sent) : sent;
  const remarks = remarksOn(review, kpi);
  if (stage === 'self') saveOwn(world, review, kpi, row, value);
  else {
    // Entering the employee's own value again takes the correction away, so corrected holds only
    // real differences. An undefined value leaves an earlier correction alone if the period has an
    // actual.
    if (value === kpi.actuals.get(periodId)?.value) remarks.corrected.delete(periodId);
    else if (value !== undefined) remarks.corrected.set(periodId, value);
    if (stage === 'review' || stage === 'hr') remarks.supComments = row.supComments;
    else remarks.verifierComments = row.verifierComments ?? remarks.verifierComments;
    // An empty level keeps the earlier one, whereas an empty status on the next line replaces it.
    remarks.supRatingLevel = row.supRatingLevel || remarks.supRatingLevel;
    remarks.supervisorQualitativeStatus = row.supervisorQualitativeStatus ?? remarks.supervisorQualitativeStatus;
  }
  review.isTouched = true;
}

function saveOwn(world: World, review: Review, kpi: StoredKpi, row: MobileKpiScoreHolder, value: Actual['value'] | undefined) {
  const { periodId = 0, docName, scoreDocument, deleteAttachment, comments, employeeQualitativeStatus } = row;
  const { originalScore, textScoreEmp } = row;
  if (value === null && !review.sheet.program.canEnterDNA) throw new Refusal(400, 'An actual needs a value');
  const before = kpi.actuals.get(periodId);
  // A newly sent file wins over both the earlier document and the wish to delete it.
  const kept = deleteAttachment ? undefined : before?.document;
  const document = docName ? files(world).keep({ docName, document: scoreDocument }) : kept;
  // A row with only a comment creates no actual, but one that exists is recorded again with its
  // old value, so that a changed document gets through.
  if (value !== undefined || before)
    recordActual(world, review.sheet, kpi, periodId, { value: value === undefined ? before!.value : value, document });
  if (kpi.targetType && row.kpiYTDActualType) kpi.targetType = row.kpiYTDActualType;
  const remarks = remarksOn(review, kpi);
  Object.assign(remarks, { comments, employeeQualitativeStatus, supRatingLevel: row.supRatingLevel });
  remarks.said.set(periodId, { originalScore, textScoreEmp });
}

import { plainText } from '@core/display/display.rules';
import { isQualitative } from '@core/records/scorecard';
import { inARow } from '@core/texts/language';
import type { TextValues } from '@core/texts/texts';
import type { CompetencyCommentField, CompetencyItem, CompetencyRatings, ReviewKpi } from '../review.records';
import { formOf } from './kpi/entry.rules';
import {
  allLeaves,
  hasDocument,
  isMissing,
  isScored,
  leavesOf,
  type Review,
  type ReviewSegment,
  topKpisOf,
} from './review.rules';

/** What keeps a review from going on, and where it is to be mended. */
export interface Obstacle {
  /** Text key. */
  text: string;
  values?: TextValues;
  segment: ReviewSegment;
  /** Ids of all elements that lack the same. */
  at: string[];
  /** What they lack: text key of the mark on each. */
  lack: string;
}

/** What is missing where: text keys by element id. */
export type Lacks = Record<string, string[] | undefined>;

export const kpiElement = ({ kpiId }: ReviewKpi) => `reviewKpi_${kpiId}`;
export const competencyElement = ({ employeeCompetencyId }: CompetencyItem) => `competency_${employeeCompetencyId}`;

type KpiTexts = [lack: string, text: string, ofSeveral?: string];

/** A child may be told of by the name of its group. */
function ofKpis(kpis: ReviewKpi[], [lack, text, ofSeveral = text]: KpiTexts, named = kpis): Obstacle | undefined {
  if (!kpis.length) return undefined;
  const names = [...new Set(named)].map(({ kpiName }) => plainText(kpiName));
  const values = { kpiName: names[0], kpis: inARow(names) };
  return { text: names.length > 1 ? ofSeveral : text, values, segment: 'scorecard', at: kpis.map(kpiElement), lack };
}

function ofCompetencies(items: CompetencyItem[], lack: string, text: string): Obstacle | undefined {
  const values = { name: plainText(items[0]?.competencyName) };
  return items.length ? { text, values, segment: 'competency', at: items.map(competencyElement), lack } : undefined;
}

export function missingActual(review: Review, text = isQualitative(review) ? 'MEASURE_SCORE_MANDATARY' : 'pleaseEnterActuals') {
  const isOpen = (kpi: ReviewKpi) => formOf({ kpi, review, role: 'employee' }).canEnter;
  return ofKpis(
    allLeaves(review.perspectiveList).filter(kpi => isOpen(kpi) && isMissing(kpi.actual)),
    ['actualMissing', text],
  );
}

export const needsDocument = (review: Review, kpi: ReviewKpi) =>
  kpi.isSystemKpi
    ? review.systemKpiAttachmentMandatory
    : kpi.kpiType === 'INITIATIVE' && kpi.canEnterActual && review.initiativeAttachmentMandatory;

/** The comments and documents that the employee owes. */
export function missingEvidence(review: Review): (Obstacle | undefined)[] {
  const kpis = allLeaves(review.perspectiveList);
  const uncommented = kpis.filter(kpi => formOf({ kpi, review, role: 'employee' }).needsComment && !kpi.comments?.trim());
  const undocumented = kpis.filter(kpi => needsDocument(review, kpi) && !hasDocument(kpi));
  return [
    ofKpis(uncommented, ['commentMissing', 'performaceReviewCommentError']),
    ofKpis(undocumented, ['documentMissing', 'kpiNeedsDocument']),
  ];
}

const itemsOf = (ratings: CompetencyRatings | undefined) => [...(ratings?.behaviour ?? []), ...(ratings?.technical ?? [])];

export function missingOwnRating(review: Review, ratings: CompetencyRatings | undefined) {
  const unrated = itemsOf(ratings).filter(({ employeeRating }) => !isScored(employeeRating));
  return ofCompetencies(review.selfReviewRequiredForCompetency ? unrated : [], 'ratingMissing', 'provideRating');
}

export function missingCompetencyComment(
  review: Review,
  ratings: CompetencyRatings | undefined,
  field?: CompetencyCommentField,
) {
  const isAsked = review.isCommentsMandatoryForCompetency && field;
  const uncommented = isAsked ? itemsOf(ratings).filter(item => !item[field]?.trim()) : [];
  const isBehaviour = ratings?.behaviour?.includes(uncommented[0]);
  return ofCompetencies(uncommented, 'commentMissing', isBehaviour ? 'provideBehaviouralComments' : 'provideTechnicalComments');
}

/** One edition wants statuses too, and is told of all KPIs at once; the others of the first, a child by its group. */
export function missingSupComments(review: Review, namesAll: boolean): (Obstacle | undefined)[] {
  const leaves = topKpisOf(review.perspectiveList).flatMap(({ kpi: top, isInTheme }) =>
    leavesOf(top).map(kpi => ({ kpi, top, isInTheme, isChild: kpi !== top })),
  );
  const uncommented = leaves.filter(({ kpi, isInTheme, isChild }) => {
    const isAsked = kpi.canEnterActual || (!isInTheme && !isChild && kpi.isSystemKpi && review.requireSystemKpiValues);
    return review.isCommentsMandatory && isAsked && (isChild || !kpi.isZeroWeightageKpi) && !kpi.supComments;
  });
  const withoutStatus = leaves.filter(({ kpi, top }) => {
    const { hasStatus, canChooseStatus } = formOf({ kpi, review, role: 'reviewer' });
    return hasStatus && canChooseStatus && !top.isZeroWeightageKpi && !kpi.supervisorQualitativeStatus;
  });
  const obstacle = (rows: typeof leaves, named: 'kpi' | 'top', ...texts: KpiTexts) =>
    ofKpis(
      rows.map(({ kpi }) => kpi),
      texts,
      rows.map(row => row[named]),
    );
  if (!namesAll) return [obstacle(uncommented, 'top', 'commentMissing', 'superVisorKPIComment')];
  return [
    obstacle(withoutStatus, 'top', 'statusMissing', 'performaceReviewStatusError', 'selectStatusListError'),
    obstacle(uncommented, 'kpi', 'commentMissing', 'performaceReviewCommentError', 'performanceReviewCommentErrorList'),
  ];
}

/** Only where the verifier can write one. The last KPI says whether the review is theirs to comment on at all. */
export function missingVerifierComments(review: Review, type?: string): Obstacle | undefined {
  if (!review.isCommentsMandatory || !allLeaves(review.perspectiveList).at(-1)?.canEnterActual) return undefined;
  const asked = topKpisOf(review.perspectiveList).flatMap(({ kpi, isInTheme }) => {
    const isExcused = isInTheme ? kpi.isZeroWeightageKpi && !kpi.groupKpi : kpi.verifierComments;
    return isExcused ? [] : leavesOf(kpi);
  });
  const canSay = (kpi: ReviewKpi) => {
    const { canComment, hasSave } = formOf({ kpi, review, role: 'verifier', type });
    return canComment && hasSave;
  };
  return ofKpis(
    asked.filter(kpi => canSay(kpi) && !kpi.verifierComments),
    ['commentMissing', 'pleaseEnterVerifierComment'],
  );
}

import { plainText } from '@core/display/display.rules';
import { isQualitative } from '@core/records/scorecard';
import { inARow } from '@core/texts/language';
import type { TextValues } from '@core/texts/texts';
import type { CompetencyCommentField, CompetencyItem, CompetencyRatings, ReviewKpi } from '../review.records';
import {
  allLeaves,
  hasDocument,
  isMissing,
  isVerified,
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
  /** Id of the element. */
  at: string;
}

export const kpiElement = ({ kpiId }: ReviewKpi) => `reviewKpi_${kpiId}`;
export const competencyElement = ({ employeeCompetencyId }: CompetencyItem) => `competency_${employeeCompetencyId}`;

function ofKpis(kpis: ReviewKpi[], text: string, textOfSeveral = text): Obstacle | undefined {
  const names = kpis.map(({ kpiName }) => plainText(kpiName));
  if (!kpis.length) return undefined;
  const values = { kpiName: names[0], kpis: inARow(names) };
  return { text: kpis.length > 1 ? textOfSeveral : text, values, segment: 'scorecard', at: kpiElement(kpis[0]) };
}

const ofCompetency = (item: CompetencyItem | undefined, text: string): Obstacle | undefined =>
  item && { text, values: { name: plainText(item.competencyName) }, segment: 'competency', at: competencyElement(item) };

export function missingActual(review: Review, text = isQualitative(review) ? 'MEASURE_SCORE_MANDATARY' : 'pleaseEnterActuals') {
  return ofKpis(
    allLeaves(review.perspectiveList).filter(kpi => kpi.canEnterActual && isMissing(kpi.actual)),
    text,
  );
}

export const needsDocument = (review: Review, kpi: ReviewKpi) =>
  kpi.isSystemKpi
    ? review.systemKpiAttachmentMandatory
    : kpi.kpiType === 'INITIATIVE' && kpi.canEnterActual && review.initiativeAttachmentMandatory;

/** The comments and documents that the employee owes. */
export function missingEvidence(review: Review): Obstacle | undefined {
  const kpis = allLeaves(review.perspectiveList);
  const needsComment = (kpi: ReviewKpi) => review.isCommentsMandatory && kpi.canEnterActual && !kpi.isZeroWeightageKpi;
  const uncommented = kpis.filter(kpi => needsComment(kpi) && !kpi.comments?.trim());
  const undocumented = kpis.filter(kpi => needsDocument(review, kpi) && !hasDocument(kpi));
  return ofKpis(uncommented, 'performaceReviewCommentError') ?? ofKpis(undocumented, 'kpiNeedsDocument');
}

export function missingOwnRating(review: Review, ratings: CompetencyRatings | undefined, text = 'provideRating') {
  const items = review.selfReviewRequiredForCompetency ? [...(ratings?.behaviour ?? []), ...(ratings?.technical ?? [])] : [];
  return ofCompetency(
    items.find(({ employeeRating }) => !employeeRating),
    text,
  );
}

export function missingCompetencyComment(
  review: Review,
  ratings: CompetencyRatings | undefined,
  field?: CompetencyCommentField,
) {
  if (!review.isCommentsMandatoryForCompetency || !field) return undefined;
  const first = (items?: CompetencyItem[]) => items?.find(item => !item[field]?.trim());
  return (
    ofCompetency(first(ratings?.behaviour), 'provideBehaviouralComments') ??
    ofCompetency(first(ratings?.technical), 'provideTechnicalComments')
  );
}

/** One edition wants statuses too, and is told of all KPIs at once; the others of the first, a child by its group. */
export function missingSupComments(review: Review, namesAll: boolean): Obstacle | undefined {
  const tops = topKpisOf(review.perspectiveList);
  const uncommented = tops.flatMap(({ kpi, isInTheme }) => {
    const isAsked = kpi.canEnterActual || (!isInTheme && kpi.isSystemKpi && review.requireSystemKpiValues);
    const itself = isAsked && !kpi.isZeroWeightageKpi && !kpi.supComments ? [kpi] : [];
    const children = (kpi.childKpis ?? []).filter(child => child.canEnterActual && !child.supComments);
    return review.isCommentsMandatory ? [...itself, ...children.map(child => (namesAll ? child : kpi))] : [];
  });
  if (!namesAll) return ofKpis(uncommented, 'superVisorKPIComment');

  const lacksStatus = (kpi: ReviewKpi) => kpi.kpiType === 'QUALITATIVE' && !kpi.supervisorQualitativeStatus;
  const withoutStatus = tops.map(({ kpi }) => kpi).filter(kpi => !kpi.isZeroWeightageKpi && leavesOf(kpi).some(lacksStatus));
  return (
    ofKpis(withoutStatus, 'performaceReviewStatusError', 'selectStatusListError') ??
    ofKpis(uncommented, 'performaceReviewCommentError', 'performanceReviewCommentErrorList')
  );
}

/** Only where the verifier can write one. The last KPI says whether the review is theirs to comment on at all. */
export function missingVerifierComments(review: Review, type?: string): Obstacle | undefined {
  if (!review.isCommentsMandatory || isVerified(type) || !allLeaves(review.perspectiveList).at(-1)?.canEnterActual)
    return undefined;
  const asked = topKpisOf(review.perspectiveList).flatMap(({ kpi, isInTheme }) => {
    const isExcused = isInTheme ? kpi.isZeroWeightageKpi && !kpi.groupKpi : kpi.verifierComments;
    return isExcused ? [] : leavesOf(kpi);
  });
  return ofKpis(
    asked.filter(kpi => kpi.canEnterActual && !kpi.verifierComments),
    'pleaseEnterVerifierComment',
  );
}

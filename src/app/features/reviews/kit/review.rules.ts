import { plainText } from '@core/display/display.rules';
import { isQualitative, type ReportingHierarchy, type ScorecardPerspective } from '@core/records/scorecard';
import { knowTypes, todoTypes } from '@core/records/type-codes';
import { isSame } from '@core/values/likeness';
import { childrenOf, isGroup } from '@ui/kpi/kpi.rules';
import type { PerformanceReviewInfo, ReviewKpi } from '../review.records';

/** "hr" works on the supervisor's page; "verifier" is whoever has the verification page, also to publish or acknowledge. */
export type Role = 'employee' | 'reviewer' | 'hr' | 'verifier' | 'reader';

export type ReviewSegment = 'scorecard' | 'competency' | 'comments' | '360feedback';

export type Review = Partial<PerformanceReviewInfo>;

/** Codes come in any case. */
export const isTemplate = ({ templateType }: Review, ...codes: string[]) => codes.includes(templateType?.toUpperCase() ?? '');

/** Verifiers and readers read answers; the others give them. */
export const readsAnswers = (role: Role) => role === 'verifier' || role === 'reader';

function hasQuestions(review: Review, role: Role): boolean {
  if (role === 'employee') return !!review.selfReviewRequired;
  if (role === 'reviewer') return review.noneCanReview !== undefined && !!review.canReview;
  return role === 'hr' || !review.noneCanReview;
}

/** Who has this part in a review. */
export const nameOf = ({ reportingHierarchy }: Review, role: keyof ReportingHierarchy) =>
  plainText(reportingHierarchy?.[role]?.[0]?.displayName);

export function segmentsOf(review: Review, role: Role): ReviewSegment[] {
  const offered: Record<ReviewSegment, unknown> = {
    scorecard: true,
    competency: review.competencyEnabled,
    comments: hasQuestions(review, role),
    '360feedback': review.competencyRequired,
  };
  return (Object.keys(offered) as ReviewSegment[]).filter(segment => offered[segment]);
}

/** Nothing where this role is not shown one, and for a score of 0. */
export function overallScoreOf(review: Review, role: Role): { score: number | string; color?: string } | undefined {
  const info = review.overallScoreInfo;
  const isHidden = {
    employee: !review.competencyEnabled,
    reviewer: !info,
    hr: !info,
    verifier: isQualitative(review),
    reader: review.hideReviewCompletedOverallScore,
  }[role];
  const top: Review = role === 'employee' || role === 'reader' ? {} : review;
  const score = [top.overallScore, info?.overallScore].find(isScored);
  return score && !isHidden ? { score, color: top.overallScoreColor || info?.scoreColor } : undefined;
}

/** What only tells of a review: the verification page then has nothing to decide. */
export const isNotice = (type?: string) =>
  [knowTypes.THIRD_LEVEL_REVIEW_EMPINFO, knowTypes.PUBLISHED_SCORECARD_REVIEW, knowTypes.SCORECARD_ACKNOWLEDGED_INFO].some(
    notice => notice === type,
  );

/** The verifier has had their say: comments and statuses stand. */
export const isVerified = (type?: string) =>
  type === todoTypes.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW ||
  type === todoTypes.SCORECARD_ACKNOWLEDGEMENT ||
  (isNotice(type) && type !== knowTypes.THIRD_LEVEL_REVIEW_EMPINFO);

/** Each perspective's own KPIs, then those of its themes. Groups stand for themselves. */
export const topKpisOf = (perspectives: ScorecardPerspective<ReviewKpi>[] | null | undefined) =>
  (perspectives ?? []).flatMap(({ kpiList, themeList }) => [
    ...(kpiList ?? []).map(kpi => ({ kpi, isInTheme: false })),
    ...(themeList ?? []).flatMap(theme => (theme.kpiList ?? []).map(kpi => ({ kpi, isInTheme: true }))),
  ]);

/** What can be opened, and so be filled in: the children of a group, and any other KPI itself. */
export const leavesOf = (kpi: ReviewKpi): ReviewKpi[] => (isGroup(kpi) ? childrenOf(kpi) : [kpi]);

export const allLeaves = (perspectives: ScorecardPerspective<ReviewKpi>[] | null | undefined) =>
  topKpisOf(perspectives).flatMap(({ kpi }) => leavesOf(kpi));

/** A KPI has a row in each period. */
export const isSameRow = (one: ReviewKpi, other: ReviewKpi) =>
  isSame(one.kpiId, other.kpiId) && isSame(one.periodId ?? '', other.periodId ?? '');

/** The KPIs of a review, some of them as they have been saved since. */
export function withSaved(perspectives: ScorecardPerspective<ReviewKpi>[] | undefined, saved: ReviewKpi[]) {
  if (!saved.length) return perspectives;
  const present = (kpi: ReviewKpi): ReviewKpi => ({
    ...(saved.findLast(one => isSameRow(one, kpi)) ?? kpi),
    childKpis: kpi.childKpis?.map(present),
  });
  return perspectives?.map(perspective => ({
    ...perspective,
    kpiList: perspective.kpiList?.map(present),
    themeList: perspective.themeList?.map(theme => ({ ...theme, kpiList: theme.kpiList?.map(present) })),
  }));
}

/** Of scores and stars, 0 is none, also where it comes as a text. */
export const isScored = (figure: number | string | null | undefined) => !!figure && Number(figure) !== 0;

/** Zero is a value. */
export const isMissing = (value: unknown) => value === undefined || value === null || value === '';

/** The server writes "null" for a document that is not there. */
export const hasDocument = ({ docId }: { docId?: number | string | null }) => !!docId && docId !== 'null';

import { parseDay } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { dna, isQualitative, type TargetType } from '@core/records/scorecard';
import type { DocumentChange } from '@ui/kpi/kpi-document';
import { entryKind } from '@ui/kpi/kpi.rules';
import type { MobileKpiScoreHolder, ReviewKpi } from '../../review.records';
import { isMissing, isNotice, isVerified, type Review } from '../review.rules';

/** Who fills in a KPI. */
export type Writer = 'employee' | 'reviewer' | 'verifier';

export const commentFields = {
  employee: 'comments',
  reviewer: 'supComments',
  hr: 'supComments',
  verifier: 'verifierComments',
} as const;

/** One person at one KPI. */
export interface Desk {
  kpi: ReviewKpi;
  review: Review;
  role: Writer;
  /** The type of the card that has led here. */
  type?: string;
}

/** What they have made of it. */
export interface KpiEntry {
  value: string;
  comment: string;
  status?: string;
  rating?: number;
  targetType?: TargetType;
  document?: DocumentChange;
}

export interface EntryProblem {
  field: 'value' | 'status' | 'comment';
  /** Text key. */
  text: string;
}

/** Days of KPIs come as day-month-year, or the other way round. */
const asDay = (text: string) => parseDay(text, 'DD-MM-YYYY') ?? text;

export function entryOf({ kpi, review, role }: Desk): KpiEntry {
  const saved = isQualitative(review) ? plainText(String(kpi.actual ?? '')) : String(kpi.score ?? '');
  const value = saved === String(dna.sent) ? dna.typed : saved;
  return {
    value: entryKind(kpi, review) === 'date' ? asDay(value) : value,
    comment: kpi[commentFields[role]] ?? '',
    status: role === 'employee' ? kpi.employeeQualitativeStatus : kpi.supervisorQualitativeStatus,
    rating: kpi.supRatingLevel || undefined,
    document: 'kept',
  };
}

/** What the employee has said was reached. */
export function ownActualOf({ kpi, review }: Desk): string | undefined {
  const kind = isQualitative(review) && entryKind(kpi, review);
  const actual = kind === 'date' ? kpi.empDateActual : kind === 'text' ? kpi.textScoreEmp : kpi.originalScore;
  return isMissing(actual) || actual === dna.typed ? undefined : asDay(String(actual));
}

/** Which fields there are, and which of them can be changed. */
export function formOf({ kpi, review, role, type }: Desk) {
  const [isOpen, inWords, hasWeight] = [!!kpi.canEnterActual, isQualitative(review), !kpi.isZeroWeightageKpi];
  const stands = role === 'verifier' && isVerified(type);
  const wantsSystemComment = role === 'reviewer' && !!kpi.isSystemKpi && !!review.requireSystemKpiValues;
  const canComment = (isOpen && !stands) || wantsSystemComment;
  const ratedTypes = {
    ALLOW_QUALITY_RATING_YES: ['MEASURE', 'INITIATIVE'],
    ALLOW_QUALITY_RATING_MEASURE: ['MEASURE'],
    ALLOW_QUALITY_RATING_INITIATIVE: ['INITIATIVE'],
  };
  const isRated = ratedTypes[review.allowQualityRating as keyof typeof ratedTypes]?.includes(kpi.kpiType ?? '');
  const needsComment = {
    employee: review.isCommentsMandatory && hasWeight,
    reviewer: review.isCommentsMandatory || !inWords,
    verifier: review.isCommentsMandatory || inWords,
  }[role];
  return {
    canEnter: isOpen && !(stands && inWords),
    hasStatus: kpi.kpiType === 'QUALITATIVE' && !!review.qualitativeStatus?.length,
    canChooseStatus: role === 'employee' || (isOpen && !stands),
    hasRating: role !== 'employee' && !!isRated,
    canRate: isOpen && (role !== 'verifier' || !!kpi.qualityRating?.length),
    hasComment: role !== 'verifier' || isOpen,
    canComment,
    needsComment: canComment && !!needsComment,
    hasSave: role === 'employee' ? !kpi.isSystemKpi : !(role === 'verifier' && inWords && (stands || isNotice(type))),
    canSave: isOpen || wantsSystemComment || (role !== 'employee' && !inWords),
  };
}

export const latestDayOf = ({ enableFutureDate, endDate }: Review, today: string) => (enableFutureDate ? endDate : today);

function isGoodValue({ kpi, review, role }: Desk, value: string, today: string): boolean {
  const kind = entryKind(kpi, review);
  if (!value) return !!kpi.isZeroWeightageKpi && role !== 'verifier';
  if (value === dna.typed) return role !== 'employee' || !!review.canEnterDNA;
  if (kind === 'date') return value >= (review.startDate ?? '').slice(0, 10) && value <= (latestDayOf(review, today) ?? value);
  return kind !== 'number' || Number.isFinite(Number(value));
}

/** The first thing that is wrong with an entry. One edition has messages that name the KPI. */
export function entryProblem(desk: Desk, entry: KpiEntry, today: string, namesKpi = false): EntryProblem | undefined {
  const { kpi, review, role } = desk;
  const form = formOf(desk);
  const isNamed = namesKpi && role === 'reviewer';
  const isStatusFirst = role === 'reviewer' && isQualitative(review);
  const isWanted = review.isCommentsMandatory && (!entry.comment || isStatusFirst || role === 'employee');
  const hasComment = role === 'verifier' && !isQualitative(review) ? entry.comment : entry.comment.trim();

  const value = form.canEnter && !isGoodValue(desk, entry.value.trim(), today) && 'enterDetails';
  const lacksStatus = form.hasStatus && form.canChooseStatus && role !== 'verifier' && !kpi.isZeroWeightageKpi && !entry.status;
  const status = lacksStatus && (isNamed ? 'performaceReviewStatusError' : 'pleaseSelectStatus');
  const demand = isNamed ? 'performaceReviewCommentError' : 'pleaseEnterComment';
  const comment = form.needsComment && !hasComment && (isWanted ? demand : 'enterDetails');

  const problems = isStatusFirst ? { status, comment, value } : { value, status, comment };
  const [field, text] = Object.entries(problems).find(([, found]) => found) ?? [];
  return text ? { field: field as EntryProblem['field'], text } : undefined;
}

/** Of a total for the year so far, the verifier sends what lies above the employee's last total before it. */
function sinceLastPeriod({ periodId, kpiPeriodDataHolders }: ReviewKpi, total: number): number {
  const periods = kpiPeriodDataHolders ?? [];
  const end = periods.findIndex(period => period.periodId === periodId);
  const before = periods
    .slice(0, end < 0 ? undefined : end)
    .findLast(({ originalScore }) => !isMissing(originalScore) && originalScore !== dna.typed);
  return Number((total - Number(before?.originalScore ?? 0)).toFixed(10));
}

function scoreOf({ kpi, review, role }: Desk, value: string): number | string | null {
  const kind = entryKind(kpi, review);
  if (kind === 'choice') return kpi.textTargetValues?.find(({ textTarget }) => textTarget === value)?.value ?? null;
  if (kind !== 'number' || !value) return null;
  const isTotal =
    role === 'verifier' && !isQualitative(review) && review.isYTDorMTD === 'YTD' && kpi.targetType === 'SUMMATION';
  if (value === dna.typed) return isTotal ? value : dna.sent;
  return isTotal ? sinceLastPeriod(kpi, Number(value)) : Number(value);
}

/** What is saved for a KPI. Whatever is somebody else's to say goes back as it came. */
export function scoreRow(desk: Desk, entry: KpiEntry): MobileKpiScoreHolder {
  const { kpi, review, role } = desk;
  const { periodId, kpiId, scoreId, docId, originalScore, comments, supComments, verifierComments } = kpi;
  const { employeeQualitativeStatus, supervisorQualitativeStatus, textScoreEmp, empDateActual } = kpi;
  const [value, kind] = [entry.value.trim(), entryKind(kpi, review)];
  const supRatingLevel = formOf(desk).hasRating ? (entry.rating ?? 0) : 0;
  // The supervisor's quality rating stands for a value that is not available.
  const isRatedInstead = role === 'reviewer' && kind === 'number' && supRatingLevel !== 0;
  const statusField = role === 'employee' ? 'employeeQualitativeStatus' : 'supervisorQualitativeStatus';
  const statuses = { employeeQualitativeStatus, supervisorQualitativeStatus, [statusField]: entry.status };
  return {
    ...{ periodId, kpiId, scoreId, docId, originalScore, comments, supComments, verifierComments, supRatingLevel },
    [commentFields[role]]: entry.comment,
    isDna: value === dna.typed && !isRatedInstead,
    score: scoreOf(desk, value),
    dateScore: kind === 'date' && value && value !== dna.typed ? value : null,
    ...(isQualitative(review) && { textScore: value, textScoreEmp, empDateActual }),
    ...(kpi.kpiType === 'QUALITATIVE' && entry.status && statuses),
    ...(role === 'employee' && ownChoices(kpi, entry)),
  };
}

function ownChoices({ showAverage }: ReviewKpi, { targetType, document }: KpiEntry): Partial<MobileKpiScoreHolder> {
  return {
    ...(showAverage && targetType && { kpiYTDActualType: targetType }),
    ...(document === 'removed' && { docId: null, deleteAttachment: true }),
    ...(typeof document === 'object' && {
      docName: document.docName,
      docType: document.docType,
      scoreDocument: document.document,
    }),
  };
}

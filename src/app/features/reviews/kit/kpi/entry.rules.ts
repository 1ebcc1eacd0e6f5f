import { formatDay } from '@core/dates/days';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import { dna, isQualitative, type TargetType } from '@core/records/scorecard';
import type { TextValues } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import type { DocumentChange } from '@ui/kpi/kpi-document';
import { asDay, entryKind, valueBehind, valueOf, wordOf } from '@ui/kpi/kpi.rules';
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
  values?: TextValues;
}

type Value = number | string | null | undefined;

const isNotAvailable = (value: Value) => value === dna.typed || Number(value) === dna.sent;

/** Whether this person can say that there is no value. */
export const takesDna = ({ review, role }: Desk) => role !== 'employee' || !!review.canEnterDNA;

/** Nobody has chosen a word yet: "no update" is marked, and says nothing. */
const isUnsaid = ({ kpi, review }: Desk) =>
  entryKind(kpi, review) === 'choice' && isMissing(kpi.score) && kpi.actual === dna.typed;

function savedValue(desk: Desk): string {
  const { kpi, review } = desk;
  const saved = isQualitative(review) ? htmlEntitiesDecode(String(kpi.actual ?? '')) : kpi.score;
  if (isNotAvailable(saved) || isUnsaid(desk)) return takesDna(desk) ? dna.typed : '';
  return String(wordOf(kpi, saved) ?? '');
}

function saidValue(desk: Desk, entry: KpiEntry): string {
  // A word is one of a list: trimmed, it would be another one.
  const value = entryKind(desk.kpi, desk.review) === 'choice' ? entry.value : entry.value.trim();
  return value === dna.typed && isUnsaid(desk) ? '' : value;
}

export function entryOf(desk: Desk): KpiEntry {
  const { kpi, review, role } = desk;
  const value = savedValue(desk);
  return {
    value: entryKind(kpi, review) === 'date' ? asDay(value) : value,
    comment: kpi[commentFields[role]] ?? '',
    status: role === 'employee' ? kpi.employeeQualitativeStatus : kpi.supervisorQualitativeStatus,
    rating: Number(kpi.supRatingLevel) || undefined,
    document: 'kept',
  };
}

/** What the employee has said was reached. */
export function ownActualOf({ kpi, review }: Desk): string | undefined {
  const kind = entryKind(kpi, review);
  const actual = (kind === 'date' && kpi.empDateActual) || (kind === 'text' ? kpi.textScoreEmp : kpi.originalScore);
  return isMissing(actual) || isNotAvailable(actual) ? undefined : asDay(String(wordOf(kpi, actual)));
}

/** Which fields there are, and which of them can be changed. */
export function formOf({ kpi, review, role, type }: Desk) {
  const [inWords, hasWeight] = [isQualitative(review), !kpi.isZeroWeightageKpi];
  // For a system KPI, employees send nothing but a document.
  const isSaved = role !== 'employee' || !kpi.isSystemKpi;
  const isOpen = isSaved && !!kpi.canEnterActual;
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
    hasSave: isSaved && !(role === 'verifier' && inWords && (stands || isNotice(type))),
    canSave: isOpen || wantsSystemComment || (role !== 'employee' && !inWords),
  };
}

export const latestDayOf = ({ enableFutureDate, endDate }: Review, today: string) => (enableFutureDate ? endDate : today);

/** What is wrong with a value, in words that fit its field. */
function valueProblem(desk: Desk, value: string, today: string): Omit<EntryProblem, 'field'> | undefined {
  const { kpi, review, role } = desk;
  const kind = entryKind(kpi, review);
  const missing = {
    number: 'actualNumberMissing',
    choice: 'actualWordMissing',
    text: 'actualTextMissing',
    date: 'actualDayMissing',
  };
  if (!value) return kpi.isZeroWeightageKpi && role !== 'verifier' ? undefined : { text: missing[kind] };
  if (value === dna.typed) return takesDna(desk) ? undefined : { text: missing[kind] };
  if (kind === 'number') return Number.isFinite(Number(value)) ? undefined : { text: missing.number };
  if (kind !== 'date') return undefined;
  const [from, until] = [(review.startDate ?? '').slice(0, 10), latestDayOf(review, today) ?? value];
  return value >= from && value <= until
    ? undefined
    : { text: 'actualDayOutside', values: { from: formatDay(from), until: formatDay(until) } };
}

/** The first thing that is wrong with an entry. One edition has messages that name the KPI. */
export function entryProblem(desk: Desk, entry: KpiEntry, today: string, namesKpi = false): EntryProblem | undefined {
  const { kpi, review, role } = desk;
  const form = formOf(desk);
  const isNamed = namesKpi && role === 'reviewer';
  const isStatusFirst = role === 'reviewer' && isQualitative(review);
  const isWanted = review.isCommentsMandatory && (!entry.comment || isStatusFirst || role === 'employee');
  const hasComment = role === 'verifier' && !isQualitative(review) ? entry.comment : entry.comment.trim();

  const value = form.canEnter ? valueProblem(desk, entry.value.trim(), today) : undefined;
  const lacksStatus = form.hasStatus && form.canChooseStatus && role !== 'verifier' && !kpi.isZeroWeightageKpi && !entry.status;
  const status = lacksStatus && { text: isNamed ? 'performaceReviewStatusError' : 'pleaseSelectStatus' };
  const demand = isNamed ? 'performaceReviewCommentError' : 'pleaseEnterComment';
  const comment = form.needsComment && !hasComment && { text: isWanted ? demand : 'enterDetails' };

  const problems = isStatusFirst ? { status, comment, value } : { value, status, comment };
  const [field, problem] = Object.entries(problems).find(([, found]) => found) ?? [];
  return problem ? { field: field as EntryProblem['field'], ...problem } : undefined;
}

/** Where a KPI takes the total for the year so far: the employee's last total before this period. */
export function totalBefore({ kpi, review }: Desk): number | undefined {
  if (isQualitative(review) || review.isYTDorMTD !== 'YTD' || kpi.targetType !== 'SUMMATION') return undefined;
  const periods = kpi.kpiPeriodDataHolders ?? [];
  const end = periods.findIndex(({ periodId }) => isSame(periodId, kpi.periodId));
  const before = periods
    .slice(0, end < 0 ? undefined : end)
    .findLast(({ originalScore }) => !isMissing(originalScore) && originalScore !== dna.typed);
  return Number(before?.originalScore ?? 0);
}

function scoreOf(desk: Desk, value: string): number | string | null {
  const { kpi, review, role } = desk;
  const kind = entryKind(kpi, review);
  if (role === 'verifier' && kind === 'text' && kpi.isTextKpi) return valueBehind(kpi, value) ?? null;
  if (kind === 'date' || kind === 'text' || !value) return null;
  // A verifier sends only what lies above the total before.
  const before = role === 'verifier' ? totalBefore(desk) : undefined;
  if (value === dna.typed && role === 'verifier' && kind === 'choice') return null;
  if (value === dna.typed) return before === undefined ? dna.sent : value;
  if (kind === 'choice') return valueOf(kpi, value) ?? null;
  return before ? Number((Number(value) - before).toFixed(10)) : Number(value);
}

/** As a number, if it is one or stands for one. A day goes back as it came. */
function numberOf(kpi: ReviewKpi, said: Value): Value {
  const value = valueOf(kpi, said);
  if (isMissing(value) || value === dna.typed) return null;
  return Number.isFinite(Number(value)) ? Number(value) : value;
}

/** The employee's own actual: only they can change it. */
function ownActual({ kpi, review, role }: Desk, value: string): Partial<MobileKpiScoreHolder> {
  const { originalScore, textScoreEmp, empDateActual } = kpi;
  const isFigure = !kpi.isTextKpi && !isQualitative(review);
  if (role !== 'employee')
    return {
      originalScore: isFigure && role === 'verifier' ? originalScore : numberOf(kpi, originalScore),
      ...(isQualitative(review) && { textScoreEmp, empDateActual }),
    };
  const kind = entryKind(kpi, review);
  return {
    originalScore: kind === 'date' || kind === 'text' ? null : numberOf(kpi, value),
    textScoreEmp: kind === 'text' ? value : null,
    empDateActual: kind === 'date' && value !== dna.typed ? value || null : null,
  };
}

function ratingOf(desk: Desk, entry: KpiEntry): number {
  if (desk.role === 'employee') return Number(desk.kpi.supRatingLevel ?? 0);
  return formOf(desk).hasRating ? (entry.rating ?? 0) : 0;
}

/** What is saved for a KPI. Whatever is somebody else's to say goes back as it came. */
export function scoreRow(desk: Desk, entry: KpiEntry): MobileKpiScoreHolder {
  const { kpi, review, role } = desk;
  const { periodId, kpiId, scoreId, docId, comments, supComments, verifierComments } = kpi;
  const { employeeQualitativeStatus, supervisorQualitativeStatus } = kpi;
  const value = saidValue(desk, entry);
  const supRatingLevel = ratingOf(desk, entry);
  // The supervisor's quality rating stands for a value that is not available.
  const isRatedInstead = role === 'reviewer' && !isQualitative(review) && supRatingLevel !== 0;
  const statusField = role === 'employee' ? 'employeeQualitativeStatus' : 'supervisorQualitativeStatus';
  const statuses = { employeeQualitativeStatus, supervisorQualitativeStatus, [statusField]: entry.status };
  return {
    ...{ periodId, kpiId, scoreId, docId, comments, supComments, verifierComments, supRatingLevel },
    [commentFields[role]]: entry.comment,
    isDna: value === dna.typed && !isRatedInstead,
    score: scoreOf(desk, value),
    dateScore: entryKind(kpi, review) === 'date' ? value || null : null,
    ...(isQualitative(review) && { textScore: value }),
    ...ownActual(desk, value),
    ...(kpi.kpiType === 'QUALITATIVE' && entry.status && statuses),
    ...(role === 'employee' && ownChoices(kpi, entry)),
  };
}

/** How the KPI stands after that, until the server tells it. */
export function savedKpi(desk: Desk, entry: KpiEntry): ReviewKpi {
  const [{ kpi }, value] = [desk, saidValue(desk, entry)];
  return { ...kpi, ...scoreRow(desk, entry), docName: kpi.docName, score: value, actual: value || kpi.actual };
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

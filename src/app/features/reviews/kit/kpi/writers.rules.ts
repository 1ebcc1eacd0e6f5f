import { dna, isQualitative, type TargetType } from '@core/records/scorecard';
import { isSame } from '@core/values/likeness';
import type { DocumentChange } from '@ui/kpi/kpi-document';
import { entryKind, valueBehind, valueOf } from '@ui/kpi/kpi.rules';
import type { MobileKpiScoreHolder, ReviewKpi } from '../../review.records';
import { isMissing, isNotice, isVerified, type Review } from '../review.rules';

/** Who fills in a KPI. */
export type Writer = 'employee' | 'reviewer' | 'verifier';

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

export const isNotAvailable = (value: number | string | null | undefined) => value === dna.typed || Number(value) === dna.sent;

type EntryField = 'value' | 'status' | 'comment';

/** Which fields there are, and which of them can be changed. */
type EntryForm = Record<
  `can${'Enter' | 'ChooseStatus' | 'Rate' | 'Comment' | 'Save'}` | `has${'Rating' | 'Comment' | 'Save'}` | 'needsComment',
  boolean
>;

/** All that sets one writer apart from the others. */
interface WriterRules {
  statusField: 'employeeQualitativeStatus' | 'supervisorQualitativeStatus';
  /** Whether they can say that there is no value. */
  takesDna(review: Review): boolean;
  form(desk: Desk): EntryForm;
  needsValue(kpi: ReviewKpi): boolean;
  needsStatus(kpi: ReviewKpi): boolean;
  /** What a comment that has to be there lacks, as a text key. */
  commentProblem(comment: string, review: Review): string | undefined;
  /** What is told first where several fields are wrong. */
  checks(review: Review): EntryField[];
  /** Messages that name the KPI, for the edition that has them. */
  namedProblems?: Partial<Record<string, string>>;
  score(desk: Desk, value: string): number | string | null;
  /** Their part of the row that is saved. Whatever is somebody else's to say goes back as it came. */
  row(desk: Desk, entry: KpiEntry, value: string): Pick<MobileKpiScoreHolder, 'supRatingLevel'> & Partial<MobileKpiScoreHolder>;
}

const isRated = ({ allowQualityRating }: Review, { kpiType }: ReviewKpi) => {
  const ratedTypes = {
    ALLOW_QUALITY_RATING_YES: ['MEASURE', 'INITIATIVE'],
    ALLOW_QUALITY_RATING_MEASURE: ['MEASURE'],
    ALLOW_QUALITY_RATING_INITIATIVE: ['INITIATIVE'],
  };
  return !!ratedTypes[allowQualityRating as keyof typeof ratedTypes]?.includes(kpiType ?? '');
};

const inOrder = (): EntryField[] => ['value', 'status', 'comment'];
const countsOnly = (kpi: ReviewKpi) => !kpi.isZeroWeightageKpi;

function scoreOf({ kpi, review }: Desk, value: string): number | string | null {
  const kind = entryKind(kpi, review);
  if (kind === 'date' || kind === 'text' || !value) return null;
  if (value === dna.typed) return dna.sent;
  return kind === 'choice' ? (valueOf(kpi, value) ?? null) : Number(value);
}

/** A verifier sends only what lies above the total before. */
function verifiedScoreOf(desk: Desk, value: string): number | string | null {
  const { kpi, review } = desk;
  const kind = entryKind(kpi, review);
  if (kind === 'text' && kpi.isTextKpi) return valueBehind(kpi, value) ?? null;
  if (kind === 'choice' && value === dna.typed) return null;
  const before = kind === 'number' ? totalBefore(desk) : undefined;
  if (value === dna.typed && before !== undefined) return value;
  const score = scoreOf(desk, value);
  return before && typeof score === 'number' ? Number((score - before).toFixed(10)) : score;
}

/** Where a KPI takes the total for the year so far: the employee's last total before this period. */
export function totalBefore({ kpi, review }: Desk): number | undefined {
  if (isQualitative(review) || review.isYTDorMTD !== 'YTD' || kpi.targetType !== 'SUMMATION') return undefined;
  const periods = kpi.kpiPeriodDataHolders ?? [];
  const end = periods.findIndex(({ periodId }) => isSame(periodId, kpi.periodId));
  const before = periods
    .slice(0, end < 0 ? undefined : end)
    .findLast(({ originalScore }) => !isMissing(originalScore) && !isNotAvailable(originalScore));
  return Number(before?.originalScore ?? 0);
}

/** As a number, if it is one or stands for one. A day goes back as it came. */
function numberOf(kpi: ReviewKpi, said: number | string | null | undefined) {
  const value = valueOf(kpi, said);
  if (isMissing(value) || value === dna.typed) return null;
  return Number.isFinite(Number(value)) ? Number(value) : value;
}

/** What the employee has said in words or as a day. */
const ownWords = ({ kpi: { textScoreEmp, empDateActual }, review }: Desk) =>
  isQualitative(review) ? { textScoreEmp, empDateActual } : {};

export const writers: Record<Writer, WriterRules> = {
  employee: {
    statusField: 'employeeQualitativeStatus',
    takesDna: review => !!review.canEnterDNA,
    form({ kpi, review }) {
      // For a system KPI, employees send nothing but a document.
      const hasSave = !kpi.isSystemKpi;
      const isOpen = hasSave && !!kpi.canEnterActual;
      return {
        canEnter: isOpen,
        canChooseStatus: true,
        hasRating: false,
        canRate: false,
        hasComment: true,
        canComment: isOpen,
        needsComment: isOpen && !!review.isCommentsMandatory && !kpi.isZeroWeightageKpi,
        hasSave,
        canSave: isOpen,
      };
    },
    needsValue: countsOnly,
    needsStatus: countsOnly,
    commentProblem: comment => (comment.trim() ? undefined : 'pleaseEnterComment'),
    checks: inOrder,
    score: scoreOf,
    row(desk, { targetType, document }, value) {
      const { kpi, review } = desk;
      const kind = entryKind(kpi, review);
      return {
        supRatingLevel: Number(kpi.supRatingLevel ?? 0),
        originalScore: kind === 'date' || kind === 'text' ? null : numberOf(kpi, value),
        textScoreEmp: kind === 'text' ? value : null,
        empDateActual: kind === 'date' && value !== dna.typed ? value || null : null,
        ...(kpi.showAverage && targetType && { kpiYTDActualType: targetType }),
        ...(document === 'removed' && { docId: null, deleteAttachment: true }),
        ...(typeof document === 'object' && {
          docName: document.docName,
          docType: document.docType,
          scoreDocument: document.document,
        }),
      };
    },
  },

  reviewer: {
    statusField: 'supervisorQualitativeStatus',
    takesDna: () => true,
    form({ kpi, review }) {
      const isOpen = !!kpi.canEnterActual;
      const canComment = isOpen || (!!kpi.isSystemKpi && !!review.requireSystemKpiValues);
      const inWords = isQualitative(review);
      return {
        canEnter: isOpen,
        canChooseStatus: isOpen,
        hasRating: isRated(review, kpi),
        canRate: isOpen,
        hasComment: true,
        canComment,
        needsComment: canComment && (!!review.isCommentsMandatory || !inWords),
        hasSave: true,
        canSave: canComment || !inWords,
      };
    },
    needsValue: countsOnly,
    needsStatus: countsOnly,
    commentProblem(comment, review) {
      if (comment.trim()) return undefined;
      return review.isCommentsMandatory && (!comment || isQualitative(review)) ? 'pleaseEnterComment' : 'enterDetails';
    },
    checks: review => (isQualitative(review) ? ['status', 'comment', 'value'] : inOrder()),
    namedProblems: {
      pleaseSelectStatus: 'performaceReviewStatusError',
      pleaseEnterComment: 'performaceReviewCommentError',
    },
    score: scoreOf,
    row(desk, entry) {
      const { kpi, review } = desk;
      const supRatingLevel = isRated(review, kpi) ? (entry.rating ?? 0) : 0;
      return {
        supRatingLevel,
        // The quality rating stands for a value that is not available.
        ...(!isQualitative(review) && supRatingLevel !== 0 && { isDna: false }),
        originalScore: numberOf(kpi, kpi.originalScore),
        ...ownWords(desk),
      };
    },
  },

  verifier: {
    statusField: 'supervisorQualitativeStatus',
    takesDna: () => true,
    form({ kpi, review, type }) {
      const isOpen = !!kpi.canEnterActual;
      const stands = isVerified(type);
      const canComment = isOpen && !stands;
      const inWords = isQualitative(review);
      return {
        canEnter: isOpen && !(stands && inWords),
        canChooseStatus: canComment,
        hasRating: isRated(review, kpi),
        canRate: isOpen && !!kpi.qualityRating?.length,
        hasComment: isOpen,
        canComment,
        needsComment: canComment && (!!review.isCommentsMandatory || inWords),
        hasSave: !(inWords && (stands || isNotice(type))),
        canSave: isOpen || !inWords,
      };
    },
    needsValue: () => true,
    needsStatus: () => false,
    commentProblem(comment, review) {
      if (isQualitative(review) ? comment.trim() : comment) return undefined;
      return review.isCommentsMandatory && !comment ? 'pleaseEnterComment' : 'enterDetails';
    },
    checks: inOrder,
    score: verifiedScoreOf,
    row(desk, entry) {
      const { kpi, review } = desk;
      const isFigure = !kpi.isTextKpi && !isQualitative(review);
      return {
        supRatingLevel: isRated(review, kpi) ? (entry.rating ?? 0) : 0,
        originalScore: isFigure ? kpi.originalScore : numberOf(kpi, kpi.originalScore),
        ...ownWords(desk),
      };
    },
  },
};

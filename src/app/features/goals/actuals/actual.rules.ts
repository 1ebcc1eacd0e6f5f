import { plainText } from '@core/display/display.rules';
import { dna, isQualitative, type Kpi, type KpiActual, type Scorecard, type TargetType } from '@core/records/scorecard';
import type { DocumentChange } from '@ui/kpi/kpi-document';
import { entryKind } from '@ui/kpi/kpi.rules';

/** What the user has made of the actual of one KPI in one period. */
export interface Entry {
  value: string;
  document: DocumentChange;
  targetType?: TargetType;
}

type Rules = Partial<Scorecard>;

/** What is typed belongs to one KPI in one period, and to no other. */
export const entryKey = ({ kpiId, periodId }: Kpi) => `${periodId} ${kpiId}`;

/** What the field starts with. */
export function savedValue(kpi: Kpi, scorecard: Rules): string {
  if (isQualitative(scorecard)) return kpi.actual === dna.typed ? '' : plainText(String(kpi.actual ?? ''));
  return kpi.score === dna.sent ? dna.typed : String(kpi.score ?? '');
}

/** The text key of what is wrong with a value, if anything. */
export function valueProblem(kpi: Kpi, typed: string, scorecard: Rules, today: string): string | undefined {
  const [value, kind] = [typed.trim(), entryKind(kpi, scorecard)];
  if (value === dna.typed) return scorecard.canEnterDNA ? undefined : 'serviceNotFound';
  if (!value) return 'enterTheScore';
  if (kind === 'number' && !Number.isFinite(Number(value))) return 'enterDetails';
  if (kind === 'date' && (value > today || value < (scorecard.startDate ?? ''))) return 'actualDayOutOfRange';
  return undefined;
}

export function lacksDocument(kpi: Kpi, document: DocumentChange, scorecard: Rules): boolean {
  const hasOne = typeof document === 'object' || (document === 'kept' && !!kpi.docId);
  return kpi.kpiType === 'INITIATIVE' && !!scorecard.initiativeAttachmentMandatory && !hasOne;
}

export function actualPayload(kpi: Kpi, { value: typed, document, targetType }: Entry, scorecard: Rules): KpiActual {
  const [value, kind] = [typed.trim(), entryKind(kpi, scorecard)];
  const isDna = value === dna.typed;
  const { periodId, kpiId, scoreId } = kpi;
  return {
    ...{ periodId, kpiId, scoreId, isDna },
    docId: document === 'removed' ? null : kpi.docId,
    dateScore: kind === 'date' ? value : null,
    score:
      kind === 'date' ? null : isDna ? dna.sent : kind === 'number' ? stepFrom(kpi.prevScore, Number(value), scorecard) : null,
    ...(!isDna && (kind === 'text' || kind === 'choice') && { textScore: value }),
    ...(kpi.showAverage && targetType && { kpiYTDActualType: targetType }),
    ...(typeof document === 'object' && {
      docName: document.docName,
      docType: document.docType,
      scoreDocument: document.document,
    }),
  };
}

/** The user tells the total so far; the server wants what this period has added. */
const stepFrom = (before: number | undefined, total: number, { decimalPref }: Rules) =>
  before && before > 0 ? Number((total - before).toFixed(decimalPref ?? 10)) : total;

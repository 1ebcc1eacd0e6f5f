import { htmlEntitiesDecode } from '@core/display/display.rules';
import { escapeMarkup } from '@core/display/escape';
import { withKpi } from '@core/records/kpis';
import { dna, isQualitative, type Kpi, type PeriodOption, type Scorecard, type TargetType } from '@core/records/scorecard';
import type { DocumentChange } from '@ui/kpi/kpi-document';
import { asDay, entryKind, valueOf, wordOf } from '@ui/kpi/kpi.rules';
import type { ScorecardPeriod } from '../goal-setting.provider';
import type { KpiActual, PeriodKpis } from '../goal.records';

/** What the user has made of the actual of one KPI in one period. */
export interface Entry {
  value: string;
  document: DocumentChange;
  targetType?: TargetType;
}

type Rules = Partial<Scorecard>;

/** What is typed belongs to one KPI in one period, and to no other. */
export const entryKey = ({ kpiId, periodId }: Kpi) => `${periodId} ${kpiId}`;

/** By that key. */
export type TypedScores = Record<string, string | undefined>;

export const scorecardPeriod = (
  { strategyId = 0, scorecardId }: Scorecard,
  periodId: PeriodOption['key'],
): ScorecardPeriod => ({
  strategyId,
  scorecardId,
  periodId,
});

/** A list that shows what has just been saved, until it is read again. */
export const withActual =
  (kpiId: number, value: string) =>
  (shown: PeriodKpis): PeriodKpis => ({
    ...shown,
    perspectiveMobileList: withKpi(shown.perspectiveMobileList, kpiId, { score: value, actual: escapeMarkup(value) }),
  });

/** What the field starts with. Where nobody has told anything yet, that is nothing: "no update" has to be chosen. */
export function savedValue(kpi: Kpi, scorecard: Rules): string {
  const value = savedText(kpi, scorecard);
  return entryKind(kpi, scorecard) === 'date' ? asDay(value) : value;
}

function savedText(kpi: Kpi, scorecard: Rules): string {
  if (isQualitative(scorecard)) return kpi.actual === dna.typed ? '' : htmlEntitiesDecode(String(kpi.actual ?? ''));
  return Number(kpi.score) === dna.sent ? dna.typed : String(wordOf(kpi, kpi.score) ?? '');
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
  const kind = entryKind(kpi, scorecard);
  const isDay = kind === 'date';
  // A word is one of a list: trimmed, it would be another one.
  const value = kind === 'choice' ? typed : typed.trim();
  const { periodId, kpiId, scoreId } = kpi;
  return {
    ...{ periodId, kpiId, scoreId, isDna: value === dna.typed },
    docId: document === 'removed' ? null : kpi.docId,
    dateScore: isDay ? value : null,
    score: isDay ? null : scoreOf(kpi, value, scorecard),
    ...(kpi.showAverage && targetType && { kpiYTDActualType: targetType }),
    ...(typeof document === 'object' && {
      docName: document.docName,
      docType: document.docType,
      scoreDocument: document.document,
    }),
  };
}

function scoreOf(kpi: Kpi, value: string, scorecard: Rules): number | string {
  if (value === dna.typed) return dna.sent;
  if (entryKind(kpi, scorecard) !== 'number') return valueOf(kpi, value);
  // The user tells the total so far; the server wants what this period has added.
  const before = Number(kpi.prevScore) > 0 ? Number(kpi.prevScore) : 0;
  return difference(Number(value), before);
}

/** To the last decimal of either, without what binary numbers add to it. */
const difference = (total: number, before: number) => Number((total - before).toFixed(10));

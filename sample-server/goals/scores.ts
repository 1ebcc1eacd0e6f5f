/*
 * Turns the actuals recorded for KPIs into percentages of their targets and those into one score.
 * For a single KPI, achievementOf lets actualOf fold the recorded values into one figure, and
 * percentOf compares that with the target. A group KPI has no figure of its own: achievementOf and
 * weighted call each other down through its children. A month left out is Infinity, which periodAt
 * turns into the last month of the program. Nothing is stored here, so a score follows the actuals
 * at once.
 */
import dayjs from 'dayjs';
import { dna, isQualitative } from '../../src/app/core/records/scorecard';
import { monthId, periodsOf } from './catalogue';
import { childrenOf, type Sheet, type StoredKpi, topKpis } from './goals.state';

/** In percent of the target. Nothing while there is no actual. */
type Achievement = number | typeof dna.achievement | undefined;

const best = 120;
const lossPerDayLate = 2;

export const goodColour = (percent: number) => (percent >= 75 ? '#40C956' : percent >= 60 ? '#F5A623' : '#F22B43');

export const sum = (numbers: number[]) => Number(numbers.reduce((total, number) => total + number, 0).toFixed(6));
/**
 * An empty list would give NaN, so callers make sure of at least one value first.
 */
const average = (numbers: number[]) => Number((sum(numbers) / numbers.length).toFixed(2));

/** The period of this KPI into which a month falls. */
export const periodAt = ({ program }: Sheet, kpi: StoredKpi, month: number) =>
  periodsOf(program, kpi.frequencyKey).find(({ periodId }) => periodId >= month)?.periodId ?? monthId(program.endDate);

/** Earliest first, without those that are not available. */
const reached = (kpi: StoredKpi, until: number) =>
  [...kpi.actuals]
    .filter(([periodId, { value }]) => periodId <= until && value !== null)
    .sort(([a], [b]) => a - b)
    .map(([periodId, { value }]) => ({ periodId, value: value! }));

/** The actual of the year so far. */
export function actualOf(kpi: StoredKpi, until = Infinity): number | string | undefined {
  const values = reached(kpi, until).map(({ value }) => value);
  // The first value decides how all are treated: texts and dates cannot be added, so the latest
  // counts. With no values at all this returns undefined.
  if (typeof values[0] !== 'number') return values.at(-1);
  if (kpi.targetAddsUp) return sum(values as number[]);
  return kpi.targetType?.startsWith('AVERAGE') ? average(values as number[]) : values.at(-1);
}

export function achievementOf(sheet: Sheet, kpi: StoredKpi, month = Infinity): Achievement {
  if (isQualitative(sheet.program)) return undefined;
  if (kpi.isGroupKpi) return weighted(sheet, childrenOf(sheet, kpi), month);
  const until = periodAt(sheet, kpi, month);
  // Without any period Math.max gives -Infinity, which finds no entry, and the KPI ends up with no
  // achievement.
  const latest = Math.max(...[...kpi.actuals.keys()].filter(periodId => periodId <= until));
  // A null in the latest period outweighs numbers recorded earlier, although reached would skip
  // it.
  if (kpi.actuals.get(latest)?.value === null) return dna.achievement;
  const actual = actualOf(kpi, until);
  return actual === undefined ? undefined : Math.round(Math.max(0, Math.min(best, percentOf(kpi, actual, until))));
}

function percentOf(kpi: StoredKpi, actual: number | string, until: number): number {
  // Early or punctual completion gives 100, three days late gives 94.
  if (kpi.kpiType === 'INITIATIVE') return 100 - lossPerDayLate * Math.max(0, dayjs(actual).diff(kpi.target, 'day'));
  const levels = kpi.scaleData ?? [];
  if (kpi.isTextKpi) return levels.find(level => (level.textTarget ?? level.fromPoint) === actual)?.persOfTarget ?? 0;

  const isLessBetter = levels.length > 1 && levels[0].persOfTarget > levels.at(-1)!.persOfTarget;
  // Equality comes first so that 0 against a target of 0 is 100 and not NaN. Where less is better,
  // 8 against a target of 10 gives 125, which achievementOf cuts to 120.
  const share = (value: number, target: number) =>
    value === target ? 100 : 100 * (isLessBetter ? target / value : value / target);
  const periods = reached(kpi, until);
  // Each period is capped before averaging, so 200 and 60 against a target of 100 give 90, not
  // 130.
  if (kpi.targetType === 'AVERAGE_ACHIEVEMENT' && !kpi.targetAddsUp)
    return average(periods.map(({ value }) => Math.min(best, share(Number(value), Number(kpi.target)))));
  // Only targets of periods that have an actual are added up. With 10 due per period and two
  // periods recorded, an actual of 18 is measured against 20 and gives 90.
  const due = (kpi.targetDataList ?? []).filter(({ periodId }) => periods.some(period => period.periodId === periodId));
  return share(
    Number(actual),
    kpi.targetAddsUp && due.length ? sum(due.map(({ target }) => Number(target))) : Number(kpi.target),
  );
}

/** What has no achievement yet counts neither for nor against. */
export function weighted(sheet: Sheet, kpis: StoredKpi[], month = Infinity): number | undefined {
  const counted = kpis.flatMap(kpi => {
    const achievement = achievementOf(sheet, kpi, month);
    return typeof achievement === 'number' ? [{ achievement, weight: kpi.weightage }] : [];
  });
  const whole = sum(counted.map(({ weight }) => weight));
  // Dividing by the counted weights alone spreads the rest over them: 100 at weight 30 and 50 at
  // weight 10 give 87.5, rounded to 88. A total weight of 0 gives undefined instead of a division
  // by zero.
  return whole ? Math.round(sum(counted.map(({ achievement, weight }) => achievement * weight)) / whole) : undefined;
}

export const scoreOf = (sheet: Sheet, month = Infinity) => weighted(sheet, topKpis(sheet), month);

export const colourOf = (score?: number) => (score === undefined ? undefined : goodColour(score));

import { parseDay, utcMidnight } from '@core/dates/days';
import type { Scorecard } from '@core/records/scorecard';
import type { ScaleLevel, TargetPeriod } from '../goal.records';
import { isBlank, type KpiDraft, type UnitKind } from './kpi-draft';

/** One value for each level of a scale, in its order. */
export type LevelValues = (string | null)[];

const dayLength = 24 * 60 * 60 * 1000;

export const isNumber = (text: string | number | null | undefined) => /^-?(\d+\.?\d*|\.\d+)$/.test(String(text ?? '').trim());

type Places = Pick<Scorecard, 'tdp'>;

/** With exactly the decimals of the scorecard's targets. Where it does not tell how many, a number stays as it is. */
export function fixed(value: string | number, { tdp }: Places): string {
  if (!isBlank(tdp)) return parseFloat(String(value)).toFixed(Number(tdp));
  return typeof value === 'string' ? value : String(Number(value.toFixed(10)));
}

/** Each period's part of the target. Parts that add up do so to the last decimal. */
export function splitTarget(target: string, periods: TargetPeriod[], addsUp: boolean, scorecard: Places): TargetPeriod[] {
  if (!isNumber(target)) return periods.map(period => ({ ...period, target: null }));
  if (!addsUp) return periods.map(period => ({ ...period, target: fixed(target, scorecard) }));

  // Counted in the last decimal place, where sums are exact. Where nobody tells how many there are, a part may have two.
  const tdp = scorecard.tdp ?? Math.max(2, target.split('.')[1]?.length ?? 0);
  const perOne = 10 ** tdp;
  const count = (value: number) => Math.round(Number(fixed(Math.abs(value), { tdp })) * perOne);
  const share = count(Number(target) / periods.length);
  let rest = count(Number(target));
  return periods.map((period, place) => {
    // The last period takes what rounding has left over. None takes more than there is.
    const part = place === periods.length - 1 ? rest : Math.min(share, rest);
    rest -= part;
    return { ...period, target: fixed((Math.sign(Number(target)) * part) / perOne, scorecard) };
  });
}

const isTarget = ({ persOfTarget }: ScaleLevel) => Number(persOfTarget) === 100;

const shareOf = (level: ScaleLevel, target: string, scorecard: Scorecard) =>
  fixed(isTarget(level) ? target : (level.persOfTarget * Number(target)) / 100, scorecard);

/** The levels of a scale that has just been chosen. */
export function applyTargetToScale(levels: ScaleLevel[], target: string, scorecard: Scorecard): LevelValues {
  return levels.map(level => {
    if (level.canEdit) return null;
    if (isNumber(target)) return shareOf(level, target, scorecard);
    return isTarget(level) ? null : fixed(0, scorecard);
  });
}

/** The levels while the target is typed. What was typed into a level stays. */
export function updateNumberScaleRuler({ target, scaleData, scaleCanEdit }: KpiDraft, scorecard: Scorecard): LevelValues {
  return scaleData.map(level => {
    if (isBlank(target)) return null;
    if (!isNumber(target)) return levelValue(level);
    if (level.canEdit) return scaleCanEdit[level.scaleIndex] || null;
    return shareOf(level, target, scorecard);
  });
}

/** The levels of an absolute scale have values of their own. Only one of them is the target. */
export function updateAbsoluteScaleRuler(levels: ScaleLevel[], target: string, scorecard: Scorecard): LevelValues {
  return levels.map(level => {
    if (!isTarget(level)) return levelValue(level);
    return isNumber(target) ? fixed(target, scorecard) : null;
  });
}

/** The days of the levels: a weaker one lies after the target, a better one before it. */
export function applyDateTargetToScale(levels: ScaleLevel[], target: string, scorecard: Scorecard): LevelValues {
  return dateLevels(levels, target, scorecard, (day, offset) => Math.trunc(day + offset));
}

/** The days of the levels, where a part of a day never moves one further from the target. */
export function updateDateScaleRuler(levels: ScaleLevel[], target: string, scorecard: Scorecard): LevelValues {
  return dateLevels(levels, target, scorecard, (day, offset) => day + Math.trunc(offset));
}

function dateLevels(
  levels: ScaleLevel[],
  target: string,
  scorecard: Scorecard,
  moved: (dayOfMonth: number, offset: number) => number,
): LevelValues {
  const { min = target } = dayLimits(scorecard);
  return levels.map(level => {
    if (level.canEdit) return null;
    if (isTarget(level)) return target || null;
    if (!parseDay(target)) return null;
    const date = new Date(utcMidnight(target));
    const days = (date.getTime() - utcMidnight(min)) / dayLength;
    date.setUTCDate(moved(date.getUTCDate(), (Math.round(100 - level.persOfTarget) * days) / 100));
    return withinPeriod(date.toISOString().slice(0, 10), scorecard);
  });
}

export const dayLimits = ({ startDate, endDate }: Scorecard) => ({ min: startDate?.slice(0, 10), max: endDate?.slice(0, 10) });

export function withinPeriod(day: string, scorecard: Scorecard): string {
  const { min = day, max = day } = dayLimits(scorecard);
  if (day < min) return min;
  return day > max ? max : day;
}

export const levelValue = ({ value }: ScaleLevel) => (isBlank(value) ? null : String(value));

export const withValues = (levels: ScaleLevel[], values: LevelValues): ScaleLevel[] =>
  levels.map((level, place) => ({ ...level, value: values[place] }));

/** Do the levels that are shown and filled in run one way? Numbers have to run the way of their scale, if it has one. */
export function checkIfAscOrDsc({ scaleData, target, isAbsolute }: KpiDraft, kind: Exclude<UnitKind, 'text'>): boolean {
  const levels = scaleData.filter(level => !level.hideLevel && levelValue(level));
  const values = levels.map(({ value }) => (kind === 'date' ? utcMidnight(String(value)) : Number(value)));
  const ascends = values.every((value, place) => !place || value >= values[place - 1]);
  const descends = values.every((value, place) => !place || value <= values[place - 1]);
  // The shares of a negative target run against the scale, and an absolute scale is not made of shares.
  if (kind === 'date' || Number(target) < 0 || isAbsolute) return ascends || descends;
  // A level that is typed has no share of its own.
  const following = levels.filter(level => !level.canEdit);
  const [first, last] = [following[0], following.at(-1)].map(level => Number(level?.persOfTarget ?? 0));
  return (ascends && first <= last) || (descends && first >= last);
}

/*
 * Cuts the fact table down to what a request asks for and turns it into measure cells. select
 * reads the period, finds the one to compare with and returns both as a slice; groupBy splits a
 * slice by members; cellOf works out one measure for a slice or for a group, which is a slice too.
 * Days are compared as YYYY-MM-DD text, whose order is that of the calendar.
 */
import dayjs, { type Dayjs } from 'dayjs';
import type { DateValue, DimensionFilterEntry, TimeFilter } from '../../src/app/features/analytics/data/filter.records';
import type { DataRecord, MeasureCell } from '../../src/app/features/analytics/data/section.records';
import { rounded } from '../shared/numbers';
import { isoDay } from '../shared/time';
import { need, Refusal } from '../shared/world';
import { type CubeMeasure, type Level, levelById, type Member, ratingScale, startOfMonths, startOfWeek } from './cube';
import { type Fact, factsUpTo } from './facts';

/** The facts of a period, and those of the period that it is compared with, moved onto its days. */
export interface Slice {
  now: Fact[];
  past: Fact[];
  /** The past takes the place of the target. */
  isCompared: boolean;
}

function readDay(value: DateValue | null | undefined): Dayjs | undefined {
  if (!value) return undefined;
  // Only the day part is kept, so 2026-03-10T23:30Z stays 10 March in every time zone. Eight
  // digits count as a date even when sent as a number.
  const written = /^\d{8}$|^\d{4}-\d\d-\d\d/.exec(String(value));
  const date = dayjs(written ? written[0] : value);
  need(date.isValid(), 'This is not a date');
  return date.startOf('day');
}

const monthsOf: Record<string, number> = { y: 12, h: 6, q: 3, m: 1 };

/** Where a range starts that ends on the given day. "-M12" is this month and the eleven before. */
function startOf(range: string, end: Dayjs): Dayjs {
  if (range === 'ltd') return dayjs(0);
  // The company's own name for a period.
  if (range === 'l12m') return startOf('-m12', end);
  // For an end of 2026-03-10, "-m12" gives m and 12 and goes back 11 months from 1 March, to
  // 2025-04-01. "qtd", "fytd" and "day" give q, y and d with a count of 1, so nothing is
  // subtracted.
  const [, rolling, count = '1'] = /^-([a-z])(\d+)$/.exec(range) ?? [];
  const grain = rolling ?? /^f?([a-z])(td|ay)?$/.exec(range)?.[1] ?? '';
  const earlier = Number(count) - 1;
  if (grain === 'd') return end.subtract(earlier, 'day');
  if (grain === 'w') return startOfWeek(end).subtract(earlier, 'week');
  if (!monthsOf[grain]) throw new Refusal(400, 'No such period');
  return startOfMonths(end, monthsOf[grain]).subtract(earlier * monthsOf[grain], 'month');
}

/** How far back the period lies that another is compared with. */
function distance(filter: TimeFilter, range: string, start: Dayjs, end: Dayjs): [amount: number, unit: 'day' | 'month'] {
  if (filter.compare === 'CSPP' && filter.tsd) return [start.diff(readDay(filter.tsd), 'day'), 'day'];
  if (filter.compare !== 'CYPP') return [12, 'month'];
  // Under CYPP, qtd goes back 3 months and wtd 7 days. Ranges without such a rule go back by their
  // own length: 1 to 10 March 2026 meets 19 to 28 February.
  const months = /^[yhqm]td$/.test(range) && monthsOf[range[0]];
  return months ? [months, 'month'] : [range === 'wtd' ? 7 : end.diff(start, 'day') + 1, 'day'];
}

function matcher(entries: DimensionFilterEntry[]): (fact: Fact) => boolean {
  const tests = entries.map(({ level: { id }, values, type }) => {
    const level = levelById(id);
    need(level, 'No such level');
    const keys = new Set(values);
    // The values of one entry are alternatives, while the entries must all hold. EXCLUDE turns the
    // test round, so without values it lets every fact through, and other types let none.
    return (fact: Fact) => keys.has(level.member(fact).key) !== (type === 'EXCLUDE');
  });
  return fact => tests.every(test => test(fact));
}

/** What a request's filter leaves of the table, and the period as it was understood. */
export function select(dataDay: string, filter: TimeFilter = {}, entries: DimensionFilterEntry[] = []) {
  const range = (filter.range ?? 'ytd').toLowerCase();
  const end = readDay(filter.end_date) ?? dayjs(dataDay);
  // A custom period without a start is the single end day.
  const start = range === 'custom' ? (readDay(filter.start_date) ?? end) : startOf(range, end);
  if (start.isAfter(end)) throw new Refusal(400, 'The period ends before it starts');
  const [amount, unit] = distance(filter, range, start, end);
  const [pastStart, pastEnd] = [start.subtract(amount, unit), readDay(filter.ted) ?? end.subtract(amount, unit)];

  const between = (first: string, last: string) => factsUpTo(dataDay).filter(({ day }) => day >= first && day <= last);
  const matches = matcher(entries);
  // Many facts share a day, so each day is moved once and remembered.
  const moved = new Map<string, string>();
  const move = (day: string) => moved.get(day) ?? moved.set(day, isoDay(dayjs(day).add(amount, unit))).get(day)!;
  // Past facts are copied because factsUpTo hands out its shared table. They are moved before they
  // are matched, so a filter on a month of this year also catches the facts moved into it.
  const slice: Slice = {
    now: between(isoDay(start), isoDay(end)).filter(matches),
    past: between(isoDay(pastStart), isoDay(pastEnd))
      .map(fact => ({ ...fact, day: move(fact.day) }))
      .filter(matches),
    isCompared: !!filter.compare && filter.compare !== 'none',
  };
  const timeFilter: TimeFilter = {
    range: filter.range ?? 'ytd',
    compare: filter.compare,
    start_date: isoDay(start),
    end_date: isoDay(end),
    dv: isoDay(end),
    tsd: isoDay(pastStart),
    ted: isoDay(pastEnd),
  };
  return { slice, timeFilter };
}

export interface Group extends Slice {
  /** One for each level that was grouped by. */
  members: Member[];
}

/** The parts of a slice, in the order of their members. */
export function groupBy(slice: Slice, ...by: Level[]): Group[] {
  const groups = new Map<string, Group>();
  for (const time of ['now', 'past'] as const)
    for (const fact of slice[time]) {
      const members = by.map(level => level.member(fact));
      const key = members.map(member => member.key).join();
      // Only present facts open a group, which is why 'now' runs first; past facts without a
      // present partner are dropped. Without levels all facts share the empty key and form one
      // group.
      if (time === 'now' && !groups.has(key)) groups.set(key, { members, now: [], past: [], isCompared: slice.isCompared });
      groups.get(key)?.[time].push(fact);
    }
  const rank = ({ members }: Group) => members.map(member => member.rank).join();
  return [...groups.values()].sort((a, b) => (rank(a) < rank(b) ? -1 : 1));
}

export function cellOf(measure: CubeMeasure, { now, past, isCompared }: Slice): MeasureCell {
  const actual = rounded(measure.actual(now));
  // No past facts give undefined rather than 0, which leaves the trend and a compared target
  // empty.
  const before = past.length ? rounded(measure.actual(past)) : undefined;
  const target = isCompared ? before : measure.target && rounded(measure.target(now));
  // An actual of 110 against a target of 100 gives 110, or 90 where lower is better. A target of 0
  // gives no status.
  const status = target ? rounded(100 * (measure.lowerIsBetter ? 2 - actual / target : actual / target)) : undefined;
  // The last step whose from is reached wins, so ratingScale has to rise; a status below them all
  // gets the first.
  const step = status === undefined ? undefined : (ratingScale.findLast(({ from }) => status >= from) ?? ratingScale[0]);
  // 120 after 100 is a trend of 20. A past of 0 gives none, as it cannot be divided by.
  const trend = before ? rounded((100 * (actual - before)) / before) : undefined;
  const isBetter = (trend ?? 0) >= 0 !== !!measure.lowerIsBetter;
  return {
    key: `[Measures].[${measure.name}]`,
    name: measure.name,
    value: {
      actual,
      target,
      status,
      gap: target === undefined ? undefined : rounded(actual - target),
      past: before,
      trend,
      level: step?.name,
      levelFlag: step?.color.slice(1),
      trendFlag: trend === undefined ? undefined : isBetter ? '1B7F33' : 'D01730',
    },
    metadata: { msr_id: measure.id, msr_uom: measure.uom, formatString: measure.formatString },
  };
}

/** A member as answers name it. */
export const memberRecord = (level: Level, { key, name, code }: Member) =>
  ({
    key,
    name,
    metadata: { d_id: String(level.dimensionId), d_l_id: String(level.id), d_tim_g: level.grain, mapCode: code },
  }) satisfies DataRecord;

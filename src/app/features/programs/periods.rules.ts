import { formatMoment } from '@core/dates/moments';
import type { YearMonth, YearProgress } from './program.records';

/** A month or a quarter of a year, counted from 1. */
interface Period {
  year: number;
  number: number;
}

/** What has been typed for each period, by its key. */
export type PeriodValues = Record<string, string>;

export interface Dates {
  plannedStartDate: string;
  plannedEndDate: string;
}

const perYear = { month: 12, quarter: 4 };
export type PeriodUnit = keyof typeof perYear;

/** A year typed digit by digit passes through dates that span millennia. */
const mostYears = 50;

export const monthName = (month: number, pattern = 'MMMM') => formatMoment(new Date(2000, month - 1), pattern);
export const quarterOf = (month: number) => Math.ceil(month / 3);
export const yearMonthOf = (day: string): YearMonth => ({ year: Number(day.slice(0, 4)), month: Number(day.slice(5, 7)) });
export const monthsBetween = (from: YearMonth, to: YearMonth) => (to.year - from.year) * 12 + to.month - from.month;
export const keyOf = ({ year, number }: Period) => `${year}-${number}`;

/** The periods that the two dates touch. None while a date is missing or the end lies before the start. */
export function periodsBetween({ plannedStartDate, plannedEndDate }: Dates, unit: PeriodUnit): Period[] {
  if (!plannedStartDate || !plannedEndDate) return [];
  const count = perYear[unit];
  const [first, last] = [plannedStartDate, plannedEndDate]
    .map(yearMonthOf)
    .map(({ year, month }) => year * count + (unit === 'month' ? month : quarterOf(month)) - 1);
  if (last - first > mostYears * count) return [];
  return Array.from({ length: last - first + 1 }, (_, index) => ({
    year: Math.floor((first + index) / count),
    number: ((first + index) % count) + 1,
  }));
}

/** Drops the values of periods that are gone. Dates that give no period at all are still being changed, and drop nothing. */
export function within(values: PeriodValues, periods: Period[]): PeriodValues {
  const keys = periods.map(keyOf);
  return keys.length ? Object.fromEntries(Object.entries(values).filter(([key]) => keys.includes(key))) : values;
}

export const yearsOf = (rows: { year: number }[]) => [...new Set(rows.map(({ year }) => year))];

/** The first of the wishes that is among the years, else the first year. */
export const yearAmong = (years: number[], ...wishes: (number | undefined)[]): number | undefined =>
  wishes.find(year => year !== undefined && years.includes(year)) ?? years[0];

export const monthsOf = (progress: YearProgress[], year: number | undefined) =>
  progress.flatMap(one => (one.year === year ? (one.monthlyProgresses ?? []) : [])).sort((a, b) => a.month - b.month);

export const byYear = (progress: YearProgress[] | undefined) => [...(progress ?? [])].sort((a, b) => a.year - b.year);

/** The wanted month where there is one, else the first of that year, else the first of all. */
export function monthAmong(progress: YearProgress[], wanted: { year: number; month?: number }): YearMonth | undefined {
  const year = yearAmong(yearsOf(progress), wanted.year);
  const months = monthsOf(progress, year).map(({ month }) => month);
  if (year === undefined || !months.length) return undefined;
  return { year, month: months.find(month => month === wanted.month) ?? months[0] };
}

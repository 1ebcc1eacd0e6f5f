import { dayOf } from '@core/dates/days';
import { byYear, type Dates, monthsBetween, monthsOf, yearMonthOf } from '../periods.rules';
import type { Milestone, MonthActual, YearMonth } from '../program.records';

const lastDayOfCorrections = 15;

/** A month that has begun can get its first actual at any time. Only last month's can be corrected, and only for two weeks. */
export function canEnterActual(
  { canEditActual, canUpdateActual }: Partial<Milestone>,
  month: YearMonth & { actual?: number | null },
  today: string,
): boolean {
  const monthsAgo = monthsBetween(month, yearMonthOf(today));
  if (!month.actual) return !!canEditActual && monthsAgo >= 0;
  return !!canUpdateActual && monthsAgo === 1 && Number(today.slice(8)) <= lastDayOfCorrections;
}

/** What has just been entered. How far that is from the plan, the server says. */
export const withActual = (milestone: Milestone, { year, month, actual }: MonthActual): Milestone => ({
  ...milestone,
  milestoneProgress: milestone.milestoneProgress?.map(progress => ({
    ...progress,
    monthlyProgresses: progress.monthlyProgresses?.map(shown =>
      progress.year === year && shown.month === month ? { ...shown, actual: Number(actual), variance: null } : shown,
    ),
  })),
});

export function lastActual({ milestoneProgress }: Milestone): number {
  const years = byYear(milestoneProgress);
  return years.flatMap(({ year }) => monthsOf(years, year)).findLast(({ actual }) => actual)?.actual ?? 0;
}

/** The days on which a milestone can have begun, and the one that is offered. Ahead of its plan, that is today and no other. */
export function startDays({ plannedStartDate, plannedEndDate }: Partial<Dates>, today: string) {
  const [start, end] = [plannedStartDate, plannedEndDate].map(day => dayOf(day) ?? today);
  if (today < start) return { min: today, max: end, startDate: today, isFixed: true };
  const last = today > end ? end : today;
  return { min: start, max: last, startDate: last, isFixed: false };
}

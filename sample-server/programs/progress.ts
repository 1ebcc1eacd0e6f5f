/*
 * Works out progress, status and standing from the figures kept on milestones. Programs and
 * initiatives hold no progress of their own: reached, isComplete and milestonesOf walk down
 * through partsOf until they come to milestones. Nothing here changes the records, so the results
 * follow what is kept at the moment of asking.
 */
import type { ProgramStatus, YearProgress } from '../../src/app/features/programs/program.records';
import { rounded, sum } from '../shared/numbers';
import {
  type KeptInitiative,
  type KeptMilestone,
  type KeptProgram,
  type Month,
  monthOf,
  monthsOf,
  weightOf,
  yearAndMonth,
} from './plans.state';

/**
 * The three are told apart by the fields planned and initiatives, so neither name may be added to
 * another of these types.
 */
export type AnyWork = KeptProgram | KeptInitiative | KeptMilestone;

const partsOf = (work: KeptProgram | KeptInitiative): (KeptInitiative | KeptMilestone)[] =>
  'initiatives' in work ? work.initiatives : work.milestones;

const milestonesOf = (work: AnyWork): KeptMilestone[] => ('planned' in work ? [work] : partsOf(work).flatMap(milestonesOf));

/** A milestone stays where it last was. Everything above it is the sum of its parts, by their weightage. */
export function reached(work: AnyWork, figure: 'planned' | 'actuals', month: Month): number {
  // With figures of 20 in January and 45 in February, April gives 45. Before the first figure,
  // Math.max of nothing is -Infinity, which no key matches, so the result is 0.
  if ('planned' in work) return work[figure].get(Math.max(...[...work[figure].keys()].filter(one => one <= month))) ?? 0;
  // Parts at 50 and 25 with weightages of 60 and 40 give 30 + 10 = 40.
  return rounded(sum(partsOf(work).map(part => (part.weightage * reached(part, figure, month)) / 100)));
}

export function progressOf(work: AnyWork): YearProgress[] {
  const months = monthsOf(work).map(at => {
    const planned = reached(work, 'planned', at);
    // Months in which no milestone reported stay undefined, as otherwise the carried-over figure
    // would look like a new report.
    const actual = milestonesOf(work).some(({ actuals }) => actuals.has(at)) ? reached(work, 'actuals', at) : undefined;
    return { ...yearAndMonth(at), planned, actual, variance: actual === undefined ? undefined : rounded(actual - planned) };
  });
  return [...new Set(months.map(({ year }) => year))].map(year => ({
    year,
    monthlyProgresses: months
      .filter(one => one.year === year)
      .map(({ month, planned, actual, variance }) => ({ month, planned, actual, variance })),
  }));
}

/**
 * every is true for an empty list, so the test for 100 keeps work without parts from counting as
 * complete.
 */
const isComplete = (work: AnyWork): boolean =>
  'planned' in work ? !!work.endedOn : weightOf(partsOf(work)) === 100 && partsOf(work).every(isComplete);

/** Work begins with its first milestone and ends with its last. */
export function courseOf(work: AnyWork): { status: ProgramStatus; actualStartDate?: string; actualEndDate?: string } {
  // Milestones without the day drop out, and days written as YYYY-MM-DD sort by date as plain
  // text.
  const days = (of: 'startedOn' | 'endedOn') =>
    milestonesOf(work)
      .flatMap(milestone => milestone[of] ?? [])
      .sort();
  const [actualStartDate] = days('startedOn');
  if (isComplete(work)) return { status: 'COMPLETED', actualStartDate, actualEndDate: days('endedOn').at(-1) };
  return { status: actualStartDate ? 'INPROGRESS' : 'CREATED', actualStartDate };
}

/** The weightage of the milestones, by how far they lie behind last month's plan: up to 5 points, up to 20, or more. */
export function standingOf({ milestones }: KeptInitiative, today: string) {
  const now = monthOf(today);
  // This month's plan does not count yet, while its actuals already do: 60 planned by May and 45
  // reached in June is 15 behind, a delay.
  const behind = (one: KeptMilestone) => reached(one, 'planned', now - 1) - reached(one, 'actuals', now);
  // The lower bound is left out and the upper one included, so exactly 5 is still on track and no
  // milestone falls into two bands.
  const between = (least: number, most: number) =>
    weightOf(milestones.filter(one => behind(one) > least && behind(one) <= most));
  return { onTrack: between(-Infinity, 5), delay: between(5, 20), offTrack: between(20, Infinity) };
}

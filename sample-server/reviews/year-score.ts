import dayjs from 'dayjs';
import { goals, type Sheet } from '../goals/goals.state';
import { scoreOf, sum } from '../goals/scores';
import type { SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { isPublished, reviews } from './reviews.state';
import { overallScoreOf } from './views';

/** The actuals speak until the year-end review is published. */
function resultOf(world: World, sheet: Sheet) {
  const review = reviews(world).ofSheet(sheet);
  return review?.isFinal && isPublished(review) ? overallScoreOf(review, sheet.owner) : scoreOf(sheet);
}

/** How somebody stands in a year, over all their scorecards of it. */
export function scoreOfYear(world: World, person: SamplePerson, year: number): number | undefined {
  const scores = goals(world)
    .sheetsOf(person)
    .filter(({ program }) => dayjs(program.startDate).year() === year)
    .flatMap(sheet => resultOf(world, sheet) ?? []);
  return scores.length ? Math.round(sum(scores) / scores.length) : undefined;
}

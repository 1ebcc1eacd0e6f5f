import { sameName } from '../../src/app/core/career/career.rules';
import {
  degrees,
  type NominationPosition,
  type Nominee,
  type NomineeDetails,
  type TalentYear,
} from '../../src/app/features/team/succession/succession.operations';
import { careerOf, roleTitle } from '../shared/career/career.state';
import { resultsOf } from '../feedback/results';
import { scoreOfYear } from '../reviews/year-score';
import { card, type SamplePerson } from '../shared/people';
import { scoreOf } from '../profile/profile.routes';
import { thisYear } from '../shared/programs';
import type { World } from '../shared/world';
import type { Position } from './succession.state';

/** What HR has judged is kept nowhere else in this server, so it follows from a number. */
const judged = (number: number) => Math.floor(number) % degrees.length;

const performanceOf = (score: number) => (score >= 85 ? 2 : score >= 70 ? 1 : 0);

export const yearsOf = (world: World, person: SamplePerson): TalentYear[] =>
  [0, 1, 2].flatMap(back => {
    const year = thisYear(world) - back;
    const performanceScore = back ? scoreOfYear(world, person, year) : scoreOf(world, person);
    if (performanceScore === undefined) return [];
    const potential = judged(person.id + back / 2);
    const gridPosition = 3 * (2 - potential) + performanceOf(performanceScore) + 1;
    return { year, gridPosition, matrixName: `Talent review ${year}`, potentialRating: degrees[potential], performanceScore };
  });

export const positionOf = ({ id, holder, isOpen }: Position): NominationPosition => ({
  id,
  positionTitle: holder.designation,
  designationName: holder.designation,
  nominationStatus: isOpen ? 'Open' : 'Closed',
  empDisplayName: holder.displayName,
  employee: card(holder),
});

export function nomineeOf(world: World, { holder }: Position, person: SamplePerson): Nominee {
  const career = careerOf(world, person);
  const fit = roleTitle(holder.designation, career).score ?? 0;
  return {
    id: person.id,
    empDisplayName: person.displayName,
    imageUrl: card(person).imageUrl,
    aspirationRole: career.aspirationRoleTitles.some(({ title }) => sameName(title, holder.designation)),
    isUnderPip: yearsOf(world, person)[0].gridPosition === 7,
    // Half by the skills that the position asks for, half by how they do today.
    score: Math.round((100 * fit + Math.min(100, scoreOf(world, person))) / 2),
  };
}

export const detailsOf = (world: World, person: SamplePerson, position?: Position): NomineeDetails => ({
  details: {
    flightRisk: degrees[judged(person.id / 2)],
    mobility: degrees[judged(person.id / 3)],
    ...position?.nominations.get(person),
  },
  isNominated: !!position?.nominations.has(person),
  potentialPerformanceScoreInfo: yearsOf(world, person),
  competencyScorecardView: resultsOf(world, person).map(({ competencyChartDataList }) => ({ competencyChartDataList })),
});

import dayjs from 'dayjs';
import type { PointsEntry } from '../../src/app/core/records/coach-in';
import { card, type SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { peopleOf, talksOf, talkThreads } from './coaching.state';

/** By the share of the team that was coached. */
const bonuses = [
  { from: 1, category: 'COACHIN_SUBORDINATE_GE_100%', points: 100 },
  { from: 0.7, category: 'COACHIN_SUBORDINATE_GE_70%', points: 70 },
  { from: 0.5, category: 'COACHIN_SUBORDINATE_GE_50%', points: 50 },
  { from: 0, category: 'COACHIN_SUBORDINATE_LE_70%', points: 20 },
];

/** Ten for each talk. Whoever has coached their team in a month gets a bonus when that is over. Newest first. */
export function points(world: World, user: SamplePerson): PointsEntry[] {
  const talks = talksOf(world, user)
    .map(({ id, createdOn }) => ({ at: dayjs(createdOn), people: peopleOf(talkThreads(world).behind(user, id)) }))
    .filter(({ people }) => people.includes(user));
  const entries = talks.map(({ at, people: [coach, coached] }): PointsEntry => ({
    category: coach === user ? 'COACHIN_CONDUCTED' : 'COACHIN_RECIEVED',
    theDate: at.toISOString(),
    points: 10,
    subEmployee: card(coach === user ? coached : coach),
  }));

  const team = world.teamOf(user);
  const given = talks.filter(({ at, people }) => people[0] === user && at.isBefore(world.now(), 'month'));
  for (const month of new Set(given.map(({ at }) => at.format('YYYY-MM')))) {
    const coached = team.filter(member => given.some(({ at, people }) => at.isSame(month, 'month') && people.includes(member)));
    if (!coached.length) continue;
    const { category, points } = bonuses.find(({ from }) => coached.length / team.length >= from)!;
    entries.push({ category, points, theDate: dayjs(month).endOf('month').hour(12).toISOString() });
  }
  return entries.sort((a, b) => b.theDate.localeCompare(a.theDate));
}

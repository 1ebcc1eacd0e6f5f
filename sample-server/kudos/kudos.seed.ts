/*
 * Fills the world with a few kudos by sending each entry of `given` through `give`, at a moment in
 * the past. The usual checks therefore apply: a giver needs the right to give, and the words must
 * fit the limit.
 */
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { badgesFor, give } from './giving';

const given: [from: string, to: string[], badge: string, ago: number, words: string][] = [
  ['Maren Oduya', ['Jonas Felber'], 'BRIGHT_IDEA', 5 * hour, 'Your new first screen halved the calls to support. Thank you!'],
  ['Rafael Costa', ['Maren Oduya'], 'GREAT_LEADER', 26 * hour, 'You kept all of us calm in the week of the launch.'],
  ['Priya Raman', ['Lena Okafor'], 'PROBLEM_SOLVER', 3 * day, 'One chart in place of our eleven. Everybody got it.'],
  [
    'Astrid Nakamura',
    ['Helena Brandt', 'Wei Zhang'],
    'TEAM_PLAYER',
    6 * day,
    'Twelve new colleagues, and each had a good first day.',
  ],
  ['Zanele Dube', ['Ines Moreau', 'Daniel Kim'], 'EXTRA_MILE', 8 * day, 'Three pitches in three cities in two days.'],
];

export function seedKudos(world: World) {
  given.forEach(([from, to, badge, ago, content], place) => {
    // The number of recipients decides the type, and the badge code must exist for that type.
    // TEAM_PLAYER for two people becomes id 50; BRIGHT_IDEA for two would find no badge and fail.
    const type = to.length > 1 ? 'TEAM' : 'INDIVIDUAL';
    world.earlier(ago, () =>
      give(world, world.who(from), {
        type,
        badgeId: badgesFor(type).find(({ code }) => code === badge)!.id,
        bannerId: (place % 4) + 1,
        content,
        reason: '',
        employeeIds: to.map(name => world.who(name).id),
        userGroupIds: [],
        competencyId: null,
        competencyTitle: '',
        audienceIds: world.people.map(({ id }) => id),
      }),
    );
  });
}

import { standIns } from '../specimens/stand-ins';
import { day, hour } from '../time';
import type { World } from '../world';
import { answer, invite, newTalk, report } from './coaching.state';

const subjects = ['How the quarter went', 'Speaking up in meetings', 'The next step', 'Saying no kindly'];

export function seedCoaching(world: World) {
  const { employee, manager, hr } = world.signIns;

  // A year of talks between the manager and the team: enough to look back on.
  for (let number = 0; number < 18; number++) {
    const data = { title: subjects[number % subjects.length], nextAction: 'Try it once before we meet again.' };
    const talk = { by: manager, with: [world.teamOf(manager)[number % 2]], data };
    world.earlier((60 + 14 * number) * day, () => report(world, newTalk(world, talk)));
  }

  for (const [person, name] of [
    [employee, 'Aiko Morita'],
    [manager, 'Mateo Ruiz'],
    [hr, 'Wei Zhang'],
  ] as const) {
    const colleague = world.who(name);
    const data = {
      title: 'Planning a quarter',
      description: 'What matters most, and what can wait.',
      location: 'Pier Street 4',
    };
    world.earlier(30 * hour, () => invite(world, newTalk(world, { by: colleague, asksForIt: true, with: [person], data })));

    const own = newTalk(world, { by: person, with: [colleague], data: { title: 'Giving feedback that helps' } });
    world.earlier(day, () => invite(world, own));
    world.earlier(6 * hour, () => answer(world, colleague, own, { group: 'accepted', reason: null }));
  }

  standIns(world, ['COACHIN_NOTIFICATION', 'CALL_LOGS_NOTIFICATION', 'MEETING_LOGS_NOTIFICATION']);
}

import dayjs from 'dayjs';
import { day, dayIn, hour } from '../shared/time';
import type { World } from '../shared/world';
import { answer, invite, newTalk, report } from './coaching.state';
import { logCall, logMeeting } from './logs';

const subjects = [
  { title: 'How the quarter went', description: 'What we set out to do, and what came of it.' },
  { title: 'Speaking up in meetings', description: 'Good ideas come too late when they come afterwards.' },
  { title: 'The next step', description: 'Where the next two years could lead.' },
  { title: 'Saying no kindly', description: 'Three projects at once are one too many.' },
];

export function seedCoaching(world: World) {
  seedPastTalks(world);
  seedInvitations(world);
  seedLogs(world);
}

function seedPastTalks(world: World) {
  const { employee, manager, hr } = world.signIns;

  // In some months the manager got round to the whole team, in others hardly.
  [9, 2, 7, 5].forEach((count, monthsAgo) => {
    const month = dayjs(world.now()).subtract(monthsAgo + 2, 'month');
    world
      .teamOf(manager)
      .slice(0, count)
      .forEach((member, index) => {
        const data = { ...subjects[(index + monthsAgo) % subjects.length], nextAction: 'Try it once before we meet again.' };
        const ago = world.now() - +month.date(3 + 2 * index);
        world.earlier(ago, () => report(world, newTalk(world, { by: manager, with: [member], data })));
      });
  });
  world.teamOf(hr).forEach((member, index) => {
    const talk = { by: hr, with: [member], data: subjects[index % subjects.length] };
    world.earlier((40 + 20 * index) * day, () => report(world, newTalk(world, talk)));
  });

  const data = {
    title: 'Showing work early',
    description: 'Drafts get better feedback than finished screens.',
    objective: 'Show a sketch to two colleagues every week.',
    challenges: 'It feels unfinished, and so it stays in the drawer.',
    nextAction: 'Bring the new sign-up flow to Thursday’s critique.',
    location: 'Café Anker',
  };
  world.earlier(2 * day, () => report(world, newTalk(world, { by: manager, with: [employee], copies: [hr], data })));
}

function seedInvitations(world: World) {
  const { employee, manager, hr } = world.signIns;
  const inDays = (days: number) => {
    const start = dayjs(world.now()).add(days, 'day').startOf('day').hour(10);
    const [startTime, endTime] = [start, start.add(1, 'hour')].map(time => time.toISOString());
    return { coachinDate: startTime, startTime, endTime };
  };

  for (const [person, name] of [
    [employee, 'Aiko Morita'],
    [manager, 'Mateo Ruiz'],
    [hr, 'Wei Zhang'],
  ] as const) {
    const colleague = world.who(name);
    const location = 'Pier Street 4';
    const asked = { title: 'Planning a quarter', description: 'What matters most, and what can wait.', location };
    world.earlier(30 * hour, () =>
      invite(world, newTalk(world, { by: colleague, asksForIt: true, with: [person], times: inDays(3), data: asked })),
    );

    const data = { title: 'Giving feedback that helps', description: 'We practise with two real cases.', location };
    const own = newTalk(world, { by: person, with: [colleague], times: inDays(5), data });
    world.earlier(day, () => invite(world, own));
    world.earlier(6 * hour, () => answer(world, colleague, own, { group: 'accepted', reason: null }));
  }
}

function seedLogs(world: World) {
  const { employee, hr } = world.signIns;
  world.earlier(26 * hour, () =>
    logMeeting(world, employee, {
      clientName: 'Northwind Logistics',
      contactNumber: '+49 40 555 0142',
      purposeOfMeeting: 'Demo',
      metOn: dayIn(world),
      metAt: '10:30',
      location: 'Conference Centre',
      logDescription: 'We watched four dispatchers plan a week. Three of them missed the filter: it needs a better place.',
    }),
  );
  world.earlier(3 * day, () =>
    logCall(world, employee, {
      contactName: 'Eva Lund, Lindgren & Sons',
      contactNumber: '+46 8 555 0123',
      purposeOfCall: 'Support',
      calledOn: dayIn(world),
      product: 'Vale',
      logDescription: 'She will try the new reports with her team.',
    }),
  );
  world.earlier(2 * day, () =>
    logCall(world, hr, {
      contactName: 'Tom Hale, Leeds Business School',
      contactNumber: '+44 20 7946 0958',
      purposeOfCall: 'First contact',
      calledOn: dayIn(world),
      logDescription: 'They would send us two interns in spring.',
    }),
  );
}

/*
 * Fills the world with missions in different states: running, private, completed and deleted. It
 * uses the same steps as the routes do, so the applications, invitations and stages come about in
 * the usual way. `start` publishes a mission at a moment in the past, and `world.earlier` places
 * later events between that moment and now. An event must therefore lie fewer days back than the
 * `ago` of its mission. The missions are made from the oldest to the newest.
 */
import type { MissionPayload } from '../../src/app/features/missions/mission.records';
import { day, dayIn, hour } from '../shared/time';
import type { World } from '../shared/world';
import { type Mission } from './missions.state';
import { seedPaperless } from './paperless.seed';
import { addMembers, apply, decline, deleteMission, invite, publish, removeMember, update } from './team';
import { createStages, createTask, updateStage, updateTask } from './work';

/**
 * Whatever a plan takes from `MissionPayload` replaces the defaults in `start`. People are given
 * by name and looked up there.
 */
interface Plan extends Partial<MissionPayload> {
  name: string;
  description: string;
  /**
   * The order matters: the first owner founds a private mission and creates the first stage.
   */
  owners: string[];
  added?: string[];
  invited?: string[];
  /** Days since it was published, and how many it lasts. */
  ago: number;
  /**
   * Counted from the day of publishing, not from today: 30 days ago and lasting 120 leaves 90
   * days.
   */
  lasts: number;
  picture?: string;
  /** Name and description of the stage that its first owner has begun with. */
  firstStage?: [string, string];
}

/** HR opens the public ones for their owners; a private one is its first owner's own. */
function start(world: World, { owners, added = [], invited = [], ago, lasts, picture, firstStage, ...own }: Plan): Mission {
  const ids = (names: string[]) => names.map(name => world.who(name).id);
  // A plan without a `missionType` becomes public below, so it is HR's here too.
  const founder = own.missionType === 'PRIVATE' ? world.who(owners[0]) : world.signIns.hr;
  // The dates are worked out before `world.earlier` begins, so they count from today. For `ago` 30
  // and `lasts` 120, the start is 30 days back, the end 90 days ahead and the last day to apply 76
  // days ahead, two weeks before the end.
  const payload: MissionPayload = {
    startDate: dayIn(world, -ago),
    endDate: dayIn(world, lasts - ago),
    applicationDueDate: dayIn(world, lasts - ago - 14),
    employeesToBeOwners: ids(owners),
    employeesToBeAdded: ids(added),
    employeesToBeInvited: ids(invited),
    members: [],
    image: '',
    imageExtension: '',
    qualificationCriteria: [],
    rewards: [],
    missionType: 'PUBLIC',
    ...own,
  };
  return world.earlier(ago * day, () => {
    // Without a picture, `publish` gets no address at all.
    const mission = publish(world, founder, payload, picture && `/epms/noAuth/hub/pictures/${picture}.svg`);
    if (firstStage) {
      const [name, description] = firstStage;
      // The mission supplies the fields that a stage shares with it; name, description and end are
      // then replaced.
      createStages(world, mission, mission.owners[0], [{ ...mission, name, description, endDate: dayIn(world, 30) }]);
    }
    return mission;
  });
}

export function seedMissions(world: World) {
  const { employee, manager, hr } = world.signIns;
  const people = (...names: string[]) => names.map(name => world.who(name));
  seedPast(world);

  const paperless = start(world, {
    name: 'Paperless office',
    description: 'Every form that we still print becomes one that we fill in on a screen.',
    owners: ['Maren Oduya', 'Bruno Keller', 'Helena Brandt', 'Elif Demir', 'Camille Perrin'],
    added: ['Jonas Felber', 'Priya Raman', 'Kofi Mensah', 'Chanya Suk'],
    invited: ['Daniel Kim', 'Ines Moreau', 'Noah Bennett', 'Omar Khalil'],
    qualificationCriteria: [{ key: 'Process design', operator: '>=', value: '2' }],
    rewards: [{ name: 'Bonus points', min: '100', max: '400' }],
    ago: 30,
    lasts: 120,
    picture: 'office-0',
  });
  seedPaperless(world, paperless);
  // The four apply 40, 31, 22 and 13 hours ago, each nine hours after the one before. Omar Khalil
  // has an invitation as well.
  for (const [index, person] of people('Omar Khalil', 'Aiko Morita', 'Paul Weaver', 'Mateo Ruiz').entries())
    world.earlier((40 - 9 * index) * hour, () => apply(world, paperless, person));

  const green = start(world, {
    name: 'Green server room',
    description: 'A third less power for the same work, without buying a single machine.',
    owners: ['Arjun Mehta', 'Noah Bennett'],
    qualificationCriteria: [{ key: 'Operations', operator: '>=', value: '4' }],
    ago: 21,
    lasts: 90,
    picture: 'hills-1',
    firstStage: ['Measure every rack', 'We want to know where the power goes.'],
  });
  // The application is kept because the refusal five days later needs it.
  const application = world.earlier(9 * day, () => apply(world, green, employee));
  world.earlier(4 * day, () => decline(world, application, green.owners[0], 'We have the designers that we need. Thank you!'));

  start(world, {
    name: 'Spring release party',
    description: 'A surprise for everybody who built the release. Not a word outside this circle.',
    owners: ['Maren Oduya'],
    added: ['Sanna Virtanen', 'Grace Lindqvist'],
    missionType: 'PRIVATE',
    ago: 12,
    lasts: 45,
  });

  const mentors = start(world, {
    name: 'Mentors for newcomers',
    description: 'Nobody spends their first hundred days without somebody to ask.',
    owners: ['Wei Zhang', 'Helena Brandt'],
    rewards: [{ name: 'Days for learning', min: '1', max: '3' }],
    ago: 9,
    lasts: 180,
    picture: 'team-2',
    firstStage: ['Find the first mentors', 'Two from each department.'],
  });
  // The mission is nine days old by now, so these three join a team that is already at work.
  world.earlier(3 * day, () => addMembers(world, mentors, people('Tomasz Wilk', 'Fatima Zahra', 'Siti Rahayu')));

  start(world, {
    name: 'Faster first answers',
    description: 'Every customer hears from a person within two hours.',
    owners: ['Fatima Zahra'],
    added: ['Marko Jović'],
    ago: 5,
    lasts: 60,
    picture: 'board-1',
    firstStage: ['See where we lose time', 'Follow a hundred questions from the first word to the answer.'],
  });

  const harbour = start(world, {
    name: 'Clean harbour day',
    description: 'One Saturday, two boats and as much rubbish as we can carry out of the basin.',
    owners: ['Ingrid Solheim', 'Astrid Nakamura'],
    qualificationCriteria: [{ key: 'Swimming', operator: '>=', value: '3' }],
    rewards: [{ name: 'Bonus points', min: '50', max: '150' }],
    ago: 1,
    lasts: 40,
    picture: 'harbour-0',
    firstStage: ['Borrow the boats', 'The rowing club has two that would do.'],
  });
  // HR has only opened it for its owners, and is asked to come along like the others.
  removeMember(world, harbour, hr);
  // The mission was published a day ago, so five hours ago falls within its life.
  world.earlier(5 * hour, () => invite(world, harbour, harbour.owners[0], [employee, manager, hr]));
}

/** One that was brought to its end, and one that was given up. */
function seedPast(world: World) {
  const { employee, manager } = world.signIns;
  // Without `as const` the type would widen to string and no longer fit a plan.
  const team = { owners: ['Maren Oduya'], added: ['Jonas Felber', 'Helena Brandt'], missionType: 'PRIVATE' as const };
  const firstDay = start(world, {
    name: 'A better first day',
    description: 'A desk, a laptop and a lunch are waiting when somebody new arrives.',
    ...team,
    ago: 200,
    lasts: 60,
    picture: 'team-0',
  });
  // The mission ran from 200 to 140 days ago, so 160 days ago lies within it, on day 40 of 60.
  world.earlier(160 * day, () => {
    // The stage takes its end from the mission, and the tasks below take theirs from the stage.
    const [stage] = createStages(world, firstDay, manager, [{ ...firstDay, name: 'Welcome kit' }]);
    for (const title of ['Write the first-day guide', 'Order the welcome boxes', 'Film a tour of the house']) {
      const fields = {
        title,
        description: 'Ready before the next newcomers arrive.',
        owners: [employee.id],
        dueDate: stage.endDate,
      };
      const task = createTask(world, stage, manager, { ...fields, attachments: [] });
      // The manager creates the task and the employee, who owns it, completes it. `fields` is sent
      // again, so only the status differs.
      updateTask(world, task, employee, { ...fields, status: 'COMPLETED' });
    }
    // The work is closed from the inside out: first the tasks, then the stage, and the mission
    // last.
    updateStage(world, stage, manager, { ...stage, status: 'COMPLETED' });
    update(world, firstDay, { ...firstDay, status: 'COMPLETED' });
  });
  // Only the start lies 120 days back. The deletion is outside `world.earlier` and happens at the
  // time of seeding.
  deleteMission(
    world,
    start(world, { name: 'Bees on the roof', description: 'Two hives, and our own honey.', ...team, ago: 120, lasts: 90 }),
  );
}

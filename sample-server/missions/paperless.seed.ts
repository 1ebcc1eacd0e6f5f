/*
 * Gives one mission a past by calling the functions that also serve requests, so their checks hold
 * for the seed and their feed entries come with it. Nearly every step runs inside world.earlier,
 * which is told how long ago it took place and hands back the result of the step. Later steps need
 * earlier ones: tasks need their stage, a rating needs a completed task, and an answer needs the
 * id of its question.
 */
import { files } from '../shared/files';
import { pdf } from '../shared/pdf';
import { day, dayIn, hour } from '../shared/time';
import type { World } from '../shared/world';
import { postAnnouncement, postKudos, postRisk } from './feed';
import { type Mission } from './missions.state';
import { createStages, createTask, deleteStage, deleteTask, rateTask, say, updateStage, updateTask } from './work';

/**
 * Gives a generated PDF the shape of an upload, so it can go wherever a sent document goes.
 */
const documentOf = (docName: string, ...lines: string[]) => ({
  docName,
  docType: 'pdf',
  document: pdf(lines).toString('base64'),
});

/** A month of work in one mission: every kind of thing has happened in it. */
export function seedPaperless(world: World, mission: Mission) {
  seedWork(world, mission);
  seedPosts(world, mission);
  seedTalk(world, mission);
}

/**
 * The mission has to be in progress, and its dates have to reach from 28 days back to 85 days
 * ahead, or createStages refuses the plan.
 */
function seedWork(world: World, mission: Mission) {
  const { manager } = world.signIns;
  const stage = (name: string, description: string, from: number, to: number) => ({
    name,
    description,
    startDate: dayIn(world, from),
    endDate: dayIn(world, to),
  });
  // The dates are worked out here, outside world.earlier, so the offsets count from the day of
  // seeding and not from the day the stages were made.
  const planned = [
    stage('Count the paper', 'Find every form that is still printed, and who needs it.', -28, -10),
    stage('Buy scanners', 'One for each floor.', -10, 10),
    stage('Rebuild the forms', 'The ten most used forms go on screen first.', -10, 40),
    stage('Switch off the printers', 'All but the one at reception.', 40, 85),
  ];
  // One day before the first stage starts. The fourth stage gets no name, as nothing below touches
  // it.
  const [count, scanners, forms] = world.earlier(29 * day, () => createStages(world, mission, manager, planned));
  // No task hangs on this stage yet, so none disappears with it.
  world.earlier(15 * day, () => deleteStage(world, scanners, manager));

  // The number at the end is the age in days. The owners have to be in the team of the mission, or
  // createTask refuses them.
  const tasks = [
    [count, 'List the forms of each department', 'Name, owner and copies a month.', 'Chanya Suk', 27],
    [count, 'Ask ten people what they print', 'Short talks at their desks will do.', 'Jonas Felber', 26],
    [forms, 'Move the leave request', 'With the approval by the manager.', 'Kofi Mensah', 9],
    [forms, 'Design the expense form', 'It has to work with one hand, in a taxi.', 'Jonas Felber', 8],
    [forms, 'Agree on signatures with Legal', 'Which forms need more than a tap?', 'Priya Raman', 6],
    [forms, 'Move the parking permit', 'Nobody has asked for one in a year.', 'Bruno Keller', 6],
  ] as const;
  // The two gaps skip the expense form and the signatures, which stay in progress.
  const [list, ask, leave, , , parking] = tasks.map(([stage, title, description, owner, ago]) => {
    const attachments = owner === 'Jonas Felber' ? [documentOf('Brief.pdf', title, description)] : [];
    // The last day of the stage is the latest due date that createTask accepts.
    const sent = { title, description, owners: [world.who(owner).id], dueDate: stage.endDate, attachments };
    return world.earlier(ago * day, () => createTask(world, stage, manager, sent));
  });
  // The owner completes the task, not the manager. A change carries ids where a task carries
  // people, so the owners are turned back into ids; the other fields go along unchanged.
  for (const [task, ago] of [
    [list, 14],
    [ask, 12],
    [leave, 1],
  ] as const)
    world.earlier(ago * day, () =>
      updateTask(world, task, task.owners[0], { ...task, owners: [task.owners[0].id], status: 'COMPLETED' }),
    );
  // Has to follow the loop: only a completed task can be rated, and only by its creator, who is
  // the manager here.
  rateTask(ask, manager, 5);
  // Neither updateTask nor rateTask writes these two fields, so they are set directly.
  Object.assign(ask, { remarks: 'It became fourteen talks.', feedback: 'The quotes have convinced the board.' });
  // updateStage does not ask whether the tasks are done. The ages keep the story in order: the
  // tasks were completed 14 and 12 days ago, the stage 10 days ago.
  world.earlier(10 * day, () => updateStage(world, count, manager, { ...count, status: 'COMPLETED' }));
  world.earlier(3 * day, () => deleteTask(world, parking, manager));
}

function seedPosts(world: World, mission: Mission) {
  const { employee, manager } = world.signIns;
  // Kept before the post, which needs its address.
  const findings = files(world).keep(documentOf('Findings.pdf', 'What we print', '43 forms, 9,000 sheets a month'));
  world.earlier(2 * day, () =>
    postAnnouncement(world, mission, manager, {
      title: '43 forms, 9,000 sheets a month',
      contentData: {
        text: '<p>The count is done. Ten forms make up most of it, so we start with those.</p>',
        imageURL: [findings.url],
      },
    }),
  );
  world.earlier(20 * hour, () =>
    postRisk(world, mission, world.who('Priya Raman'), {
      description: 'Legal may insist on ink for contracts',
      mitigationPlan: 'Ask them now, and leave contracts for last.',
      generalComments: '',
      probability: 'MEDIUM',
      impact: 'HIGH',
    }),
  );
  // The kudos carries its own id and its sender, where the two posts above name their author as an
  // argument.
  world.earlier(3 * hour, () =>
    postKudos(world, mission, {
      id: world.newId(),
      from: manager,
      to: [world.who('Kofi Mensah'), employee],
      badge: { code: 'TEAM_PLAYER', description: 'Team player' },
      banner: { code: 'KUDOS_BANNER2' },
      content: 'The first form is live, and nobody has asked for the old one.',
      reason: 'the new leave request',
    }),
  );
}

/**
 * Oldest first, since the place in the list sets the age: the first line is 24 days old, each next
 * one two days younger, and the eleventh 4 days. A thirteenth would get age 0 and so be younger
 * than the question that seedTalk adds after it.
 */
const talk = [
  ['Maren Oduya', 'Welcome, everybody. This is the place for questions, finds and complaints.'],
  ['Bruno Keller', 'We ordered 108,000 sheets last year. I had to check that twice.'],
  ['Chanya Suk', 'Delivery notes are a third of it. The drivers want something to sign.'],
  ['Jonas Felber', 'They could sign on the phone. I will ride along on Thursday and watch.'],
  ['Camille Perrin', 'Payslips are on screen already, but half of us print them anyway.'],
  ['Elif Demir', 'The auditors are fine with scans, as long as nobody can change them.'],
  ['Priya Raman', 'Shall we rank the forms by copies or by how much they annoy people?'],
  ['Maren Oduya', 'By copies. I suspect it comes to the same.'],
  ['Kofi Mensah', 'The leave request runs on my machine. Who wants to break it?'],
  ['Helena Brandt', 'Gladly. Try a leave that spans New Year.'],
  ['Kofi Mensah', 'That broke it. Mended, and live since this morning.'],
];

function seedTalk(world: World, mission: Mission) {
  const { employee, manager } = world.signIns;
  for (const [index, [name, comments]] of talk.entries())
    world.earlier((24 - 2 * index) * day, () => say(world, mission, world.who(name), { comments }));
  // The answer below needs the id of this message. No tagged users are sent, so the name in the
  // text causes no mail.
  const question = world.earlier(6 * hour, () =>
    say(world, mission, manager, { comments: '<a>Jonas Felber</a> how far is the expense form?' }),
  );
  world.earlier(2 * hour, () =>
    say(world, mission, employee, {
      comments: 'Three screens instead of three pages. Here is the sketch.',
      parentCommentId: question.id,
      attachments: [{ docId: 0, ...documentOf('Expense form.pdf', 'Photo, amount, send') }],
    }),
  );
}

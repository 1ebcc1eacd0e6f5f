import type { CheckInFormField } from '../../src/app/features/check-ins/check-in.records';
import { pdf } from '../shared/pdf';
import type { SamplePerson } from '../shared/people';
import { period } from '../shared/programs';
import { supervisorOf } from '../shared/rights';
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { ask, type CheckIn, isByOwner, openDraft, publish, sendBack, submit } from './check-ins.state';
import { plans } from './plans';
import { checkedRatings, keep } from './writing';

/** Answers by the id of their question. */
const stories: { answers: Record<number, string>; rating: number; comment?: string; reply: string }[] = [
  {
    answers: { 1: 'The pilot customers liked the new start page.', 2: 'About right', 3: 'Clearer priorities', 4: 'On track' },
    rating: 4,
    comment: 'Could we go through next quarter together?',
    reply: 'Good to hear. Let us plan the quarter on Thursday.',
  },
  {
    answers: {
      1: 'We closed the oldest open questions from support.',
      2: 'Too much',
      21: 'The clean-up of the old reports.',
      3: 'Time, without meetings,Training',
      4: 'Behind',
      41: 'Other teams',
    },
    rating: 3,
    comment: 'I am waiting for two decisions from Operations.',
    reply: 'Leave the reports for now. I will talk to Operations.',
  },
  {
    answers: { 1: 'The workshop with Sales gave us three good ideas.', 2: 'Room for more', 4: 'Ahead' },
    rating: 5,
    reply: 'Well done. Would you show the ideas to the whole team?',
  },
];

const office = 'Harbour & Vale, head office|53.5436|9.9666';
const reasons = [
  'Time not sufficient',
  'It was more of an update than feedback',
  'My point of view was not heard',
  'The manager was not interested',
  'The Manager was distracted',
];
const rated = (feedbackStarRating: number, reason?: string, Other = '') => ({
  feedbackStarRating,
  feedbackResponse: JSON.stringify([...reasons.map(one => ({ [one]: one === reason ? 'yes' : 'no' })), { Other }]),
});
const useful = rated(3);
const tooShort = rated(1, reasons[0], 'We were interrupted twice.');

/** Writes and sends a check-in, and gives what its reviewer might answer. */
function send(world: World, checkIn: CheckIn, number: number): string {
  const { answers, rating, comment, reply } = stories[number % stories.length];
  const followUpsOf = ({ menu }: CheckInFormField) => (menu ?? []).flatMap(({ childField }) => childField ?? []);
  const questions = checkIn.plan.fields.flatMap(field => [field, ...followUpsOf(field)]);
  const checkInDetailsDataList = questions.flatMap(({ id, title }) => {
    const text = answers[Number(id)];
    return text ? { formId: id, title, empValue: text, supValue: text } : [];
  });
  const notes = { docName: 'Notes.pdf', docType: 'pdf', document: pdf(['Notes', answers[1]]).toString('base64') };
  const checkInAttachments = number % stories.length === 1 ? [notes] : [];
  const userComment = isByOwner(checkIn) ? comment : reply;
  const usefulness = number % 6 === 1 ? tooShort : useful;
  keep(world, checkIn, { checkInDetailsDataList, checkInAttachments, location: office, userComment, ...usefulness }, rating);
  submit(world, checkIn);
  return reply;
}

export function seedCheckIns(world: World) {
  const { employee, manager, hr } = world.signIns;
  const weekly = (person: SamplePerson, week = period(world, 'week')) => ask(world, person, plans.weekly, week);

  // Enough to look back on for more than a page.
  for (const [person, count] of [
    [employee, 23],
    [manager, 3],
    [hr, 3],
  ] as const)
    for (let number = count; number > 0; number--)
      world.earlier((15 * number - 2) * day, () => {
        const checkIn = openDraft(world, person);
        publish(world, checkIn, send(world, checkIn, number));
      });

  for (const person of [employee, manager, hr]) {
    const published = world.earlier(15 * day, () => weekly(person));
    const reply = world.earlier(12 * day, () => send(world, published, 1));
    world.earlier(11 * day, () => publish(world, published, reply));

    const returned = world.earlier(8 * day, () => weekly(person));
    world.earlier(5 * day, () => send(world, returned, 2));
    world.earlier(4 * day, () => sendBack(world, returned, 'Which three ideas? Please add a line about each.'));

    world.earlier(3 * hour, () => weekly(person));

    const open = openDraft(world, person);
    world.earlier(6 * day, () => send(world, open, 0));
    world.earlier(5 * day, () => sendBack(world, open, 'Please say which priorities are unclear to you.'));

    world.earlier(2 * day, () => send(world, openDraft(world, person, supervisorOf(world, person)), 2));
  }
  world.earlier(9 * day, () => ask(world, world.who('Priya Raman'), plans.once, period(world, 'year')));
  world.earlier(9 * day, () => ask(world, hr, plans.once, period(world, 'year')));

  // What a team sends on both sides of midnight is still about one week.
  const lastWeek = period(world, 'week', 1);
  for (const lead of [manager, hr]) {
    const [first, second, third, fourth] = world.teamOf(lead).filter(member => member !== employee);
    [first, second, third].forEach((member, number) =>
      world.earlier((30 - number) * hour, () => send(world, weekly(member, lastWeek), number)),
    );
    world.earlier(28 * hour, () => send(world, openDraft(world, fourth), 1));

    const disputed = openDraft(world, second, lead);
    world.earlier(4 * day, () => send(world, disputed, 1));
    Object.assign(disputed, checkedRatings(disputed, 4, useful));
    world.earlier(3 * day, () => sendBack(world, disputed, 'I am not behind: the decisions came on Monday.'));
  }
}

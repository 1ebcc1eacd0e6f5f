import type { CoachIn, CoachInToPost, InviteeGroup } from '../../src/app/core/records/coach-in';
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import { type Hub, hub, seedHub } from '../hub/hub.state';
import { behindThreads } from '../hub/people.state';
import { card, type SamplePerson } from '../people';
import { Refusal, state, type World } from '../world';

interface Answer {
  group: InviteeGroup;
  reason: string | null;
}

/** A coaching talk that people are asked to come to, or that took place. */
interface Talk {
  id: number;
  by: SamplePerson;
  /** Asks to be coached instead of coaching. */
  asksForIt: boolean;
  with: SamplePerson[];
  copies: SamplePerson[];
  data: CoachIn;
  /** Their addresses. */
  pictures: string[];
  answers: Map<SamplePerson, Answer>;
  /** The thread that tells whoever set it up of the answers. */
  news?: number;
}

const talks = state((): Talk[] => []);

const addresses = (list: CoachInToPost['attachmentList']) =>
  list.map(({ document }) => `data:image/jpeg;base64,${document.replace(/^data:[^,]*,/, '')}`);

export function record(world: World, by: SamplePerson, posted: CoachInToPost) {
  const { employeeIds, ccEmployeeIds = [], endTime, data, attachmentList, coachInConductedAs } = posted;
  const people = employeeIds.map(id => world.person(id));
  if (!people.length || people.includes(by)) throw new Refusal(400, 'Please choose somebody to talk with');
  const { lattitude, ...texts } = data;
  const pictures = addresses(attachmentList ?? []);
  const talk: Talk = {
    id: world.newId(),
    by,
    asksForIt: coachInConductedAs === 'ATTENDEE',
    with: people,
    copies: ccEmployeeIds.map(id => world.person(id)),
    data: { ...texts, latitude: lattitude, createdOn: world.now(), contentData: { ImageUrl: pictures } },
    pictures,
    answers: new Map(),
  };
  talks(world).push(talk);
  if (Date.parse(endTime) > world.now()) invite(world, talk);
  else tell(hub(world), world, talk);
}

function invite(world: World, { id, by, asksForIt, with: people, data }: Talk) {
  hub(world).ask(people, {
    type: todoTypes.COACH_IN_TODO,
    coachInType: asksForIt ? 'COACH_IN_REQUEST' : 'COACH_IN_INVITATION',
    coachInId: id,
    employee: card(by),
    description: data.title,
  });
}

function tell(feeds: Hub, world: World, { by, asksForIt, with: people, copies, data }: Talk, createdOn = world.now()) {
  const [coach, coached] = asksForIt ? [people[0], [by, ...people.slice(1)]] : [by, people];
  const participantsCount = people.length + 1;
  const thread = {
    type: knowTypes.COACHIN_NOTIFICATION,
    employee: card(coach),
    subEmployee: card(coached[0]),
    participantsCount,
    actionList: ['LIKE' as const, 'COMMENT' as const, 'SHARE' as const],
    canComment: true,
    createdOn,
    isUnread: createdOn === world.now(),
    reference: { employeeId: coach.id, createdWith: coached[0].displayName, participantsCount },
  };
  const id = feeds.tell([by, ...people], thread);
  feeds.tell(copies, { ...thread, id, ccemployee: true });
  feeds.participants.set(id, [coach, ...coached]);
  behindThreads(world).coachIns.set(id, {
    data,
    responseCount: coached.length,
    coachInEmployeesIdentity: coached.map(card),
  });
}

/** A talk that this person is on. Hub items that came with the seed bring theirs along. */
export function talkOf(world: World, user: SamplePerson, id: number): Talk {
  const known = talks(world).find(talk => talk.id === id && [talk.by, ...talk.with, ...talk.copies].includes(user));
  return known ?? seededTalk(world, user, id);
}

function seededTalk(world: World, user: SamplePerson, id: number): Talk {
  const task = hub(world)
    .tasksOf(user)
    .find(({ coachInId }) => coachInId === id);
  const thread = hub(world)
    .threadsOf(user)
    .find(({ coachInId }) => coachInId === id);
  const from = (task ?? thread)?.employee?.id;
  if (!from) throw new Refusal(404, 'This coaching talk is no longer there');
  const story = thread && behindThreads(world).coachIns.get(thread.id);
  const invited = story?.coachInEmployeesIdentity?.map(({ id: guest }) => world.person(guest!)) ?? [user];
  const data = { title: 'Planning a quarter', description: 'What matters most, and what can wait.', location: 'Pier Street 4' };
  const talk: Talk = {
    id,
    by: task ? world.person(from) : user,
    asksForIt: (task ?? thread)!.coachInType === 'COACH_IN_REQUEST',
    with: invited,
    copies: [],
    data: { ...data, ...story?.data },
    pictures: [],
    answers: new Map(thread && invited.map(person => [person, { group: 'accepted', reason: null }])),
  };
  talks(world).push(talk);
  return talk;
}

/** The answer leaves the list of things to do, and whoever set the talk up hears of it. */
export function answer(world: World, user: SamplePerson, id: number, given: Answer) {
  const talk = talkOf(world, user, id);
  if (!talk.with.includes(user)) throw new Refusal(403, 'Only those who are invited can answer');
  talk.answers.set(user, given);
  const task = hub(world)
    .tasksOf(user)
    .find(({ coachInId }) => coachInId === id);
  if (task) hub(world).done(user, task.threadGroupId);

  if (talk.news) hub(world).close(talk.by, talk.news);
  talk.news = hub(world).tell([talk.by], {
    id: talk.news,
    type: knowTypes.COACH_IN_RESPONSE,
    coachInType: talk.asksForIt ? 'COACH_IN_REQUEST' : 'COACH_IN_INVITATION',
    coachInId: id,
    employee: card(user),
    subEmployee: card(user),
  });
  behindThreads(world).coachIns.set(talk.news, {
    data: talk.data,
    responseCount: talk.answers.size,
    coachInEmployeesIdentity: talk.with.map(card),
  });
}

/** A year of talks between the manager and the team: enough to look back on. */
seedHub((feeds, world) => {
  const coach = world.people.find(({ username }) => username === 'manager')!;
  const team = world.teamOf(coach);
  const subjects = ['How the quarter went', 'Speaking up in meetings', 'The next step', 'Saying no kindly'];
  for (let week = 0; week < 18; week++) {
    const data = { title: subjects[week % subjects.length], nextAction: 'Try it once before we meet again.' };
    const talk = {
      id: 0,
      by: coach,
      asksForIt: false,
      with: [team[week % 2]],
      copies: [],
      data,
      pictures: [],
      answers: new Map(),
    };
    tell(feeds, world, talk, world.now() - (60 + 14 * week) * 24 * 60 * 60 * 1000);
  }
});

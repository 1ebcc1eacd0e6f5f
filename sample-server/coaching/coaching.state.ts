import type { CoachInSummary, CoachInTimes, CoachInToPost, InviteeGroup } from '../../src/app/core/records/coach-in';
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import { hub } from '../hub/hub.state';
import { threads } from '../hub/threads';
import { todos } from '../hub/todos';
import { files } from '../shared/files';
import { asMarkup } from '../shared/markup';
import { card, type SamplePerson } from '../shared/people';
import { allow } from '../shared/rights';
import { found, Refusal, state, type World } from '../shared/world';
import { check, coachInFields } from './templates';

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
  times?: CoachInTimes;
  data: CoachInToPost['data'];
  createdOn: number;
  /** Their addresses. */
  pictures: string[];
  answers: Map<SamplePerson, Answer>;
}

const talks = state((): Talk[] => []);

const nameOf = ({ id, asksForIt }: Talk) => ({
  coachInId: id,
  coachInType: asksForIt ? 'COACH_IN_REQUEST' : 'COACH_IN_INVITATION',
});

const invitations = todos<Talk>({
  shows: talk => ({ ...nameOf(talk), employee: card(talk.by), description: talk.data.title }),
});
export const talkThreads = threads<Talk>();

export function newTalk(world: World, fields: Pick<Talk, 'by' | 'with' | 'data'> & Partial<Talk>): Talk {
  const [id, createdOn] = [world.newId(), world.now()];
  const talk: Talk = { id, createdOn, asksForIt: false, copies: [], pictures: [], answers: new Map(), ...fields };
  talks(world).push(talk);
  return talk;
}

/** A talk that is still to come asks its people; any other is news. */
export function record(world: World, by: SamplePerson, posted: CoachInToPost) {
  const { employeeIds, ccEmployeeIds = [], data, attachmentList, coachInConductedAs } = posted;
  const { coachinDate, startTime, endTime, taskDueDate } = posted;
  check(coachInFields, { ...posted, ...data });
  const people = employeeIds.map(id => world.person(id));
  if (!people.length || people.includes(by)) throw new Refusal(400, 'Please choose somebody to talk with');
  if (!(Date.parse(startTime) < Date.parse(endTime))) throw new Refusal(400, 'A coach-in has to end after it starts');
  const { lattitude, longitude, location, ...typed } = data;
  const texts = Object.fromEntries(Object.entries(typed).map(([name, text]) => [name, asMarkup(String(text))]));
  const talk = newTalk(world, {
    by,
    asksForIt: coachInConductedAs === 'ATTENDEE',
    with: people,
    copies: ccEmployeeIds.map(id => world.person(id)),
    times: { coachinDate, startTime, endTime, taskDueDate },
    data: { ...texts, location, lattitude, longitude },
    pictures: keepPhotos(world, attachmentList),
  });
  if (Date.parse(startTime) > world.now()) invite(world, talk);
  else report(world, talk);
}

export interface Photo {
  docName: string | number;
  docType: string;
  document?: string;
}

/** Gives their addresses. Their names come without an ending. */
export function keepPhotos(world: World, photos: Photo[] = []): string[] {
  if (photos.length > 3) throw new Refusal(400, 'Three photos are the most');
  return photos.map(({ docName, docType, document }) => files(world).keep({ docName: `${docName}.${docType}`, document }).url);
}

export function invite(world: World, talk: Talk) {
  invitations(world).raise(todoTypes.COACH_IN_TODO, talk.with, talk);
}

/**
 * The answer leaves the list of things to do, and whoever set the talk up or gets a copy hears of it. So does who will
 * come: they have to find the talk again.
 */
export function answer(world: World, user: SamplePerson, talk: Talk, given: Answer): number {
  allow(talk.with.includes(user), 'Only those who are invited can answer');
  talk.answers.set(user, given);
  invitations(world).settle(talk, { by: user });

  const type = knowTypes.COACH_IN_RESPONSE;
  const before = talkThreads(world)
    .of(talk.by, talk)
    .find(thread => thread.type === type);
  const news = { id: before?.id, type, ...nameOf(talk), employee: card(talk.by), subEmployee: card(talk.with[0]) };
  const coming = given.group === 'declined' ? [] : [user];
  return talkThreads(world).tell([talk.by, ...talk.copies, ...coming], talk, news);
}

/** The coach in front. */
export const peopleOf = ({ by, asksForIt, with: [first, ...others] }: Talk) =>
  asksForIt ? [first, by, ...others] : [by, first, ...others];

/** Everybody on a talk that took place hears of it, and those who get a copy. */
export function report(world: World, talk: Talk): number {
  const people = peopleOf(talk);
  const [coach, coached] = people;
  const participantsCount = people.length;
  const id = talkThreads(world).tell(people, talk, {
    type: knowTypes.COACHIN_NOTIFICATION,
    employee: card(coach),
    subEmployee: card(coached),
    participantsCount,
    reference: { employeeId: coach.id, createdWith: coached.displayName, participantsCount },
  });
  const copies = talk.copies.filter(person => !people.includes(person));
  hub(world).tell(copies, { id, type: knowTypes.COACHIN_NOTIFICATION, ccemployee: true });
  hub(world).participants.set(id, people);
  return id;
}

/** A talk that this person is on. */
export const talkOf = (world: World, user: SamplePerson, id: number) =>
  found(
    talks(world).find(talk => talk.id === id && [talk.by, ...talk.with, ...talk.copies].includes(user)),
    'This coaching talk is no longer there',
  );

/** A talk that people have answered to counts their answers, one that took place those who were coached. */
export function summaryOf(talk: Talk): CoachInSummary {
  const people = peopleOf(talk).slice(1);
  const { lattitude, longitude, ...texts } = talk.data;
  const place = { latitude: lattitude || undefined, longitude: longitude || undefined };
  const data = { ...texts, ...place, createdOn: talk.createdOn, contentData: { ImageUrl: talk.pictures } };
  return { data, responseCount: talk.answers.size || people.length, coachInEmployeesIdentity: people.map(card) };
}

/** The news of the talks that this person has had or heard of, newest first. */
export const talksOf = (world: World, user: SamplePerson) =>
  hub(world)
    .historyOf(user)
    .filter(({ type }) => type === knowTypes.COACHIN_NOTIFICATION);

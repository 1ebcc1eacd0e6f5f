import dayjs from 'dayjs';
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import type { CheckInAnswer, UsefulnessAnswer } from '../../src/app/features/check-ins/check-in.records';
import { threads } from '../hub/threads';
import { todos } from '../hub/todos';
import type { KeptFile } from '../shared/files';
import { card, type SamplePerson } from '../shared/people';
import { checkInProgram, dateText, type Period, thisYear } from '../shared/programs';
import { supervisorOf } from '../shared/rights';
import { need, state, type World } from '../shared/world';
import { type Plan, plans } from './plans';

export interface CheckIn {
  id: number;
  plan: Plan;
  period?: Period;
  /** Whom it is about. */
  owner: SamplePerson;
  supervisor: SamplePerson;
  /** One of the two. The other reviews it. */
  author: SamplePerson;
  state: 'DRAFT' | 'PENDING' | 'SENT_BACK' | 'PUBLISHED';
  submittedOn?: number;
  answers: CheckInAnswer[];
  files: KeptFile[];
  location: string | null;
  comment?: string;
  reviewComment?: string;
  /** Both ratings are the owner's, whoever wrote the check-in. */
  rating?: number;
  usefulness?: UsefulnessAnswer;
}

export const checkIns = state((): CheckIn[] => []);

export const isByOwner = ({ author, owner }: CheckIn) => author === owner;

export const reviewerOf = (checkIn: CheckIn) => (isByOwner(checkIn) ? checkIn.supervisor : checkIn.owner);

export const programOf = (world: World) => {
  const { programId, programName } = checkInProgram(thisYear(world));
  return { programId, programName };
};

const cardFields = ({ plan, period, submittedOn }: CheckIn, world: World) => ({
  ...programOf(world),
  frequency: plan.frequency,
  ...(period ?? { startDate: dateText(submittedOn) }),
});

export const reviewTypes: string[] = [todoTypes.CHECKINS_REVIEW, todoTypes.CHECKINS_REVIEW_BY_EMP];

export const checkInCards = todos<CheckIn>({
  shows: cardFields,
  merged: {
    types: reviewTypes,
    person: ({ author }) => author,
    per: ({ plan, period }) => `${plan.frequency} ${period?.startDate}`,
  },
});
const checkInNews = threads<CheckIn>();

function newCheckIn(world: World, owner: SamplePerson, fields: Pick<CheckIn, 'plan' | 'author' | 'period'>): CheckIn {
  const supervisor = supervisorOf(world, owner);
  need(supervisor, 'NO_SUPERVISOR_ASSIGNED');
  const id = world.newId();
  const checkIn: CheckIn = { id, owner, supervisor, state: 'DRAFT', answers: [], files: [], location: null, ...fields };
  checkIns(world).push(checkIn);
  return checkIn;
}

export const isOpen = ({ plan }: CheckIn) => plan === plans.open;

/** The open check-in that somebody is writing about themselves or a member of their team. There always is one. */
export const openDraft = (world: World, owner: SamplePerson, author = owner) =>
  checkIns(world).find(one => isOpen(one) && one.state === 'DRAFT' && one.owner === owner && one.author === author) ??
  newCheckIn(world, owner, { plan: plans.open, author });

/** A period has begun. */
export function ask(world: World, owner: SamplePerson, plan: Plan, period: Period): CheckIn {
  const checkIn = newCheckIn(world, owner, { plan, period, author: owner });
  checkInCards(world).raise(todoTypes.CHECKINS_REQUEST, owner, checkIn, { employee: card(checkIn.supervisor) });
  return checkIn;
}

/** One new open check-in a day. What was sent back may come again at any time. */
export const isOneTooMany = (world: World, checkIn: CheckIn) =>
  isOpen(checkIn) &&
  checkIn.state === 'DRAFT' &&
  checkIns(world)
    .filter(one => isOpen(one) && one.owner === checkIn.owner && one.author === checkIn.author)
    .some(({ submittedOn }) => submittedOn && dayjs(submittedOn).isSame(world.now(), 'day'));

export function submit(world: World, checkIn: CheckIn) {
  Object.assign(checkIn, { state: 'PENDING', submittedOn: world.now(), reviewComment: undefined });
  checkInCards(world).settle(checkIn);
  const type = isByOwner(checkIn) ? todoTypes.CHECKINS_REVIEW : todoTypes.CHECKINS_REVIEW_BY_EMP;
  checkInCards(world).raise(type, reviewerOf(checkIn), checkIn);
}

export function sendBack(world: World, checkIn: CheckIn, reviewComment: string) {
  Object.assign(checkIn, { state: 'SENT_BACK', reviewComment });
  const toOwner = isOpen(checkIn) ? todoTypes.CHECK_IN_REJECTED_EVENT : todoTypes.CHECKINS_REVERTED;
  const type = isByOwner(checkIn) ? toOwner : todoTypes.CHECK_IN_REJECTED_BY_USER_EVENT;
  checkInCards(world).settle(checkIn);
  checkInCards(world).raise(type, checkIn.author, checkIn, { employee: card(reviewerOf(checkIn)) });
}

export function publish(world: World, checkIn: CheckIn, reviewComment: string) {
  Object.assign(checkIn, { state: 'PUBLISHED', reviewComment });
  checkInCards(world).settle(checkIn);
  const publisher = card(reviewerOf(checkIn));
  checkInNews(world).tell(isByOwner(checkIn) ? [checkIn.owner] : [checkIn.owner, checkIn.supervisor], checkIn, {
    type: knowTypes.CHECKINS_REVIEW_PUBLISHED,
    employee: publisher,
    subEmployee: publisher,
    reference: { ...cardFields(checkIn, world), checkinsId: checkIn.id },
  });
}

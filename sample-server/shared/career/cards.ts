import type { ToDoCard } from '../../../src/app/core/records/career';
import { knowTypes, todoTypes } from '../../../src/app/core/records/type-codes';
import { hub } from '../../hub/hub.state';
import { threads } from '../../hub/threads';
import { todos } from '../../hub/todos';
import { card, type SamplePerson } from '../people';
import { allow, leads, supervisorOf } from '../rights';
import { state, type World } from '../world';
import { byKey, keyOf } from './career.state';
import { applicationOf, isOwner, type Job, jobOf, mayManage } from '../../jobs/jobs.state';

/** A hub item that a career page has made. */
export interface CareerCard {
  /** Of its thread. On a to-do, the hub shows the id of the group instead. */
  id: number;
  type: string;
  actionType: ToDoCard['actionType'];
  state: 'ACTIVE' | 'CLOSED';
  description: string;
  from: SamplePerson;
  to: SamplePerson;
  /** Whose face it shows. */
  about: SamplePerson;
}

export const careerCards = state((): CareerCard[] => []);

const shows = ({ description, from, about }: CareerCard) => ({ description, employee: card(from), subEmployee: card(about) });
const careerTodos = todos<CareerCard>({ shows });
const careerNews = threads<CareerCard>();

type Rule = (world: World, from: SamplePerson, to: SamplePerson, description: string) => boolean;
/** Whoever manages the job that the card names may tell those who stand in it as the card says. */
const aboutJob =
  (standsIn: (job: Job, key: string) => unknown): Rule =>
  (world, from, to, description) => {
    const job = jobOf(world, description.split('||')[1]);
    return mayManage(from, job) && !!standsIn(job, keyOf(to));
  };

/** Who may send which card to whom. */
const maySend: Record<string, Rule | undefined> = {
  [todoTypes.CAREER_SKILLS_TODO]: (world, from, to) => supervisorOf(world, from) === to,
  [todoTypes.CAREER_SKILLS_REFER_BACK]: leads,
  [knowTypes.CAREER_SKILLS_INFO]: leads,
  [knowTypes.CAREER_MATCHMAKER_INFO]: aboutJob((job, key) => job.invitedUsers.includes(key)),
  [knowTypes.CAREER_MATCHMAKER_APPLIED_INFO]: aboutJob(applicationOf),
  [knowTypes.CAREER_MATCHMAKER_OWNER_INFO]: aboutJob(isOwner),
};

export function createCard(world: World, from: SamplePerson, fields: ToDoCard) {
  const { type, actionType, description } = fields;
  const about = byKey(world, fields.subEmployee.employeeUniqueKey);
  const receivers = fields.threadEmpRelationship.map(({ employeeUniqueKey }) => byKey(world, employeeUniqueKey));
  allow(actionType === (Object.values<string>(todoTypes).includes(type) ? 'TASK' : 'INFO'));
  allow(receivers.every(to => [from, to].includes(about) && maySend[type]?.(world, from, to, description) === true));
  for (const to of receivers) raiseCard(world, { type, actionType, description, from, to, about });
  return { success: true };
}

/** Raises a card that the service sends by itself. */
export function raiseCard(world: World, fields: Omit<CareerCard, 'id' | 'state'>) {
  const made: CareerCard = { ...fields, id: 0, state: 'ACTIVE' };
  const { type, to } = made;
  if (made.actionType === 'INFO') made.id = careerNews(world).tell([to], made, { type, ...shows(made) });
  else {
    careerTodos(world).raise(type, to, made);
    made.id = world.newId();
  }
  careerCards(world).push(made);
}

export function rewordCard(world: World, todo: CareerCard, description: string) {
  todo.description = description;
  const { of, threadGroupId } = careerTodos(world).openAbout(todo)[0];
  Object.assign(hub(world).task(of, threadGroupId), { description, unread: hub(world).isRecent() });
}

export function closeCard(world: World, closed: CareerCard) {
  closed.state = 'CLOSED';
  careerTodos(world).settle(closed);
  careerNews(world).withdraw(closed);
}

export const openCards = (world: World, person: SamplePerson, type: string) =>
  careerCards(world).filter(one => one.to === person && one.type === type && one.state === 'ACTIVE');

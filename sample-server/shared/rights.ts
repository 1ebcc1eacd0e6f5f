import type { FastifyRequest } from 'fastify';
import type { SamplePerson } from './people';
import { Refusal, type World } from './world';

const whoIs = (world: World, id?: number) => (id ? world.person(id) : undefined);

/** Approves somebody's goals and reviews them. Only the chief executive has none. */
export const supervisorOf = (world: World, person: SamplePerson) => whoIs(world, person.supervisorId);

/** Lead somebody's work in part: they may read and comment, but decide nothing. */
export const secondarySupervisorsOf = (world: World, person: SamplePerson) =>
  (person.secondarySupervisorIds ?? []).map(id => world.person(id));

/** Checks what the supervisor has approved. */
export const verifierOf = (world: World, person: SamplePerson) => whoIs(world, person.verifierId);

/** Has the last word on a review, where a third level is wanted. */
export const thirdLevelOf = (world: World, person: SamplePerson) => whoIs(world, person.thirdLevelId);

export const isHR = ({ department }: SamplePerson) => department === 'People';

/** Who in HR looks after somebody: never they themselves. */
export const hrOf = (world: World, person: SamplePerson) => world.people.find(one => isHR(one) && one !== person)!;

/** Is somebody's supervisor, or a supervisor further up. */
export function leads(world: World, user: SamplePerson, person: SamplePerson): boolean {
  const supervisor = supervisorOf(world, person);
  return !!supervisor && (supervisor === user || leads(world, user, supervisor));
}

/** Scores, reviews and career are for oneself, for whoever has a say in them, and for HR. */
export function mayRead(world: World, user: SamplePerson, person: SamplePerson): boolean {
  const { verifierId, thirdLevelId, secondarySupervisorIds = [] } = person;
  const hasSay = [verifierId, thirdLevelId, ...secondarySupervisorIds].includes(user.id);
  return user === person || isHR(user) || hasSay || leads(world, user, person);
}

export function allow(isAllowed: boolean, refusal = 'You may not do this'): asserts isAllowed {
  if (!isAllowed) throw new Refusal(403, refusal);
}

/** The one whom a request is about, provided that the asker may read them. Without an id the asker. */
export function readable({ world, user }: FastifyRequest, id?: number | string): SamplePerson {
  const person = id ? world.person(Number(id)) : user;
  allow(mayRead(world, user, person), 'This is only for the people concerned');
  return person;
}

/** What the menu does not offer somebody is refused as well. */
export function needs(user: SamplePerson, operation: string, refusal?: string) {
  allow(user.operations.includes(operation), refusal);
}

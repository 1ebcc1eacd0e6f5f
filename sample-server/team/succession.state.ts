import { todoTypes } from '../../src/app/core/records/type-codes';
import { type Nomination, periods } from '../../src/app/features/team/succession/succession.operations';
import { todos } from '../hub/todos';
import { card, type SamplePerson } from '../shared/people';
import { allow, hrOf, leads } from '../shared/rights';
import { Refusal, state, type World } from '../shared/world';

/** A position that must not stay empty, and who could take it over. */
export interface Position {
  id: number;
  holder: SamplePerson;
  /** Is asked for successors. */
  supervisor: SamplePerson;
  isOpen: boolean;
  nominations: Map<SamplePerson, Nomination>;
}

export const positions = state((): Position[] => []);

const invitations = todos<Position>({
  shows: ({ holder, supervisor }, world) => ({ employee: card(hrOf(world, supervisor)), description: holder.designation }),
});

export function askForSuccessors(world: World, supervisor: SamplePerson, holder: SamplePerson): Position {
  const position: Position = { id: world.newId(), holder, supervisor, isOpen: true, nominations: new Map() };
  positions(world).push(position);
  invitations(world).raise(todoTypes.SP_INVITE, supervisor, position);
  return position;
}

/** Everybody whom the supervisor leads, nominated or not. */
export const candidatesFor = (world: World, { supervisor, holder }: Position) =>
  world.people.filter(person => person !== holder && leads(world, supervisor, person));

/** The first successor settles the invitation. */
export function nominate(
  world: World,
  position: Position,
  person: SamplePerson,
  { readiness, period, comments = '' }: Nomination,
) {
  allow(position.isOpen, 'The nominations for this position are closed');
  allow(candidatesFor(world, position).includes(person), 'You can only nominate somebody of your own team');
  if (typeof readiness !== 'number' || readiness < 0 || !periods.some(one => one === period))
    throw new Refusal(400, 'Please say how soon they will be ready');
  position.nominations.set(person, { readiness, period, comments });
  invitations(world).settle(position);
}

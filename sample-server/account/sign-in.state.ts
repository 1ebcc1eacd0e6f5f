import { randomUUID } from 'node:crypto';
import type { AuthConfigEntry } from '../../src/app/features/account/login/login.rules';
import type { SamplePerson } from '../shared/people';
import { Refusal, state, type World } from '../shared/world';

export const signIns = state(world => ({
  /** Ways to sign in besides the password. The company has none until somebody sets them. */
  ways: [] as AuthConfigEntry[],
  refusals: new Map(world.people.map(({ id, signIn }) => [id, signIn?.refusals ?? 0])),
  /** Whom a code stands for. Each is good for one sign-in or one new password. */
  codes: new Map<string, SamplePerson>(),
}));

export function newCode(world: World, person: SamplePerson): string {
  const code = randomUUID();
  signIns(world).codes.set(code, person);
  return code;
}

export function takeCode(world: World, code: string): SamplePerson {
  const { codes } = signIns(world);
  const person = codes.get(code);
  codes.delete(code);
  if (!person) throw new Refusal(401, 'This is no longer valid. Please start again.');
  return person;
}

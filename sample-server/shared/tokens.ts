import { randomUUID } from 'node:crypto';
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { SamplePerson } from './people';
import { Refusal, state, type World } from './world';

/** One person on one device, from sign-in to sign-out. Whoever acts for somebody else stays known. */
interface SignIn {
  self: SamplePerson;
}

interface Token {
  person: SamplePerson;
  expires: number;
  signIn: SignIn;
}

const tokens = state(() => ({ access: new Map<string, Token>(), refresh: new Map<string, Token>() }));

/** Asked before anybody is signed in, or with another token than the usual. */
const open = [/^\/epms\/noAuth\//, /^\/epms\/(login|loginCount|ldap|sso|customLogin|atlogin|refresh)$/];

export function checkToken(request: FastifyRequest): void {
  const path = request.url.split('?')[0];
  const isGuarded = /^\/(epms|career)\//.test(path) && !open.some(pattern => pattern.test(path));
  if (isGuarded) request.user = holder(request.world, 'access', request.headers['x-auth-token']).person;
}

function holder(world: World, kind: 'access' | 'refresh', token: unknown): Token {
  const known = tokens(world)[kind].get(String(token));
  if (!known || known.expires < world.now()) throw new Refusal(401, 'Your sign-in has expired');
  return known;
}

/** Puts new tokens for this person into the headers of the answer. */
export function issueTokens(world: World, reply: FastifyReply, person: SamplePerson, signIn: SignIn = { self: person }): void {
  const issue = (kind: 'access' | 'refresh') => {
    const token = randomUUID();
    const expires = world.now() + world.lifetimes[kind] * 1000;
    tokens(world)[kind].set(token, { person, expires, signIn });
    const name = kind === 'access' ? 'x-auth-token' : 'x-refresh-token';
    reply.header(name, token).header(`${name}-expiry`, new Date(expires).toISOString());
  };
  issue('access');
  issue('refresh');
}

export function renewTokens(request: FastifyRequest, reply: FastifyReply): void {
  const { person, signIn } = holder(request.world, 'refresh', request.headers['x-refresh-token']);
  issueTokens(request.world, reply, person, signIn);
}

const signInOf = (request: FastifyRequest): SignIn => holder(request.world, 'access', request.headers['x-auth-token']).signIn;

/** The one who signed in, whoever they act for now. */
export const selfOf = (request: FastifyRequest): SamplePerson => signInOf(request).self;

/** The sign-in counts for another person from now on. The answer stays empty: that is how the app knows. */
export function actFor(request: FastifyRequest, reply: FastifyReply, person: SamplePerson): FastifyReply {
  issueTokens(request.world, reply, person, signInOf(request));
  return reply.send();
}

/** Nothing that was issued on this device since the sign-in is worth anything now. */
export function signOut(request: FastifyRequest): void {
  const signIn = signInOf(request);
  for (const kind of Object.values(tokens(request.world)))
    for (const [token, known] of kind) if (known.signIn === signIn) kind.delete(token);
}

/** Makes every token of a kind worthless, as if its time had come. */
export const expireTokens = (world: World, kind: 'access' | 'refresh') => tokens(world)[kind].clear();

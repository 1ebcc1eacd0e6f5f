import { randomUUID } from 'node:crypto';
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { SamplePerson } from './people';
import { Refusal, state, type World } from './world';

interface Token {
  person: SamplePerson;
  expires: number;
  /** Whoever acts for somebody else stays known. */
  self: SamplePerson;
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
export function issueTokens(world: World, reply: FastifyReply, person: SamplePerson, self = person): void {
  const issue = (kind: 'access' | 'refresh') => {
    const token = randomUUID();
    const expires = world.now() + world.lifetimes[kind] * 1000;
    tokens(world)[kind].set(token, { person, expires, self });
    const name = kind === 'access' ? 'x-auth-token' : 'x-refresh-token';
    reply.header(name, token).header(`${name}-expiry`, new Date(expires).toISOString());
  };
  issue('access');
  issue('refresh');
}

export function renewTokens(request: FastifyRequest, reply: FastifyReply): void {
  const { person, self } = holder(request.world, 'refresh', request.headers['x-refresh-token']);
  issueTokens(request.world, reply, person, self);
}

/** The one who signed in, whoever they act for now. */
export const selfOf = (request: FastifyRequest): SamplePerson =>
  holder(request.world, 'access', request.headers['x-auth-token']).self;

/** Makes every token of a kind worthless, as if its time had come. */
export const expireTokens = (world: World, kind: 'access' | 'refresh') => tokens(world)[kind].clear();

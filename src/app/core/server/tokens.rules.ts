import { parsed } from '../values/encoded';
import { Failure } from './failure';

/** Come with every answer that signs somebody in or renews a sign-in. Expiry times are date texts. */
export interface TokenHeaders {
  'x-auth-token'?: string;
  'x-auth-token-expiry'?: string;
  'x-refresh-token'?: string;
  'x-refresh-token-expiry'?: string;
  /** The server's time. */
  date?: string;
}

/** A token counts as spent this long before it expires. */
const margin = 60_000;

/** From one refresh to the next. */
export const refreshWindow = 60_000;

/** Longer timers fire at once. */
const longestTimer = 2 ** 31 - 1;

type Decision = { is: 'signOut' } | { is: 'refresh' } | { is: 'wait'; ms: number };

/** What the age of the two tokens asks for. An access token without a known expiry is renewed. */
export function decide(now: number, accessExpiry: string, refreshExpiry: string): Decision {
  if (now > Date.parse(refreshExpiry) - margin) return { is: 'signOut' };
  const ms = Date.parse(accessExpiry) - margin - now;
  return ms >= 0 ? { is: 'wait', ms: Math.min(ms, longestTimer) } : { is: 'refresh' };
}

/** The ends of fresh tokens by the phone's own clock, which may be days off. */
export function byOurClock(headers: TokenHeaders, now: number): TokenHeaders {
  const ahead = now - Date.parse(headers.date ?? '');
  if (!(Math.abs(ahead) > margin)) return headers;
  const moved = (expiry?: string) => {
    const end = Date.parse(expiry ?? '') + ahead;
    return end ? new Date(end).toISOString() : expiry;
  };
  return {
    ...headers,
    'x-auth-token-expiry': moved(headers['x-auth-token-expiry']),
    'x-refresh-token-expiry': moved(headers['x-refresh-token-expiry']),
  };
}

/** Passing troubles, and the proxy of a network. */
const neverRefusals = [407, 408, 429];

/**
 * Has the server turned the refresh token down? Gateways, proxies and the sign-in pages of networks say no as well. So only
 * 401 speaks for itself; any other no has to come in the service's own form, a record with a message.
 */
export function isRefusal(failure: unknown): boolean {
  if (!(failure instanceof Failure)) return false;
  const { status, error } = failure;
  if (status === 401) return true;
  const record = parsed(error);
  const isOwn = record instanceof Object && ('message' in record || 'errorMessage' in record);
  return status >= 400 && status < 500 && !neverRefusals.includes(status) && isOwn;
}

/** Come with every answer that signs somebody in or renews a sign-in. Expiry times are date texts. */
export interface TokenHeaders {
  'x-auth-token'?: string;
  'x-auth-token-expiry'?: string;
  'x-refresh-token'?: string;
  'x-refresh-token-expiry'?: string;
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

/** Did the server turn the refresh token down, or did we just not reach it? */
export const isRefusal = (status: number) => status >= 400 && status < 500 && status !== 408 && status !== 429;

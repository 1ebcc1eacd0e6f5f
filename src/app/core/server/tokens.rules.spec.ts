import { decide, isRefusal } from './tokens.rules';

const now = Date.parse('2026-03-01T12:00:00Z');
const inSeconds = (seconds: number) => new Date(now + seconds * 1000).toISOString();

describe('tokens', () => {
  it.each([
    ['a fresh token waits until a minute before its end', inSeconds(600), inSeconds(86_400), { is: 'wait', ms: 540_000 }],
    ['a token in its last minute is renewed', inSeconds(30), inSeconds(86_400), { is: 'refresh' }],
    ['a token without a known end is renewed', '', inSeconds(86_400), { is: 'refresh' }],
    ['a spent refresh token signs out', inSeconds(600), inSeconds(-3600), { is: 'signOut' }],
    ['a refresh token in its last minute signs out', inSeconds(600), inSeconds(59), { is: 'signOut' }],
    [
      'a far end does not make a timer that fires at once',
      inSeconds(90 * 86_400),
      inSeconds(180 * 86_400),
      { is: 'wait', ms: 2 ** 31 - 1 },
    ],
  ])('%s', (_, access, refresh, decision) => {
    expect(decide(now, access, refresh)).toEqual(decision);
  });

  it('tells a refusal from a server that is in trouble', () => {
    expect([400, 401, 403].every(isRefusal)).toBe(true);
    expect([0, 408, 429, 500, 503].some(isRefusal)).toBe(false);
  });
});

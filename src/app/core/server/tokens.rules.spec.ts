import { Failure } from './failure';
import { byOurClock, decide, isRefusal } from './tokens.rules';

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

  it.each([
    [401, '', true],
    [401, '<h1>Unauthorized</h1>', true],
    [403, '{"message":"Your sign-in has ended"}', true],
    [400, '{"errorMessage":"No such token","errorStatusCode":400}', true],
    [403, '<h1>Please accept our terms</h1>', false],
    [404, '', false],
    [404, 'no healthy upstream', false],
    [403, '{"error":{"code":"blocked"}}', false],
    [407, '{"message":"Sign in to the proxy"}', false],
    [429, '{"message":"Too many requests"}', false],
    [503, '{"message":"Closed for the night"}', false],
    [0, '', false],
  ])('takes %i with "%s" for the refusal of the server: %s', (status, body, isOne) => {
    expect(isRefusal(new Failure(status, body))).toBe(isOne);
  });

  it.each([
    ['two days ahead', 2 * 86_400, 2 * 86_400],
    ['a day behind', -86_400, -86_400],
    ['a little off', 20, 0],
  ])('counts the end of fresh tokens by a clock that is %s', (_, off, moved) => {
    const sent = {
      'x-auth-token': 'access',
      'x-auth-token-expiry': inSeconds(600),
      'x-refresh-token-expiry': inSeconds(86_400),
      date: new Date(now).toUTCString(),
    };
    const tokens = byOurClock(sent, now + off * 1000);
    expect(tokens).toEqual({
      ...sent,
      'x-auth-token-expiry': inSeconds(600 + moved),
      'x-refresh-token-expiry': inSeconds(86_400 + moved),
    });
  });

  it('leaves alone what tells no time', () => {
    const late = now + 86_400_000;
    const silent = { 'x-auth-token-expiry': inSeconds(600) };
    expect(byOurClock(silent, late)).toEqual(silent);
    const bare = { 'x-auth-token': 'access', date: new Date(now).toUTCString() };
    expect(byOurClock(bare, late)).toEqual(bare);
  });
});

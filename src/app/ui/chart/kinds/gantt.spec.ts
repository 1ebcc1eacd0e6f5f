/*
 * Checks that a tick keeps its UTC day in time zones behind and ahead of UTC.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { tickName } from './gantt';

afterEach(() => vi.unstubAllEnvs());

it.each(['America/New_York', 'Asia/Tokyo'])('names the days of a plan in %s as they were written', place => {
  vi.stubEnv('TZ', place);
  expect(tickName(Date.UTC(2026, 2, 2))).toBe('2 Mar');
});

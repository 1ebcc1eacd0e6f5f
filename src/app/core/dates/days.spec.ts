import { computed } from '@angular/core';
import { dayOf, followDays, formatDay, today, writtenDay } from './days';

it.each([
  ['2026-03-07', '07 Mar 2026'],
  ['2026-03-07T23:30:00Z', '07 Mar 2026'],
  [new Date(2026, 2, 7, 23, 30).getTime(), '07 Mar 2026'],
  ['soon', 'soon'],
  [null, ''],
])('%j is shown as "%s"', (day, shown) => expect(formatDay(day)).toBe(shown));

it.each([
  ['2026-06-01', '2026-06-01'],
  ['2026-06-01T00:00:00.000+0000', '2026-06-01'],
  [Date.UTC(2026, 5, 1), '2026-06-01'],
  [String(Date.UTC(2026, 5, 1)), '2026-06-01'],
  ['Jun 1, 2026', '2026-06-01'],
  ['soon', undefined],
  ['', undefined],
  [null, undefined],
])('%s is on %s', (date, day) => expect(dayOf(date)).toBe(day));

it.each([
  ['12-11-2026', '12 Nov 2026'],
  ['12-Nov-2026', '12 Nov 2026'],
  ['2026-11-12', '12 Nov 2026'],
  [String(+new Date(2026, 10, 12)), '12 Nov 2026'],
  ['Soon', 'Soon'],
  [null, ''],
])('of a record, %j reads %j', (date, day) => expect(writtenDay(date)).toBe(day));

it('is another day for whatever is on the screen once midnight has passed', () => {
  vi.useFakeTimers({ now: new Date('2026-12-31T23:59:30') });
  followDays();
  const latest = computed(() => today());
  expect(latest()).toBe('2026-12-31');
  vi.advanceTimersByTime(60_000);
  expect(latest()).toBe('2027-01-01');
  vi.useRealTimers();
});

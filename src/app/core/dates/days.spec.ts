import { formatDay } from './days';

it.each([
  ['2026-03-07', '07 Mar 2026'],
  ['2026-03-07T23:30:00Z', '07 Mar 2026'],
  [new Date(2026, 2, 7, 23, 30).getTime(), '07 Mar 2026'],
  ['soon', 'soon'],
  [null, ''],
])('%j is shown as "%s"', (day, shown) => expect(formatDay(day)).toBe(shown));

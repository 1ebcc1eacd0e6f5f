import { expect, test } from '@playwright/test';
import dayjs from 'dayjs';
import { momentsOf, type Timetable } from '../sample-server/announcements/timetable';

/** From a Wednesday on. */
const timetable = (scheduleFrequency: Timetable['scheduleFrequency'], days: string, more?: Partial<Timetable>): Timetable => ({
  scheduleFrequency,
  cronExpression: `0 15 09 ${days}`,
  startDate: '2025-03-05',
  endDate: null,
  recurrence: 1,
  ...more,
});
const at = (time: string) => +dayjs(`2025-${time}`);

test('a scheduled announcement goes out on the days of its timetable', () => {
  const cases: [Timetable, until: string, days: string][] = [
    [timetable('ONCE', '* * *'), '04-30', '03-05'],
    [timetable('DAILY', '* * 1-5'), '03-11', '03-05 03-06 03-07 03-10'],
    [timetable('DAILY', '* * 0-6', { endDate: '2025-03-06' }), '04-30', '03-05 03-06'],
    [timetable('DAILY', '1/3 * *'), '03-14', '03-07 03-10 03-13'],
    [timetable('WEEKLY', '* * 5,1', { recurrence: 2 }), '03-30', '03-07 03-17 03-21'],
    [timetable('MONTHLY', '05 * *'), '05-01', '03-05 04-05'],
    [timetable('MONTHLY', '1-7,25-31 */2 0'), '06-30', '03-30 05-04 05-25'],
  ];
  for (const [when, until, days] of cases)
    expect(momentsOf(when, 0, at(until)), when.cronExpression).toEqual(days.split(' ').map(day => at(`${day} 09:15`)));
});

test('it is due at its minute, and only once', () => {
  const daily = timetable('DAILY', '* * 0-6');
  const due = at('03-05 09:15');
  expect(momentsOf(daily, 0, due - 1)).toEqual([]);
  expect(momentsOf(daily, due - 1, due)).toEqual([due]);
  expect(momentsOf(daily, due, due + 1)).toEqual([]);
});

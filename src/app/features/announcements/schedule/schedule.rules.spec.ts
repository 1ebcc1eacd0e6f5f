import { describe, expect, it } from 'vitest';
import { cronExpression, freshSchedule, ordinal, problemOf, type Schedule } from './schedule.rules';

/** A Wednesday. */
const now = new Date(2025, 2, 5, 9, 15, 30).getTime();
const custom = { DAILY: 'custom', WEEKLY: 'custom', MONTHLY: 'custom' } as const;
const schedule = (choices: Partial<Schedule>) => ({ ...freshSchedule(now), ...choices });

describe('the schedule of an announcement', () => {
  it.each<[Partial<Schedule>, string]>([
    [{}, '0 15 09 * * *'],
    [{ frequency: 'DAILY', time: '13:30' }, '0 30 13 * * 0-6'],
    [{ frequency: 'DAILY', patterns: { DAILY: 'weekDays' } }, '0 15 09 * * 1-5'],
    [{ frequency: 'DAILY', patterns: custom, recurrence: 3 }, '0 15 09 1/3 * *'],
    [{ frequency: 'WEEKLY' }, '0 15 09 * * 3'],
    [{ frequency: 'WEEKLY', date: '2025-03-09' }, '0 15 09 * * 0'],
    [{ frequency: 'WEEKLY', patterns: custom, days: ['5', '1'] }, '0 15 09 * * 5,1'],
    [{ frequency: 'MONTHLY' }, '0 15 09 05 * *'],
    [{ frequency: 'MONTHLY', patterns: custom, weeks: ['1-7', '25-31'], days: ['0'] }, '0 15 09 1-7,25-31 */1 0'],
  ])('%j is %s', (choices, expression) => expect(cronExpression(schedule(choices))).toBe(expression));

  it.each<[Partial<Schedule>, string | undefined]>([
    [{ patterns: custom }, undefined],
    [{ frequency: 'DAILY', patterns: custom }, undefined],
    [{ frequency: 'DAILY', patterns: custom, recurrence: 0 }, 'scheduleIncomplete'],
    [{ frequency: 'WEEKLY', patterns: custom }, 'scheduleIncomplete'],
    [{ frequency: 'MONTHLY', patterns: custom, days: ['1'] }, 'scheduleIncomplete'],
    [{ frequency: 'MONTHLY', patterns: custom, weeks: ['1-7'] }, 'scheduleIncomplete'],
    [{ time: '09:14' }, 'scheduleInThePast'],
    [{ time: '09:14', date: '2025-03-06' }, undefined],
    [{ date: '2030-03-06' }, 'scheduleTooFar'],
    [{ date: '2025-03-06', hasEnd: true }, 'scheduleEndsBeforeStart'],
  ])('%j has the problem %s', (choices, problem) => expect(problemOf(schedule(choices), now)).toBe(problem));

  it('starts on the last day of a mission at the latest', () => {
    const problemOn = (date: string) => problemOf(schedule({ date }), now, '2025-03-31');
    expect([problemOn('2025-03-31'), problemOn('2025-04-01')]).toEqual([undefined, 'scheduleAfterMission']);
  });

  it('counts the days of a month', () => {
    expect([1, 2, 3, 11, 12, 13, 21, 22, 23, 30, 31].map(ordinal).join(' ')).toBe(
      '1st 2nd 3rd 11th 12th 13th 21st 22nd 23rd 30th 31st',
    );
  });
});

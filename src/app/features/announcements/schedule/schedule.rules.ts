import dayjs from 'dayjs';
import { formatDay, latestDay, today } from '@core/dates/days';
import type { AnnouncementData, Frequency } from '../announcement.records';

/** "weekDays" is Monday to Friday for a daily schedule; else the weekday, or the day of the month, of the start. */
export type Pattern = 'everyday' | 'weekDays' | 'custom';

export interface Schedule {
  frequency: Frequency;
  /** Each frequency keeps its own while the user looks at another. */
  patterns: Partial<Record<Frequency, Pattern>>;
  recurrence: number;
  /** Ids, in the order in which they were chosen. */
  days: string[];
  weeks: string[];
  date: string;
  /** "HH:mm" on the user's own clock. */
  time: string;
  hasEnd: boolean;
  endDate: string;
}

export const dropdownListDays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'].map(
  (name, id) => ({
    id: String(id),
    name: `weekday.${name}`,
  }),
);

export const dropdownListWeeks = ['1-7', '8-14', '15-21', '22-28', '25-31'].map((id, place) => ({
  id,
  name: `weekOfMonth.${place + 1}`,
}));

export const clockTime = (now: number) => dayjs(now).format('HH:mm');

export const freshSchedule = (now: number): Schedule => ({
  frequency: 'ONCE',
  patterns: { DAILY: 'everyday', WEEKLY: 'weekDays', MONTHLY: 'weekDays' },
  recurrence: 1,
  days: [],
  weeks: [],
  date: today(now),
  time: clockTime(now),
  hasEnd: false,
  endDate: today(now),
});

export const isCustom = ({ frequency, patterns }: Schedule) => patterns[frequency] === 'custom';

export const weekDayOf = (date: string) => dayjs(date).day();

export function ordinal(day: number): string {
  const suffix = day >= 11 && day <= 13 ? undefined : ['st', 'nd', 'rd'][(day % 10) - 1];
  return `${day}${suffix ?? 'th'}`;
}

/** Text key of what keeps a schedule from being sent. */
export function problemOf(schedule: Schedule, now: number, missionEnd?: string): string | undefined {
  const { frequency, recurrence, days, weeks, date, time, hasEnd, endDate } = schedule;
  const lacksChoice = !recurrence || (frequency !== 'DAILY' && !days.length) || (frequency === 'MONTHLY' && !weeks.length);
  if (!date || !time || (hasEnd && !endDate) || (isCustom(schedule) && lacksChoice)) return 'scheduleIncomplete';
  if (missionEnd && date > missionEnd) return 'scheduleAfterMission';
  if (date > latestDay(today(now))) return 'scheduleTooFar';
  if (`${date} ${time}` < `${today(now)} ${clockTime(now)}`) return 'scheduleInThePast';
  return hasEnd && endDate < date ? 'scheduleEndsBeforeStart' : undefined;
}

/** Seconds, minute, hour, day of the month, month, day of the week. */
export function cronExpression(schedule: Schedule): string {
  const [hour, minute] = schedule.time.split(':');
  return `0 ${minute} ${hour} ${dayFields(schedule)}`;
}

function dayFields(schedule: Schedule): string {
  const { frequency, patterns, recurrence, days, weeks, date } = schedule;
  switch (frequency) {
    case 'ONCE':
      return '* * *';
    case 'DAILY':
      if (isCustom(schedule)) return `1/${recurrence} * *`;
      return patterns.DAILY === 'everyday' ? '* * 0-6' : '* * 1-5';
    case 'WEEKLY':
      return `* * ${isCustom(schedule) ? days.join() : weekDayOf(date)}`;
    case 'MONTHLY':
      return isCustom(schedule) ? `${weeks.join()} */${recurrence} ${days.join()}` : `${formatDay(date, 'DD')} * *`;
  }
}

/** The expression alone would fire for ever, so frequency and days always go with it. */
export const withSchedule = (data: AnnouncementData, schedule: Schedule): AnnouncementData => ({
  ...data,
  triggerDtm: `${schedule.date}T${schedule.time}:00`,
  scheduleFrequency: schedule.frequency,
  startDate: schedule.date,
  endDate: schedule.hasEnd ? schedule.endDate : null,
  recurrence: isCustom(schedule) ? schedule.recurrence : 1,
  cronExpression: cronExpression(schedule),
});

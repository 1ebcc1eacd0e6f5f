import dayjs, { type Dayjs } from 'dayjs';
import type { AnnouncementData } from '../../src/app/features/announcements/announcement.records';

/** Days and times are those of the server's own clock: the app sends no time zone. */
export interface Timetable extends Pick<AnnouncementData, 'scheduleFrequency' | 'endDate' | 'recurrence'> {
  cronExpression: string;
  startDate: string;
}

/** The moments that lie after `since`, up to and with `until`. */
export function momentsOf(timetable: Timetable, since: number, until: number): number[] {
  const { cronExpression, scheduleFrequency, startDate, endDate } = timetable;
  const [, minute, hour] = cronExpression.split(' ').map(Number);
  const lastDay = scheduleFrequency === 'ONCE' ? startDate : endDate;
  const end = lastDay ? Math.min(until, +dayjs(lastDay).endOf('day')) : until;

  const moments: number[] = [];
  for (let day = dayjs(Math.max(since, +dayjs(startDate))).startOf('day'); +day <= end; day = day.add(1, 'day')) {
    const moment = +day.hour(hour).minute(minute);
    if (moment > since && moment <= end && isOn(timetable, day)) moments.push(moment);
  }
  return moments;
}

function isOn({ cronExpression, scheduleFrequency, startDate, recurrence }: Timetable, day: Dayjs): boolean {
  const [dates, months, weekdays] = cronExpression.split(' ').slice(3);
  // The expression has no field for "every second week".
  const weeks = day.diff(dayjs(startDate).startOf('week'), 'week');
  if (scheduleFrequency === 'WEEKLY' && weeks % (recurrence || 1)) return false;
  return allows(dates, day.date()) && allows(months, day.month() + 1) && allows(weekdays, day.day());
}

/** A field lists numbers ("5"), ranges ("1-7") and steps from the first on ("1/3"), or is a star. */
const allows = (field: string, value: number) =>
  field.split(',').some(part => {
    const [range, step] = part.split('/');
    if (step) return (value - 1) % Number(step) === 0;
    const [from, to = from] = range.split('-').map(Number);
    return range === '*' || (value >= from && value <= to);
  });

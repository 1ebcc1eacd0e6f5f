import dayjs from 'dayjs';
import { dayOf, formatDay, wireDay } from '@core/dates/days';
import type { DayLimits } from '@core/records/form-field';
import type { Values } from '@core/server/address';
import type { Association, Mission, MissionChange } from './mission.records';

interface Period {
  startDate?: string;
  endDate?: string;
}

export const dayText = (date: string | null | undefined, pattern?: string) => formatDay(dayOf(date), pattern);

export const daysOf = ({ startDate, endDate }: Period): DayLimits => ({ min: dayOf(startDate), max: dayOf(endDate) });

/** The mission as it is: the server wants all of this, also where only one thing changes. */
export const changeOf = ({ name, status, endDate, description }: Mission): MissionChange => ({
  name,
  status: status ?? 'INPROGRESS',
  endDate: dayOf(endDate) ?? '',
  description: description ?? '',
});

export const periodText = ({ startDate, endDate }: Period) =>
  [startDate, endDate]
    .map(date => dayText(date))
    .filter(Boolean)
    .join(' – ');

/** The nearest day that lies within the limits. */
export function dayWithin(day: string, { min, max }: DayLimits): string {
  if (min && day < min) return min;
  return max && day > max ? max : day;
}

/** It can be read, but nothing is added any more. */
export const isOver = ({ status, deleted }: Mission) => status === 'COMPLETED' || !!deleted;

export const runs = ({ association }: Mission, isAdmin = false) => isAdmin || association?.association === 'OWNER';

export const canEditMembers = (mission: Mission, isAdmin = false) =>
  runs(mission, isAdmin) && mission.status === 'INPROGRESS' && !mission.deleted;

const outside: Association[] = ['NONE', 'INVITEE', 'APPLICANT'];

/** The server has names for those outside and for owners; whatever it calls the others, they are in it. */
export const belongsTo = ({ association, deleted }: Mission) =>
  !deleted && !!association && !outside.includes(association.association);

export const hasApplied = ({ association }: Mission) => association?.association === 'APPLICANT';

export function canApply(mission: Mission, today: string): boolean {
  const due = dayOf(mission.applicationDueDate);
  const isOutside = ['NONE', 'INVITEE'].includes(mission.association?.association ?? '');
  return !!due && due >= today && isOutside && !isOver(mission);
}

/** Until the second day after its start. */
export function isNew({ startDate }: Mission, today: string): boolean {
  const start = dayOf(startDate);
  return !!start && dayjs(start).add(2, 'day').format(wireDay) >= today;
}

/** Both parts of the whole, which add up to 100. Nothing where the server does not tell how far a mission has come. */
export function completion({ completedPercentage }: Mission) {
  if (completedPercentage === undefined || completedPercentage === null) return undefined;
  const completed = Math.round(completedPercentage);
  return { completed, remaining: 100 - completed };
}

export const availableFilter = (applicationDueDate: string, employeeId?: number): Values => ({
  statuses: 'INPROGRESS',
  missionType: 'PUBLIC',
  associations: ['INVITEE', 'NONE', 'APPLICANT'],
  applicationDueDate,
  employeeId,
});

/** An administrator looks after all of them. */
export const boardFilter = (isAdmin: boolean): Values => ({
  statuses: 'INPROGRESS',
  associations: isAdmin ? undefined : ['OWNER', 'MEMBER'],
});

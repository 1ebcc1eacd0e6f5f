import type { HubTask } from '@core/records/hub';
import type { Person } from '@core/records/people';

/** The time that a task is about, as its texts name it. */
export const period = ({ startDate, endDate }: HubTask) => ({ startDate, endDate });

/** How many programs a task covers; its texts name the first. */
export const programsOf = ({ programCount }: HubTask) => Number(programCount ?? 0);

/** Everybody whom a task covers; the card names the first. */
export const everybody = ({ userInfoList }: HubTask): Person[] => userInfoList ?? [];
export const lead = (task: HubTask): Person | undefined => everybody(task)[0];

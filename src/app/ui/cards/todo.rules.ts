import type { HubTask } from '@core/records/hub';
import type { Person } from '@core/records/people';

/** The time that a task is about, as its texts name it. */
export const period = ({ startDate, endDate }: HubTask) => ({ startDate, endDate });

/** Everybody whom a task covers; the card names the first. */
export const everybody = ({ userInfoList }: HubTask): Person[] => userInfoList ?? [];
export const lead = (task: HubTask): Person | undefined => everybody(task)[0];

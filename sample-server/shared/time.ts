import dayjs from 'dayjs';
import type { World } from './world';

export const minute = 60 * 1000;
export const hour = 60 * minute;
export const day = 24 * hour;

export const isoDay = (at: dayjs.ConfigType) => dayjs(at).format('YYYY-MM-DD');

/** The server's day, or one so many days from it. */
export const dayIn = (world: World, days = 0) => isoDay(dayjs(world.now()).add(days, 'day'));

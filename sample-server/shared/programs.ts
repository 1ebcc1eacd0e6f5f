import dayjs from 'dayjs';
import type { World } from './world';

/** A stretch of days, as cards and pages show it. */
export interface Period {
  startDate: string;
  endDate: string;
}

/** What HR runs for the whole company. Can be spread into a card. */
export interface Program extends Period {
  programId: number;
  programName: string;
}

export const dateText = (at: dayjs.ConfigType) => dayjs(at).format('DD-MMM-YYYY');

const monthsOf = { month: 1, quarter: 3, halfYear: 6, year: 12 };

/** The period that the server is in, or one that many before it. */
export function period(world: World, length: 'week' | keyof typeof monthsOf, back = 0): Period {
  const now = dayjs(world.now());
  if (length === 'week') {
    const monday = now.subtract(((now.day() + 6) % 7) + 7 * back, 'day');
    return { startDate: dateText(monday), endDate: dateText(monday.add(6, 'day')) };
  }
  const months = monthsOf[length];
  const start = now.startOf('month').subtract((now.month() % months) + months * back, 'month');
  return { startDate: dateText(start), endDate: dateText(start.add(months, 'month').subtract(1, 'day')) };
}

export const thisYear = (world: World) => dayjs(world.now()).year();

const yearly =
  (firstId: number, name: (year: number) => string) =>
  (year: number): Program => ({
    programId: firstId + (year % 100),
    programName: name(year),
    startDate: `01-Jan-${year}`,
    endDate: `31-Dec-${year}`,
  });

/** Goals are set for the year and reviewed each half-year. */
export const growthProgram = yearly(100, year => `Growth ${year}`);
export const checkInProgram = yearly(200, () => 'How are we doing?');
export const feedbackProgram = yearly(300, year => `360 feedback ${year}`);

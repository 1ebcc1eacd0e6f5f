import { signal } from '@angular/core';
import dayjs, { type Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat.js';
import { formatMoment, isMilliseconds } from './moments';

dayjs.extend(customParseFormat);

/** How days travel. */
export const wireDay = 'YYYY-MM-DD';

const lastSeen = signal('');

/** An app stays open overnight, and on journeys: what follows from today is computed anew on the next day or elsewhere. */
export function followDays() {
  const look = () => lastSeen.set(dayjs().format(`${wireDay} Z`));
  look();
  // The timers of a phone sleep with it.
  document.addEventListener('visibilitychange', look);
  setInterval(look, 60_000);
}

/** The user's own calendar day, not the one that it is in Greenwich. */
export function today(now = Date.now()): string {
  lastSeen();
  return dayjs(now).format(wireDay);
}

/** "dd-MMM-yyyy" and "DD-MMM-YYYY" mean the same. */
const tokens = (pattern: string) => pattern.replace(/d/g, 'D').replace(/y/g, 'Y');

/** A day as written by a pattern, as "YYYY-MM-DD"; nothing when it is none. */
export function parseDay(text: string | undefined | null, pattern = wireDay): string | undefined {
  const day = dayjs(text ?? '', tokens(pattern), true);
  return day.isValid() ? day.format(wireDay) : undefined;
}

/** The day of a date as the server writes it: with a time behind it, as the moment of its midnight, or like "Jun 1, 2026". */
export function dayOf(date: string | number | null | undefined): string | undefined {
  if (isMilliseconds(date)) return new Date(Number(date)).toISOString().slice(0, wireDay.length);
  const text = date ? String(date) : '';
  const moment = dayjs(text);
  return parseDay(text.slice(0, wireDay.length)) ?? (moment.isValid() ? moment.format(wireDay) : undefined);
}

/** Days are shown as written: no time zone moves them. A moment, in milliseconds, is on the user's own day. */
export function formatDay(day: string | number | undefined | null, pattern = 'DD MMM YYYY'): string {
  const text = String(day ?? '');
  const parsed: Dayjs = typeof day === 'number' ? dayjs(day) : dayjs(text.slice(0, wireDay.length), wireDay, true);
  return parsed.isValid() ? formatMoment(parsed, tokens(pattern)) : text;
}

const dayFirst = ['DD-MM-YYYY', 'DD-MMM-YYYY'];

/** A date of a record in whatever form. Left alone, "12-11-2026" is read month first. What is none stays as it is. */
export function writtenDay(date: number | string | null | undefined): string {
  const day = dayFirst.map(pattern => parseDay(String(date), pattern)).find(Boolean);
  return formatMoment(day ?? date, 'DD MMM YYYY') || String(date ?? '');
}

/** Milliseconds of 00:00 UTC of that day. */
export const utcMidnight = (day: string): number => Date.parse(`${day}T00:00:00Z`);

/** The last day that a date field offers: five years on. */
export const latestDay = (from = today()): string => dayjs(from).add(5, 'year').format(wireDay);

import dayjs, { type ConfigType, type Dayjs } from 'dayjs';
import { fromStart, language, languageTag } from '../texts/language';

const partsOfPatterns: [RegExp, Intl.DateTimeFormatOptions][] = [
  [/Y/, { year: 'numeric' }],
  // Digits alone would be read in another order by some.
  [/MM/, { month: 'short' }],
  [/MMMM/, { month: 'long' }],
  [/D/, { day: 'numeric' }],
  [/ddd/, { weekday: 'short' }],
  [/dddd/, { weekday: 'long' }],
  [/h:mm/i, { hour: 'numeric', minute: '2-digit' }],
];

/** Making one takes a hundred times as long as using it. None has a time zone of its own, since a phone travels. */
const formats = new Map<string, Intl.DateTimeFormat>();

function formatOf(tag: string, pattern: string): Intl.DateTimeFormat {
  const key = `${tag} ${pattern}`;
  const parts = partsOfPatterns.flatMap(([mark, options]) => (mark.test(pattern) ? options : []));
  // The years and digits are those of the server's own dates, which stand beside these.
  if (!formats.has(key))
    formats.set(
      key,
      new Intl.DateTimeFormat(tag, Object.assign({ calendar: 'gregory', numberingSystem: 'latn', timeZone: 'UTC' }, ...parts)),
    );
  return formats.get(key)!;
}

/** The server may write them as a text, which would be read as a day of long ago. */
export const isMilliseconds = (value: unknown) => /^\d{9,}$/.test(String(value));

export const momentOf = (value: ConfigType): Dayjs => dayjs(isMilliseconds(value) ? Number(value) : (value ?? NaN));

/** By so much the phone's clock may be ahead of the server's. */
const clocksDiffer = 2 * 60 * 1000;

/** Can the server have written this since then? */
export const isSince = (written: ConfigType, then: number) => momentOf(written).valueOf() > then - clocksDiffer;

/**
 * A date or time for a person to read; nothing for what is none. English is written as the pattern stands. Other
 * languages show its parts in their own words and order, but for digits that begin with the year, as days travel.
 */
export function formatMoment(value: ConfigType, pattern: string): string {
  const moment = momentOf(value);
  if (!moment.isValid()) return '';
  if (language() === 'en_US' || !/MMM|ddd|A|D.*Y/.test(pattern)) return moment.format(pattern);
  // Without the mark, a day behind Latin words would join those and part from its month.
  const asInGreenwich = moment.valueOf() + moment.utcOffset() * 60_000;
  return fromStart(formatOf(languageTag(), pattern).format(asInGreenwich));
}

const englishMonths = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

/** No line ends within this day. */
const unbroken = (day: string) => day.replace(/ /g, '\u00a0').replace(/(?<=[年月])|(?=[年月日])/g, '\u2060');

/** The server writes days as "21-Dec-2026" or "21-12-2026" for everybody. Any other text stays as it is. */
export function inOwnWords(text = ''): string {
  const [, day, name, year] = /^([0-2]\d|3[01])-([A-Z][a-z]{2}|0[1-9]|1[0-2])-(\d{4})$/.exec(text) ?? [];
  const month = /^\d\d$/.test(name) ? +name - 1 : englishMonths.indexOf(name);
  return month < 0 || language() === 'en_US' ? text : unbroken(formatMoment(new Date(+year, month, +day), 'DD-MMM-YYYY'));
}

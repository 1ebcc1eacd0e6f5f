import { tenantConfig } from '@core/config/tenant-config';
import { formatMoment } from '@core/dates/moments';
import type { CalendarDay, DateValue } from './filter.records';

type AnyDay = CalendarDay | DateValue | null | undefined;

const intToIMyDate = (yyyymmdd: number): CalendarDay => ({
  year: Math.floor(yyyymmdd / 10_000),
  month: Math.floor(yyyymmdd / 100) % 100,
  day: yyyymmdd % 100,
});

const strToIMyDate = (yyyymmdd: string) => intToIMyDate(Number(yyyymmdd));

function millisToYYYYMMDD(millis: number): CalendarDay {
  const date = new Date(millis);
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

/** The day that a date stands for, in whichever of its forms it came. */
export function toDay(value: AnyDay): CalendarDay | undefined {
  if (!value) return undefined;
  if (typeof value === 'object') return value;
  const written = /^(\d{8})$|^(\d{4}-\d\d-\d\d)/.exec(String(value));
  if (written) return strToIMyDate(written[0].replaceAll('-', ''));
  return Number.isFinite(Number(value)) ? millisToYYYYMMDD(Number(value)) : undefined;
}

export const dayNumber = ({ year, month, day }: CalendarDay) => year * 10_000 + month * 100 + day;

/** Below 0 when `a` is the earlier day. */
export const difference = (a: CalendarDay, b: CalendarDay) => dayNumber(a) - dayNumber(b);

/** Noon in Greenwich: the same day for whoever reads it. */
export const imyDateToDate = ({ year, month, day }: CalendarDay) => new Date(Date.UTC(year, month - 1, day, 12)).toISOString();

/** Versions are compared as instants. */
export function getDataInMilliSec(version: DateValue | null | undefined): number | null {
  if (!version) return null;
  if (/^\d{8}$/.test(String(version))) return Date.parse(imyDateToDate(strToIMyDate(String(version))));
  return Number(version) || Date.parse(String(version)) || null;
}

/** A day by one of the tenant's patterns, in the user's language. */
export function dateFormat(value: AnyDay, pattern = tenantConfig.get('DATE_FORMAT_FOR_SUMMARY')!): string {
  const day = toDay(value);
  return day ? formatMoment(new Date(day.year, day.month - 1, day.day), pattern) : '';
}

interface DateLabelParts {
  labels?: Record<string, string | undefined>;
  range?: string;
  /** The day of the newest data. */
  dv?: AnyDay;
  sd?: AnyDay;
  ed?: AnyDay;
  /** When the data were last loaded. */
  startDataVersion?: DateValue;
  /** The designer's own words for the period, or the code of one. */
  cd_summary?: string;
  isToShowTime?: boolean;
}

/** The line under a widget's title: "Year to date · Jun 30, 2026", or the two ends of a custom range. */
export function dateLabel({ labels, range, dv, sd, ed, startDataVersion, cd_summary, isToShowTime }: DateLabelParts): string {
  const isCustom = range === 'custom' && !!sd;
  const own = cd_summary && (labels?.[cd_summary] ?? tenantConfig.get(cd_summary, true) ?? cd_summary);
  const period = own || (range && !isCustom && (labels?.[range] ?? tenantConfig.get(range)));
  const days = isCustom ? `${dateFormat(sd)} – ${dateFormat(ed ?? dv)}` : dateFormat(dv ?? ed);
  const loaded = isToShowTime && getDataInMilliSec(startDataVersion);
  return [period, days, loaded && formatMoment(loaded, tenantConfig.get('TIME_FORMAT')!)].filter(Boolean).join(' · ');
}

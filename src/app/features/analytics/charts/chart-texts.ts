import { tenantConfig } from '@core/config/tenant-config';
import { isolated } from '@core/texts/language';
import type { Tooltip } from '@ui/chart/chart-description';
import type { WidgetLabels } from '../data/widget-labels';
import {
  autoFormat,
  formatMeasure,
  getActualsWithUomPos,
  getActuasUomPosIfOnlyConfigured,
  type MeasureFormat,
  numberWithCommas,
} from '../numbers.rules';
import type { ChartConfig, ChartMeasure, MeasurePoint } from './chart.records';

const present = (lines: (string | number | false | null | undefined)[]) => lines.filter(Boolean).map(String);

const grouped = (value: unknown, { formatString, uomConfig, uom }: MeasureFormat) =>
  getActualsWithUomPos(numberWithCommas(value, formatString), uomConfig, uom);

const groupedIfConfigured = (value: unknown, { formatString, uomConfig, uom }: MeasureFormat) =>
  getActuasUomPosIfOnlyConfigured(numberWithCommas(value, formatString), uomConfig, uom);

/** What is written at a point: its value, with its status where asked for. A value of 0 has no label. */
export function dataLabel({ y, value, measure }: MeasurePoint, settings: ChartConfig['data_label'] = {}): string {
  if (!y) return '';
  const actual = settings.show_actual === false ? '' : autoFormat(y, measure.formatString);
  const status = settings.show_status && value.status ? `${autoFormat(value.status, measure.formatString)} %` : '';
  const separator = measure.data_points?.separator;
  const between = !separator ? ', ' : /^<br/i.test(separator) ? '\n' : ` ${separator} `;
  return present([actual, status]).join(between);
}

/** Of a slice of a pie, funnel or pyramid. */
export function partLabel(
  name: string,
  { y, measure }: MeasurePoint,
  total: number,
  settings: ChartConfig['data_label'],
): string {
  const actual = autoFormat(y, measure.formatString);
  if (!settings) return `${name} ${actual}`;
  const share = total && `${autoFormat((100 * (y ?? 0)) / total, '###')}%`;
  const separator = settings.show_actual && settings.show_perct ? ', ' : ':';
  return present([name, settings.show_actual && actual, settings.show_perct && share]).join(separator);
}

/** Actual, target, status and trend, as far as there are any. */
export function figureLines(
  { value, measure }: MeasurePoint,
  labels: WidgetLabels,
  names: { actual?: string; target?: string } = {},
) {
  const { actual, target, status, trend } = value;
  return present([
    actual && `${names.actual ?? labels.actual ?? 'Actual'}: ${isolated(grouped(actual, measure))}`,
    target && `${names.target ?? labels.target ?? 'Target'}: ${isolated(grouped(target, measure))}`,
    status && `${labels.dashboardShortStatus ?? 'P'}: ${numberWithCommas(status, '##0.#')}%`,
    trend && `${labels.dashboardShortTrend ?? 'T'}: ${numberWithCommas(trend, tenantConfig.get('TREND_NUMBER_FORMAT'))}%`,
  ]);
}

export const pointTooltip = (category: string, seriesName: string, { y, measure, dimNote }: MeasurePoint): Tooltip => ({
  heading: category,
  lines: present([present([seriesName.trim(), grouped(y, measure)]).join(': '), dimNote]),
});

export const timeSeriesTooltip = (category: string, seriesName: string, { y, measure, dimNote }: MeasurePoint): Tooltip => ({
  heading: category,
  lines: present([`${seriesName} ${grouped(y, measure)}`.trim(), dimNote]),
});

/** `total` is that of the point's stack or pie. */
export const stackedTooltip = (
  category: string,
  seriesName: string,
  { y, measure, dimNote }: MeasurePoint,
  total?: number,
): Tooltip => ({
  heading: present([category, seriesName.trim()]).join('\\'),
  lines: present([formatMeasure(y, measure), total && `${numberWithCommas((100 * (y ?? 0)) / total, '###')}%`, dimNote]),
});

interface Reading {
  value: number | undefined;
  measure: ChartMeasure | undefined;
}

export const isMillis = (measure: ChartMeasure | undefined) => /^(ms|millis(econds?)?)$/i.test(measure?.uom ?? '');

/** A length of time as "1:05:09". */
export function millisToTime(millis: number): string {
  const seconds = Math.round(Math.abs(millis) / 1000);
  const twoDigits = (part: number) => String(Math.floor(part) % 60).padStart(2, '0');
  return `${millis < 0 ? '-' : ''}${Math.floor(seconds / 3600)}:${twoDigits(seconds / 60)}:${twoDigits(seconds)}`;
}

/** Of a dot or a bubble: a line for each axis. */
export function scatterTooltip(name: string, readings: Reading[], dimNote?: string): Tooltip {
  const lines = readings.map(({ value, measure }, axis) => {
    if (!measure || value === undefined) return '';
    return `${measure.name} - ${axis === 0 && isMillis(measure) ? millisToTime(value) : groupedIfConfigured(value, measure)}`;
  });
  return { heading: name.trim(), lines: present([...lines, dimNote]) };
}

/** The readings in the order open, high, low, close. */
export const candleStickTooltip = (readings: Reading[]): Tooltip => ({
  lines: present(
    ['Open', 'High', 'Low', 'Close'].map((name, index) => {
      const { value, measure } = readings[index];
      return value && measure && `${measure.name === 'N/A' ? name : measure.name} ${groupedIfConfigured(value, measure)}`;
    }),
  ),
});

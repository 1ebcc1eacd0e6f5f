import { tenantConfig } from '@core/config/tenant-config';
import { colon, isolated } from '@core/texts/language';
import { listOf } from '@core/values/lists';
import { dateFormat } from '../data/date-utils';
import type { MeasureCell, MeasureValue, pageSection } from '../data/section.records';
import { answerOf, readConfig } from '../data/section.rules';
import { autoFormat, formatMeasure, toNumber } from '../numbers.rules';
import { measuresOf, type ShownMeasure, valueOf } from './measures.rules';

/** One measure as one value. */
export interface SummaryDatum {
  measure: ShownMeasure;
  value: MeasureValue;
  /** The two as a chart reads them. */
  cell: MeasureCell;
  /** The trend in the designer's words. */
  trendCustomText?: string;
}

/** The measures of a section that have a value. */
export function summary(section: pageSection, response = section.content?.response, hasTarget = true): SummaryDatum[] {
  const { type, widgetType, trend } = readConfig(section);
  const record = listOf(response?.data)[0];
  return measuresOf(section, response).flatMap(measure => {
    const found = valueOf(measure, record);
    if (!found || (toNumber(found.actual) === undefined && !found.text)) return [];
    const isTargetOff = !hasTarget || (type === 'pivot' && widgetType === 'pivot' && !measure.settings.target?.enable);
    const value = isTargetOff ? { ...found, target: undefined } : found;
    const trendCustomText = trend?.enable && trend.format ? fillIn(trend.format, value, measure) : undefined;
    const metadata = { msr_id: measure.id, msr_uom: measure.uom, formatString: measure.formatString };
    const cell = { name: measure.name, value, metadata };
    return [{ measure, value, cell, trendCustomText }];
  });
}

/** A designer's sentence with the figures in the place of "@actual", "@past" and the like. */
export function fillIn(template: string, value: MeasureValue, measure: ShownMeasure): string {
  const plain = measure.formatString ?? tenantConfig.get('NUMBER_FORMAT')!;
  const signed = plain.startsWith('+') ? plain : `+/-${plain}`;
  const words: Record<string, string> = {
    actual: autoFormat(value.actual, plain),
    target: autoFormat(value.target, plain),
    past: autoFormat(value.past, plain),
    trend: autoFormat(value.trend, tenantConfig.get('TREND_NUMBER_FORMAT')),
    t_variance: autoFormat((toNumber(value.actual) ?? NaN) - (toNumber(value.past) ?? NaN), signed),
    variance: autoFormat(value.gap, signed),
    t_date: dateFormat(measure.response?.timeFilter?.ted, tenantConfig.get('DATE_FORMAT')),
  };
  const marks = new RegExp(`@(${Object.keys(words).join('|')})`, 'gi');
  return String(template).replace(marks, (_, word: string) => words[word.toLowerCase()]);
}

/** "Actual: 5", "Target: 4", "Variance: 1", as far as there are such figures. */
export function summaryLine({ value, measure }: SummaryDatum, t: (key: string) => string): string[] {
  const target = formatMeasure(value.target, measure);
  const parts = {
    actual: formatMeasure(value.actual, measure),
    target,
    variance: target && (toNumber(value.gap) === 0 ? '0' : formatMeasure(value.gap, measure)),
  };
  return Object.entries(parts).flatMap(([key, text]) => (text ? `${t(key)}${colon()}${isolated(text)}` : []));
}

const comparisionColumnsKey = ['TARGET', 'CYPP', 'LYPP'] as const;

/** A range of a period widget. */
interface PeriodRange {
  name: string;
  datum?: SummaryDatum;
  /** The range is no period, but a comparison within that of the summary. */
  compare?: (typeof comparisionColumnsKey)[number];
}

export function renderPeriodWidget(section: pageSection, appliedRange: string | undefined) {
  const { filter, ranges: wanted, enableSameAxis } = readConfig(section);
  const range = (filter?.strict ? filter.range : appliedRange) ?? 'ytd';
  const ranges = listOf(wanted).map(({ key, title, isTargetEnabled }): PeriodRange => {
    const code = String(key).toUpperCase();
    const compare = comparisionColumnsKey.find(column => column === code);
    const hasTarget = !!compare || (isTargetEnabled !== false && isTargetEnabled !== 0);
    const datum = summary(section, answerOf(section, code)?.response, hasTarget).at(0);
    return { name: title || tenantConfig.get(code)!, datum, compare };
  });
  const figures = ranges
    .flatMap(({ datum }) => [datum?.value.actual, datum?.value.target])
    .map(figure => toNumber(figure) ?? 0);
  return {
    summary: summary(section, answerOf(section, range)?.response),
    range,
    ranges,
    /** The end of every range's axis, so that they can be compared. */
    max: (enableSameAxis && Math.max(0, ...figures)) || undefined,
  };
}

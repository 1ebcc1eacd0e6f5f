import { colon, isolated } from '@core/texts/language';
import { listOf } from '@core/values/lists';
import { defaultColor } from '../charts/chart-theme';
import type { NamedValue } from '../charts/chart.records';
import { tinyChart } from '../charts/tiny-chart';
import { dateFormat } from '../data/date-utils';
import type { pageSection } from '../data/section.records';
import { componentsOf, readComponent } from '../data/section.rules';
import type { WidgetLabels } from '../data/widget-labels';
import { autoFormat, formatMeasure, toNumber } from '../numbers.rules';
import { contestConfig, type ContestEntry, type ContestMeasure, type RewardRule, type TeamRow } from './contest.records';

export const hasSeveralTargets = (type = '') => ['progress_n_target', 'half_gauge_n_target'].includes(type);
export const hasCharts = (type = '') => ['bar', 'gauge', 'progressbar'].includes(type) || hasSeveralTargets(type);

const measuresOf = ({ metrics }: Pick<ContestEntry, 'metrics'> = {}) =>
  (metrics?.measures ?? []).filter(measure => measure?.metadata && measure.value);

export function contestPeriod(section: pageSection): string {
  const { startDate, endDate } = contestConfig(section).contestData ?? {};
  return startDate && endDate ? `${dateFormat(startDate)} – ${dateFormat(endDate)}` : '';
}

/** The rewards of one measure from the lowest up. Of a range like "10,50" the end counts. */
export function rewardsOf({ MEASURE_ID, MEASURE_FORMAT }: ContestMeasure['metadata'], rules: RewardRule[]): NamedValue[] {
  return rules
    .flatMap(({ measureId, rewardName, ruleValue }, index) => {
      const text = String(ruleValue);
      const value = toNumber(text.indexOf(',') > 0 ? text.split(',')[1] : text);
      if (String(measureId) !== String(MEASURE_ID) || value === undefined) return [];
      const [color] = defaultColor[index % defaultColor.length];
      return { name: rewardName, value, displayValue: autoFormat(value, MEASURE_FORMAT), color };
    })
    .sort((a, b) => a.value - b.value);
}

/** One row for each measure, with its figures written out. */
export function contestRows(section: pageSection, entry: ContestEntry | undefined) {
  return measuresOf(entry).map(({ metadata, value }) => {
    const own = readComponent(componentsOf(section).find(({ measureId }) => String(measureId) === String(metadata.MEASURE_ID)));
    const format = { formatString: metadata.MEASURE_FORMAT, uomConfig: own.uomConfig, uom: metadata.MEASURE_UOM };
    const written = (figure: unknown) => (toNumber(figure) === undefined ? '' : formatMeasure(toNumber(figure), format));
    return {
      fullName: own.name || metadata.MEASURE_NAME || '',
      metadata,
      value,
      type: own.type,
      isText: !!value.text || own.type === 'text',
      actual: value.text || written(value.actual),
      target: value.textTarget || written(value.target),
      gap: value.gapText || (toNumber(value.gap) === 0 ? '0' : written(value.gap)),
      contestRewardData: entry,
    };
  });
}

export type ContestRow = ReturnType<typeof contestRows>[number];

export function chartOf(section: pageSection, row: ContestRow, rules: RewardRule[], labels: WidgetLabels) {
  const { contestType } = contestConfig(section);
  const { MEASURE_ID, MEASURE_FORMAT, MEASURE_UOM } = row.metadata;
  const metadata = { msr_id: Number(MEASURE_ID), formatString: MEASURE_FORMAT, msr_uom: MEASURE_UOM };
  const value = { ...row.value, actual: toNumber(row.value.actual), target: toNumber(row.value.target) };
  const cell = { name: row.fullName, value, metadata };
  if (hasSeveralTargets(contestType))
    return tinyChart(section, cell, { labels, type: contestType, config: { targets: rewardsOf(row.metadata, rules) } });
  return tinyChart(section, cell, { labels, type: row.type ?? contestType });
}

/** The line under a chart: the designer's, with "@actual", "@target" and "@variance" filled in, or else those three. */
export function getSummary(
  summary: string | undefined,
  row: Pick<ContestRow, 'actual' | 'target' | 'gap'>,
  t: (key: string) => string,
) {
  const figures: Record<string, string> = { actual: row.actual, target: row.target, variance: row.target && row.gap };
  if (summary) return summary.replace(/@(actual|target|variance)/gi, (_, name: string) => figures[name.toLowerCase()]);
  return Object.entries(figures)
    .flatMap(([name, figure]) => (figure ? `${t(name)}${colon()}${isolated(figure)}` : []))
    .join(' | ');
}

export function teamTable(section: pageSection, team: TeamRow[]) {
  const columns = listOf(contestConfig(section).teamContestHeader).filter(({ enable }) => Number(enable) === 1);
  const cellOf = (row: TeamRow, property: string) => {
    const measure = measuresOf(row).find(({ metadata }) => `m${metadata.MEASURE_ID}` === property);
    if (!measure) return String(row[property] ?? '');
    return autoFormat(measure.value.actual, measure.metadata.MEASURE_FORMAT) || (measure.value.text ?? '');
  };
  /** Servers may name no column: a measure has a name of its own. */
  const nameOf = (property: string) => {
    const component = componentsOf(section).find(({ measureId }) => `m${measureId}` === property);
    const figure = team.flatMap(row => measuresOf(row)).find(({ metadata }) => `m${metadata.MEASURE_ID}` === property);
    return readComponent(component).name || figure?.metadata.MEASURE_NAME || '';
  };
  return {
    columns: columns.map(({ label, propertyName }) => label ?? nameOf(propertyName)),
    rows: team.map(row => columns.map(({ propertyName }) => cellOf(row, propertyName))),
  };
}

/*
 * Turns a section into the description of its chart by choosing among the builders. The section is
 * first read into a source, and a time axis gets its missing periods. The build then takes the
 * first path that fits: a kind with its own form, a tiny chart, a stack with targets, or the
 * general builders, whose series may be cut for a card beforehand. A matrix leaves this path and
 * makes tiny charts on a common scale. Steps that change a source work on a copy, so the section
 * stays as it came.
 */
import { listOf } from '@core/values/lists';
import { createSingleSeriesChartFilter } from '../data/request.rules';
import type { pageSection } from '../data/section.records';
import { butterflyAsChartType, componentsOf, isLandscapeKind } from '../data/section.rules';
import { axisChart, butterfly, inlineColumn, spider, timeSeries } from './axis-charts';
import { cellsOf, type ChartOptions, type ChartSource, sourceOf } from './chart-source';
import type { ChartData, WidgetDescription } from './chart.records';
import { commonOptions } from './common-options';
import { everyPeriod } from './every-period';
import { mapChart } from './map-chart';
import { donut, funnelOrPyramid, pie, treemap } from './part-charts';
import { candlestick, gantt, scatterOrBubble } from './point-charts';
import {
  chartTotalColumn,
  columnsOf,
  multipleDimensionChart,
  multipleMeasureChart,
  singleDimensionNMeasureChart,
  stackedActualAndTarget,
} from './series';
import { journey, waterfall } from './step-charts';
import { isTinyType, tinyChart } from './tiny-chart';

const pointsOnCard = 6;

function newestCandles(source: ChartSource): WidgetDescription {
  const isCut = !source.isPage && source.records.length > pointsOnCard;
  return { ...candlestick(isCut ? { ...source, records: source.records.slice(-pointsOnCard) } : source), isCut };
}

/** Kinds of widget whose answer has a form of its own. */
const byKind = new Map<string, (source: ChartSource) => WidgetDescription>([
  ['scatter', scatterOrBubble],
  ['bubble', scatterOrBubble],
  ['candlestick', newestCandles],
  ['projectManagement', gantt],
  ['map', mapChart],
]);

type Builder = (data: ChartData, source: ChartSource) => WidgetDescription;

/**
 * A code that isn't listed here ends as a time series or as a chart with axes.
 */
const byChartType = new Map<string, Builder>([
  ['pie', pie],
  ['donut', donut],
  ['funnel', funnelOrPyramid],
  ['funnel(inverted)', funnelOrPyramid],
  ['pyramid', funnelOrPyramid],
  ['pyramid(inverted)', funnelOrPyramid],
  ['treemap', treemap],
  ['waterfall', waterfall],
  ['journey', journey],
  ['inline-column', inlineColumn],
]);

const isButterfly = ({ kind, chartType }: ChartSource) => kind === 'butterfly' || chartType === 'butterfly';
const isTimeSeries = ({ kind, config }: ChartSource) => kind === 'timeseries' || !!config.isTimeSeries;
const hasTwoDimensions = ({ records }: ChartSource) => records.some(({ cols }) => listOf(cols).length);
/**
 * Needs two hyphens: 'stacked-target-bar' matches, and its third part 'bar' becomes the chart
 * type, while 'stacked-column' is an ordinary chart.
 */
const isStackedWithTargets = ({ chartType }: ChartSource) => /^stack[^-]*-[^-]+-/.test(chartType);

function builderOf(source: ChartSource): Builder {
  // This goes first because the kind alone can make a butterfly, whatever the chart type says.
  if (isButterfly(source)) return butterfly;
  if (source.chartType.startsWith('spider')) return spider;
  return byChartType.get(source.chartType) ?? (isTimeSeries(source) ? timeSeries : axisChart);
}

/** A card has room for the newest periods, or for the first few columns or bars. */
function cutForCard(data: ChartData, source: ChartSource): ChartData {
  const { kind, chartType, isPage, records } = source;
  const isCut = kind === 'trend' || isTimeSeries(source) || chartType === 'column' || chartType === 'bar';
  if (isPage || !isCut || data.categories.length <= pointsOnCard) return data;
  // With two dimensions the categories are the columns, so it is a column and not a record that
  // tells whether the axis is one of time.
  const [member] = hasTwoDimensions(source) ? columnsOf(source) : records;
  const isTime = kind === 'trend' || isTimeSeries(source) || !!member?.metadata?.d_tim_g;
  // Categories and series go through the same cut, because points belong to categories by
  // position.
  const cut = <T>(list: T[]) => (isTime ? list.slice(-pointsOnCard) : list.slice(0, pointsOnCard));
  return {
    isCut,
    categories: cut(data.categories),
    series: data.series.map(series => ({ ...series, data: cut(series.data) })),
  };
}

function dataOf(source: ChartSource): ChartData {
  // A single component with content of its own is enough for this path, and it is asked first
  // because the section's own records may then be empty.
  if (componentsOf(source.section).some(({ content }) => content)) return cutForCard(multipleMeasureChart(source), source);
  if (hasTwoDimensions(source)) return cutForCard(multipleDimensionChart(source), source);
  const data = cutForCard(singleDimensionNMeasureChart(source), source);
  // Among the parts of a whole, the whole would count twice.
  return builderOf(source) === axisChart ? chartTotalColumn(data, source) : data;
}

function build(source: ChartSource): WidgetDescription {
  const own = byKind.get(source.kind);
  if (own) return own(source);
  // Only the first cell of the first record counts for a tiny chart. Without one the section goes
  // on and may end as the empty chart below.
  const [figure] = cellsOf(source.records[0]);
  if (figure && isTinyType(source.chartType)) return tinyChart(source.section, figure, source);
  if (isStackedWithTargets(source))
    return axisChart(stackedActualAndTarget(source), { ...source, chartType: source.chartType.split('-')[2] });
  const data = dataOf(source);
  if (!data.series[0]?.data.length) return { chart: { type: 'column' }, series: [] };
  return { ...builderOf(source)(data, source), isCut: data.isCut };
}

/** On the axis of a time series, a period without figures keeps its place. */
function onTime(source: ChartSource): ChartSource {
  // Kinds with their own builder are left alone, even if isTimeSeries is set.
  if (!isTimeSeries(source) || byKind.has(source.kind)) return source;
  if (!hasTwoDimensions(source)) return { ...source, records: everyPeriod(source.records) };
  return { ...source, response: { ...source.response, col_summary: everyPeriod(columnsOf(source)) } };
}

/** The chart of a section. One without figures gives a chart without series. */
export function describeChart(section: pageSection, options: ChartOptions): WidgetDescription {
  const source = onTime(sourceOf(butterflyAsChartType(section) ?? section, options));
  // The built chart is spread last, so its own settings win: a map switches the common legend off
  // this way.
  return { ...commonOptions(source.config), ...build(source) };
}

export const isMatrix = (section: pageSection) => /^matrix\b/.test(section.chartType ?? '');

/** A small chart for each member, all on one scale. */
export function describeMatrix(section: pageSection, options: ChartOptions): { name: string; data: WidgetDescription }[] {
  const { records, chartType } = sourceOf(section, options);
  // 'matrix-pie' gives 'pie', and a bare 'matrix' gives columns.
  const type = chartType.split('-')[1] ?? 'column';
  const members = records.flatMap(record =>
    cellsOf(record)
      .slice(0, 1)
      .map(cell => ({ record, cell })),
  );
  // Targets count as well as actuals, so that no member outgrows the common scale. It starts at 0,
  // which is also the result when all figures are missing or negative.
  const max = members.reduce((most, { cell: { value } }) => Math.max(most, value.actual ?? 0, value.target ?? 0), 0);
  const config = { legend: false as const, dataLabels: false, height: type === 'pie' ? 180 : 80 };
  return members.map(({ record, cell }) => {
    const name = String(record.name ?? '');
    const chart = tinyChart(section, cell, { labels: options.labels, type, max, config });
    const metadata = [{ ...createSingleSeriesChartFilter(record, cell.metadata.msr_id), title: name }];
    const series = chart.series.map(one => ({ ...one, data: one.data.map(point => ({ ...point, metadata })) }));
    return { name, data: { ...chart, series } };
  });
}

/** Charts that want the phone on its side. */
export function needsLandscape(section: pageSection): boolean {
  // The labels can be empty, since only the number of columns is read from this source.
  const source = sourceOf(section, { labels: {} });
  const columns = hasTwoDimensions(source) ? columnsOf(source) : source.records;
  return isLandscapeKind(section) || (source.chartType === 'column' && columns.length > 10);
}

import { uniqueBy } from '@core/values/lists';
import { sum } from '@core/values/numbers';
import type { SeriesKind } from '@ui/chart/chart-description';
import { autoFormat } from '../numbers.rules';
import { type ChartSource, extractMillis, statusOf } from './chart-source';
import { dataLabel, figureLines, pointTooltip, stackedTooltip, timeSeriesTooltip } from './chart-texts';
import type { ChartData, ColorScale, MeasurePoint, MeasureSeries, WidgetDescription } from './chart.records';
import { valueAxes } from './common-options';
import { seriesKind } from './series';

export const sumOf = (points: (MeasurePoint | undefined)[]) => sum(points.map(point => point?.y ?? 0));

const rotations: Record<number, number> = { 1: -90, 2: -45 };

/** The levels that occur among the status colours, for each measure. */
export function setScaleForMeasures(series: MeasureSeries[]): ColorScale[] | undefined {
  const scales = new Map<string, Map<string, string>>();
  const points = series.flatMap(({ measure: { name }, data }) => data.map(point => ({ ...point, name })));
  for (const { name, measure, value } of points) {
    const { color, meaning } = statusOf(measure, value);
    if (color && meaning) scales.set(name, (scales.get(name) ?? new Map()).set(meaning, color));
  }
  return scales.size ? [...scales].map(([name, levels]) => ({ name, levels: [...levels] })) : undefined;
}

/**
 * Where the designer says nothing of it, columns and bars have their figures, unless a line runs through these. A time
 * axis has too many of them.
 */
const hasFigures = ({ series }: ChartData, { chartType, config, kind }: ChartSource) =>
  !config.isTimeSeries && kind !== 'timeseries' && series.every(({ type }) => /^(column|bar)$/.test(type ?? chartType));

function withTexts(series: MeasureSeries, chart: ChartData, source: ChartSource): MeasureSeries {
  const { categories, series: all } = chart;
  const { config, labels } = source;
  const isWritten = hasFigures(chart, source);
  const stack = series.stack ? all.filter(({ stack }) => stack === series.stack) : [];
  const target = all.find(other => other.isTarget && other.measure.id === series.measure.id);
  const data = series.data.map((point, index) => {
    const { enable = isWritten, displayStackValue } = point.measure.data_points ?? {};
    const label =
      enable && (stack.length < 2 || displayStackValue)
        ? dataLabel(point, series.isTarget ? {} : config.data_label)
        : undefined;
    const category = categories[index];
    if (stack.length > 1)
      return {
        ...point,
        label,
        tooltip: stackedTooltip(category, series.name, point, sumOf(stack.map(({ data }) => data[index]))),
      };
    if (!target || series.isTarget || !point.y || point.y !== point.value.actual)
      return { ...point, label, tooltip: pointTooltip(category, series.name, point) };
    const lines = figureLines(point, labels, { actual: series.name.trim() || undefined, target: target.name });
    return { ...point, label, tooltip: { heading: category, lines } };
  });
  return { ...series, data };
}

function stackLabels(chart: ChartData, source: ChartSource): string[] | undefined {
  const { categories, series } = chart;
  const isWritten = hasFigures(chart, source);
  const stacked = series.filter(({ stack }) => stack);
  if (stacked.length < 2 || stacked.some(({ stack }) => stack !== stacked[0].stack)) return undefined;
  const totals = categories.map((_, index) => {
    const measure = stacked[0].data[index]?.measure;
    const total = sumOf(stacked.map(({ data }) => data[index]));
    return total && (measure?.data_points?.enable ?? isWritten) ? autoFormat(total, measure.formatString) : '';
  });
  return totals.some(Boolean) ? totals : undefined;
}

/** Columns, bars, lines and areas. */
export function axisChart(data: ChartData, source: ChartSource): WidgetDescription {
  const { config, chartType, isPage } = source;
  const type: SeriesKind = seriesKind(chartType) ?? 'column';
  const yAxis = valueAxes(source);
  const { enable: scrolls, minCol = 0 } = config.scroll ?? {};
  const series = data.series.map(plain => {
    const one = withTexts(plain, data, source);
    const kind = one.type ?? type;
    // A line has one colour: with status colours, that of its last coloured point.
    const status = /^(sp)?line$/.test(kind) && one.measure.ssc ? one.data.findLast(({ color }) => color)?.color : undefined;
    const axis = yAxis.findIndex(({ title }) => title && title === one.measure.axis_name);
    return {
      ...one,
      color: status ?? one.color,
      colorByPoint: one.colorByPoint && /column|bar/.test(kind),
      yAxis: Math.max(0, axis),
    };
  });
  return {
    chart: { type },
    series,
    xAxis: {
      categories: data.categories,
      title: config.xAxis,
      max: isPage && scrolls && minCol > 0 && minCol < data.categories.length ? minCol - 1 : undefined,
    },
    yAxis,
    labelRotation: rotations[parseInt(String(config.data_label?.orientation))],
    stackLabels: stackLabels(data, source),
    scaleColor: setScaleForMeasures(data.series),
  };
}

/** Columns without axes, read by their labels. */
export function inlineColumn(data: ChartData, source: ChartSource): WidgetDescription {
  const plain = axisChart(data, source);
  const series = plain.series.map((one, row) => ({
    ...one,
    data: one.data.map((point, index) => ({ ...point, label: dataLabel(data.series[row].data[index]) })),
  }));
  return { ...plain, series, yAxis: [{ hideLabels: true, hideGrid: true }] };
}

/** "spider", "spider-area", "spider-column". */
export function spider(data: ChartData, source: ChartSource): WidgetDescription {
  const type = seriesKind(source.chartType.split('-')[1]) ?? 'line';
  const series = data.series.map((one): MeasureSeries => ({
    ...withTexts(one, data, source),
    type: one.isTarget ? 'line' : type,
    colorByPoint: false,
  }));
  return { chart: { type: 'polar' }, xAxis: { categories: data.categories }, series };
}

const month = 30.5 * 86_400_000;
const stretches: [name: string, months: number][] = [
  ['chartOneMonth', 1],
  ['chartThreeMonths', 3],
  ['chartSixMonths', 6],
  ['chartOneYear', 12],
];

/** Stretches at the end of a time series: those that have something to show, and leave something out. */
export function rangeSelector({ records }: ChartSource): WidgetDescription['rangeSelector'] {
  const times = records.map(extractMillis);
  const end = times.at(-1) ?? NaN;
  const offered = stretches
    .map(([name, months]) => ({
      name,
      from: times.findIndex(time => time !== undefined && time > end - (months - 0.1) * month),
    }))
    .filter(({ from }) => from > 0 && times.length - from >= 6);
  return [...offered, { name: 'chartAllTime', from: 0 }];
}

export function timeSeries(data: ChartData, source: ChartSource): WidgetDescription {
  const plain = axisChart(data, source);
  const series = data.series.map((one, row) => ({
    ...plain.series[row],
    colorByPoint: false,
    data: one.data.map((point, index) => ({
      ...point,
      label: data.series.length === 1 ? plain.series[row].data[index].label : undefined,
      tooltip: timeSeriesTooltip(data.categories[index], one.name, point),
    })),
  }));
  return { ...plain, series, navigator: true, rangeSelector: rangeSelector(source) };
}

/** Each measure has a wing; a single one shares the chart with its target. A card has both on one side. */
export function butterfly(data: ChartData, source: ChartSource): WidgetDescription {
  const measures = uniqueBy(
    data.series.map(({ measure }) => measure),
    ({ id }) => id,
  );
  const wingOf = ({ measure, isTarget }: MeasureSeries) =>
    measures.length > 1
      ? Math.min(
          1,
          measures.findIndex(({ id }) => id === measure.id),
        )
      : isTarget
        ? 1
        : 0;
  const series = data.series.map((one): MeasureSeries => {
    const points = withTexts(one, data, source).data.map(point => ({ ...point, label: dataLabel(point) }));
    return { ...one, data: points, type: 'bar', colorByPoint: false, yAxis: source.isPage ? wingOf(one) : 0 };
  });
  const xAxis = { categories: data.categories };
  if (!source.isPage) return { chart: { type: 'bar' }, xAxis, series };
  const [{ type }] = valueAxes(source);
  const yAxis = [0, 1].map(wing => {
    const values = series.filter(one => one.yAxis === wing).flatMap(one => one.data.map(({ y }) => y ?? 0));
    return { type, title: measures[wing]?.axis_name, max: Math.max(0, ...values) || undefined };
  });
  return { chart: { type: 'butterfly' }, xAxis, yAxis, series };
}

/*
 * Describes charts whose points need several figures or dates: scatter, bubble, candlestick and
 * gantt. All but the gantt find their measures by axis number, and the order of those numbers
 * fixes which value is x, y and z or open, high, low and close. Their points also carry a filter
 * made from the member or record, while a gantt task draws its dates from nested child records.
 */
import { listOf } from '@core/values/lists';
import { between } from '@core/values/numbers';
import type { ChartSeries } from '@ui/chart/chart-description';
import { dateFormat } from '../data/date-utils';
import type { ChartFilter } from '../data/filter.records';
import { createSingleSeriesChartFilter } from '../data/request.rules';
import type { DataRecord } from '../data/section.records';
import { componentsOf } from '../data/section.rules';
import { autoFormat, toNumber } from '../numbers.rules';
import { rangeSelector } from './axis-charts';
import { cellOf, cellsOf, type ChartSource, extractMillis, statusOf } from './chart-source';
import { candleStickTooltip, isMillis, millisToTime, scatterTooltip } from './chart-texts';
import type { WidgetDescription } from './chart.records';
import { scaleOf, valueAxes } from './common-options';

/** The designer gives each measure its part by the number of an axis. */
const onAxes = ({ measures }: ChartSource, axisIds: number[]) =>
  axisIds.map(id => measures.find(({ axisId }) => axisId === id));

/**
 * Without metadata there is nothing to filter by, so the point gets undefined in place of a list.
 */
const filterOf = (record: DataRecord | undefined, measureId: number | undefined) =>
  record?.metadata && [createSingleSeriesChartFilter(record, measureId)];

/** Dots on two measures, bubbles on three. Each member of the dimension is a series. */
export function scatterOrBubble(source: ChartSource): WidgetDescription {
  const { section, config, records, scale } = source;
  const type = source.kind === 'bubble' ? 'bubble' : 'scatter';
  // An axis without a measure keeps its place as undefined, so the values after it don't shift
  // from y to x.
  const measures = onAxes(source, type === 'bubble' ? [1, 2, 3] : [1, 2]);
  // The last component gives the level whose members become series; a level with id 12 is read
  // from the row as `d_12`.
  const level = componentsOf(section).at(-1)?.dimHierarchyId;

  const series = new Map<string | undefined, ChartSeries<ChartFilter[]>>();
  for (const { col } of records) {
    // Without a level all rows share one nameless series under the key undefined. Its name is a
    // blank and not an empty string, because the check below drops rows whose name is falsy.
    const member = level ? col?.[`d_${level}`] : { name: ' ' };
    const readings = measures.map(measure => ({ measure, value: toNumber(col?.[`m_${measure?.id}`]?.value?.actual) }));
    const [x, y, z] = readings.map(({ value }) => value);
    // Tested before the series is created, so a member without a single complete point leaves no
    // empty series. A missing z doesn't drop the row.
    if (!member?.name || x === undefined || y === undefined) continue;
    // Grouped by key, not by name, so two members that share a name stay separate series.
    if (!series.has(member.key)) series.set(member.key, { name: String(member.name), data: [] });
    const { name, data } = series.get(member.key)!;
    data.push({
      x,
      y,
      z,
      name: name.trim(),
      tooltip: scatterTooltip(name, readings, member.metadata?.dimNote),
      metadata: filterOf(member, measures[0]?.id),
    });
  }
  const [yAxis] = valueAxes(source);
  return {
    chart: { type, zoomType: 'xy' },
    series: [...series.values()],
    figureNames: measures.map(measure => measure?.name ?? ''),
    xAxis: {
      title: config.xAxis,
      type: scaleOf(scale?.xAxis ?? config.scaleType),
      write: isMillis(measures[0]) ? millisToTime : undefined,
    },
    yAxis: [yAxis],
  };
}

export function candlestick(source: ChartSource): WidgetDescription {
  // The axis numbers follow the order open, high, low, close of the destructuring below, so axis 2
  // holds the close.
  const measures = onAxes(source, [1, 3, 4, 2]);
  const data = source.records.map(record => {
    // Columns come before the record itself: a figure is taken from the first holder that has a
    // cell for the measure.
    const holders = [...listOf(record.cols), record];
    const readings = measures.map(measure => ({
      measure,
      value: measure && toNumber(holders.map(holder => cellOf(holder, measure.id)).find(Boolean)?.value.actual),
    }));
    const [open, high, low, close] = readings.map(({ value }) => value);
    const metadata = filterOf(record, measures[0]?.id);
    // A candle without a close is placed at its open, and one with neither has a null `y`.
    return { y: close ?? open ?? null, candle: { open, high, low, close }, tooltip: candleStickTooltip(readings), metadata };
  });
  return {
    chart: { type: 'candlestick' },
    series: [{ name: ' ', data, showInLegend: false }],
    xAxis: { categories: source.records.map(({ name }) => String(name ?? '')), title: source.config.xAxis },
    yAxis: valueAxes(source),
    navigator: true,
    rangeSelector: rangeSelector(source),
  };
}

/** The tasks that are seen without scrolling. */
const tasksInSight = 4;

/** A record is a task: its first child is the day it begins, and that one's the day it ends, with how much is done. */
export function gantt({ records, measures: [measure], labels, today }: ChartSource): WidgetDescription {
  const name = measure && measure.name !== 'N/A' ? measure.name : (labels.actual ?? 'Actual');
  const data = records.flatMap(record => {
    const [first] = listOf(record.children);
    const [last] = listOf(first?.children);
    const [start, end] = [extractMillis(first), extractMillis(last)];
    // A task needs both days; a record that lacks one is left out and doesn't count towards
    // `isCut`.
    if (start === undefined || end === undefined) return [];
    const value = cellsOf(last)[0]?.value ?? {};
    // An amount of 45 becomes 0.45 below, while 0.45 stays as it is; exactly 1 is read as the
    // whole, not as one per cent.
    const amount = toNumber(value.actual) ?? 0;
    // Some servers count in shares, some in per cent.
    const done = between(amount > 1 ? amount / 100 : amount, 0, 1);
    // The status colour goes before the measure's own. With neither, `fill` is empty and the grey
    // for the rest of the bar is left out too.
    const fill = measure && (statusOf(measure, value).color ?? measure.color);
    // The ISO text is in UTC, so the day handed to `dateFormat` doesn't depend on the local time
    // zone.
    const days = [start, end].map(day => dateFormat(new Date(day).toISOString().slice(0, 10))).join(' - ');
    const tooltip = { heading: record.name, lines: [days, `${name}: ${autoFormat(100 * done, '###')}%`] };
    return [{ name: String(record.name ?? ''), y: done, task: { start, end, fill }, color: fill && 'grey', tooltip }];
  });
  // The axis counts tasks from 0: nine tasks give a maximum of 3 and are cut, two give 1, and none
  // gives 0 rather than -1.
  return {
    chart: { type: 'gantt' },
    series: [{ name, data }],
    yAxis: [{ min: 0, max: Math.max(0, Math.min(tasksInSight, data.length) - 1) }],
    isCut: data.length > tasksInSight,
    today,
  };
}

import 'echarts/lib/chart/bar';
import 'echarts/lib/chart/line';
import 'echarts/lib/chart/scatter';
import 'echarts/lib/component/grid';
import type { ChartDescription, ChartPoint, ChartSeries, ValueAxis } from '../chart-description';
import { axisText, categoryLabels, gradientOf, ink, inkOn, labelText, shortened, sideLabels, type View, widest } from './look';

const corner = 5;

const isLying = ({ chart }: ChartDescription) => chart.type === 'bar';
const isCloud = ({ chart }: ChartDescription) => chart.type === 'scatter' || chart.type === 'bubble';

export const categoriesOf = ({ xAxis, series }: ChartDescription) =>
  xAxis?.categories ?? series[0]?.data.map(({ name = '' }) => name) ?? [];

export function valueAxis(axis: ValueAxis, write = shortened) {
  const isLogarithmic = axis.type === 'logarithmic';
  return {
    type: isLogarithmic ? 'log' : 'value',
    name: axis.title,
    nameLocation: 'middle',
    nameTextStyle: axisText,
    min: isLogarithmic ? undefined : axis.min,
    max: axis.max,
    splitNumber: 4,
    axisLine: { show: false },
    axisTick: { show: false },
    axisLabel: { ...axisText, show: !axis.hideLabels, hideOverlap: true, formatter: write },
    splitLine: { show: !axis.hideGrid, lineStyle: { color: ink.line } },
  };
}

/** The categories that are seen at first, and about how wide they are together. */
function stretchOf(description: ChartDescription, view: View) {
  const { xAxis = {}, yAxis = [{}] } = description;
  const inSight = categoriesOf(description).slice(
    view.from,
    view.isLive && xAxis.max !== undefined ? xAxis.max + 1 : undefined,
  );
  const taken = yAxis.reduce((sum, { hideLabels, title }) => sum + (hideLabels ? 0 : 36) + (title ? 24 : 0), 12);
  return { inSight, room: view.width - taken };
}

const labelsOf = ({ series, stackLabels }: ChartDescription) =>
  stackLabels ?? series.flatMap(({ data }) => data.map(({ label = '' }) => label));

/** Labels that are wider than their columns stand on end, unless the designer has turned them already. */
function withLabelsTurned(description: ChartDescription, view: View): ChartDescription {
  const { chart, series, labelRotation } = description;
  if (labelRotation || (chart.type !== 'column' && chart.type !== 'waterfall')) return description;
  const { inSight, room } = stretchOf(description, view);
  const columns = series.filter(({ type = 'column' }) => type === 'column');
  const abreast = new Set(columns.map((one, index) => one.stack ?? index)).size;
  const slot = (abreast > 1 ? 0.8 : 1) * (room / inSight.length / abreast);
  return widest(labelsOf(description)) > slot ? { ...description, labelRotation: -90 } : description;
}

function categoryAxis(description: ChartDescription, view: View) {
  const { xAxis = {} } = description;
  const categories = categoriesOf(description);
  const { inSight, room } = stretchOf(description, view);
  const labels = isLying(description) ? sideLabels(categories, view.width) : categoryLabels(inSight, room);
  return {
    type: 'category',
    data: categories,
    inverse: isLying(description),
    name: xAxis.title,
    nameLocation: 'middle',
    nameTextStyle: axisText,
    axisTick: { show: false },
    axisLine: { lineStyle: xAxis.line ?? { color: ink.line } },
    // Where the stretch can be changed, the library has to choose the names that fit.
    axisLabel: { ...(description.navigator && view.isLive ? axisText : labels), show: !xAxis.hideLabels },
  };
}

/** Upright labels stand on their point, turned ones begin there. */
function labelOf(point: ChartPoint, description: ChartDescription, isInside = false) {
  if (!point.label) return { show: false };
  const rotate = -(description.labelRotation ?? 0);
  // Under a step of a waterfall there may be no room for a label on end.
  const isBelow = (point.y ?? 0) < 0 && !(rotate && description.stackFloors);
  const text = { ...labelText, show: true, rotate, formatter: () => point.label };
  if (isInside) return { ...text, position: 'inside', rotate: 0, fontSize: 10, fontWeight: 400, color: inkOn(point.color) };
  if (isLying(description)) return { ...text, position: isBelow ? 'left' : 'right' };
  const turned = rotate ? { align: isBelow ? 'right' : 'left', verticalAlign: 'middle' } : {};
  return { ...text, ...turned, position: isBelow ? 'bottom' : 'top' };
}

function corners(y: number | null, lies: boolean) {
  const [near, far] = (y ?? 0) < 0 ? [corner, 0] : [0, corner];
  return lies ? [near, far, far, near] : [far, far, near, near];
}

function bars(series: ChartSeries, row: number, description: ChartDescription) {
  const isShared = !!series.stack && description.series.filter(({ stack }) => stack === series.stack).length > 1;
  const data = series.data.map((point, index) => ({
    at: [row, index],
    value: point.y,
    label: labelOf(point, description, isShared),
    itemStyle: {
      color: (point.gradient ?? description.gradient) ? gradientOf(point.color) : point.color,
      borderRadius: isShared ? 0 : description.stackFloors ? 2 : corners(point.y, isLying(description)),
    },
  }));
  return {
    type: 'bar',
    data,
    barMaxWidth: description.xAxis?.categories?.length === 1 ? 72 : 48,
    barGap: '12%',
    barCategoryGap: '28%',
    barMinHeight: isShared ? 0 : 2,
  };
}

function line(series: ChartSeries, row: number, description: ChartDescription, kind: string) {
  const data = series.data.map((point, index) => ({
    at: [row, index],
    value: point.y,
    label: labelOf(point, description),
    itemStyle: { color: point.color, borderColor: description.navigator ? 'black' : ink.paper, borderWidth: 1 },
  }));
  return {
    type: 'line',
    data,
    smooth: kind.endsWith('spline') && 0.35,
    smoothMonotone: 'x',
    symbol: 'circle',
    symbolSize: 10,
    lineStyle: { color: series.color, width: 2, type: series.isTarget ? 'dashed' : 'solid' },
    areaStyle: kind.startsWith('area') ? { color: series.color, opacity: 0.22 } : undefined,
  };
}

/** The area of a bubble follows its value. */
function dots(series: ChartSeries, row: number, description: ChartDescription) {
  const largest = description.series.flatMap(({ data }) => data).reduce((most, { z = 0 }) => Math.max(most, z), 0);
  const data = series.data.map(({ x, y, z, color }, index) => ({
    at: [row, index],
    value: [x, y],
    symbolSize: largest ? Math.max(10, 48 * Math.sqrt(Math.max(0, z ?? 0) / largest)) : 10,
    itemStyle: { color, opacity: largest ? 0.7 : 1 },
  }));
  return { type: 'scatter', data, emphasis: { itemStyle: { borderColor: 'rgb(100,100,100)' } } };
}

function candles(series: ChartSeries, row: number) {
  const data = series.data.map(({ candle: { open, close, low, high } = {} }, index) => {
    const ends = [open ?? close, close ?? open].filter(value => value !== undefined);
    return { at: [row, index], value: ends.length ? [...ends, low ?? Math.min(...ends), high ?? Math.max(...ends)] : [] };
  });
  const itemStyle = {
    color: ink.paper,
    color0: series.color,
    borderColor: series.color,
    borderColor0: series.color,
    borderWidth: 1.5,
  };
  return { type: 'candlestick', data, barMaxWidth: 24, itemStyle };
}

function seriesOf(series: ChartSeries, row: number, description: ChartDescription) {
  const kind = series.type ?? description.chart.type;
  if (isCloud(description)) return dots(series, row, description);
  if (kind === 'candlestick') return candles(series, row);
  return /line|area/.test(kind) ? line(series, row, description, kind) : bars(series, row, description);
}

/** Bars that cannot be seen: one lifts each stack to where it begins, one carries its total. */
function helpers(description: ChartDescription) {
  const { stackFloors, stackLabels, series } = description;
  const stack = series.find(one => one.stack)?.stack;
  const unseen = { type: 'bar', stack, silent: true, itemStyle: { color: 'transparent' } };
  const totalAt = (index: number) => series.reduce((sum, one) => sum + ((one.stack && one.data[index]?.y) || 0), 0);
  const totals = stackLabels?.map((label, index) => ({
    value: 0,
    label: labelOf({ label, y: stackFloors ? totalAt(index) : 0 }, description),
  }));
  return { under: stackFloors ? [{ ...unseen, data: stackFloors }] : [], over: totals ? [{ ...unseen, data: totals }] : [] };
}

/** The axes make room for their own names; what is written at the highest point needs room too. */
function gridOf(description: ChartDescription) {
  const { labelRotation } = description;
  const labels = labelsOf(description);
  const lines = labels.reduce((most, label) => Math.max(most, label ? label.split('\n').length : 0), 0);
  const top = isLying(description) ? 4 : labelRotation ? widest(labels) + 10 : 8 + 14 * lines;
  const right = isLying(description) ? widest(labels) + 8 : 8;
  return { top, right, bottom: 2, left: 2, outerBoundsMode: 'same', outerBoundsContain: 'all' };
}

/** Columns, bars, lines, areas, dots and candles, in any mixture. */
export function draw(given: ChartDescription, view: View) {
  const description = withLabelsTurned(given, view);
  const { xAxis = {}, yAxis = [{}] } = description;
  const lies = isLying(description);
  const [near, far] = lies ? ['bottom', 'top'] : ['left', 'right'];
  const isBelowZero = description.series.some(({ data }) => data.some(({ y, label }) => label && (y ?? 0) < 0));
  const fitted = isCloud(description)
    ? { scale: true, boundaryGap: ['12%', '12%'] }
    : { scale: description.chart.type === 'candlestick' };
  const values = yAxis.map((axis, index) => ({
    ...valueAxis({ ...axis, hideGrid: axis.hideGrid || index > 0 }),
    boundaryGap: [isBelowZero && !description.stackFloors ? '15%' : 0, 0],
    position: axis.opposite ? far : near,
    ...fitted,
  }));
  const base = isCloud(description) ? { ...valueAxis(xAxis, xAxis.write), ...fitted } : categoryAxis(description, view);
  const { under, over } = helpers(description);
  const drawn = description.series.map((series, row) => ({
    ...seriesOf(series, row, description),
    stack: series.stack,
    [lies ? 'xAxisIndex' : 'yAxisIndex']: Math.min(series.yAxis ?? 0, yAxis.length - 1),
  }));
  const shared = { labelLayout: { hideOverlap: true }, stackStrategy: description.stackFloors ? 'all' : 'samesign' };
  return {
    grid: gridOf(description),
    xAxis: lies ? values : base,
    yAxis: lies ? base : values,
    series: [...under, ...drawn, ...over].map(series => ({ ...series, ...shared })),
  };
}

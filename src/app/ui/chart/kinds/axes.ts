/*
 * Builds the ECharts options for charts with axes; the bare imports register the parts of the
 * library that these need. Labels are fitted first, and axes, margins and series are then built
 * from that fitted description, so that the room kept free matches the way the labels stand.
 * Values run upwards and categories sideways, or the reverse for lying bars. Clouds of dots have
 * values on both axes.
 */
import 'echarts/lib/chart/bar';
import 'echarts/lib/chart/line';
import 'echarts/lib/chart/scatter';
import 'echarts/lib/component/grid';
import type { ChartDescription, ValueAxis } from '../chart-description';
import { helpers, isCloud, isLying, seriesOf } from './axis-series';
import { axisText, categoryLabels, ink, lineHeight, shortened, sideLabels, type View, widest } from './look';

/**
 * Without categories on the axis, the names of the first series' points serve; without a series
 * there are none.
 */
export const categoriesOf = ({ xAxis, series }: ChartDescription) =>
  xAxis?.categories ?? series[0]?.data.map(({ name = '' }) => name) ?? [];

/**
 * A logarithmic axis gets no lower limit, since zero has no place on it.
 */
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
  // The highest position counts as seen, hence the 1 added for slice. A card has no such limit and
  // takes the names up to the last.
  const inSight = categoriesOf(description).slice(
    view.from,
    view.isLive && xAxis.max !== undefined ? xAxis.max + 1 : undefined,
  );
  // An estimate: 12 pixels for the edges, 36 for an axis with labels and 24 for a title. Two
  // labelled axes, one of them titled, take 108.
  const taken = yAxis.reduce((sum, { hideLabels, title }) => sum + (hideLabels ? 0 : 36) + (title ? 24 : 0), 12);
  return { inSight, room: view.width - taken };
}

const labelsOf = ({ series, stackLabels }: ChartDescription) =>
  stackLabels ?? series.flatMap(({ data }) => data.map(({ label = '' }) => label));

const withoutLabels = (description: ChartDescription): ChartDescription => ({
  ...description,
  stackLabels: undefined,
  series: description.series.map(one => ({ ...one, data: one.data.map(point => ({ ...point, label: undefined })) })),
});

/**
 * Labels that are wider than their columns stand on end, unless the designer has turned them already. Of very many columns
 * they would stand on the neighbours: a tap tells the figure there.
 */
function withLabelsFitted(description: ChartDescription, view: View): ChartDescription {
  const { chart, series, labelRotation } = description;
  if (chart.type !== 'column' && chart.type !== 'waterfall') return description;
  const { inSight, room } = stretchOf(description, view);
  const columns = series.filter(({ type = 'column' }) => type === 'column');
  // Series of one stack share a column, those without a stack have one each: two series in a stack
  // and one outside make 2.
  const abreast = new Set(columns.map((one, index) => one.stack ?? index)).size;
  // Columns side by side lose a fifth to the gaps: 480 pixels for 6 categories of 2 columns give
  // 0.8 * 480 / 6 / 2 = 32 each.
  const slot = (abreast > 1 ? 0.8 : 1) * (room / inSight.length / abreast);
  // With a navigator the labels stay, however narrow the slot, because the stretch in sight can be
  // changed.
  if (slot < lineHeight / 2 && !description.navigator) return withoutLabels(description);
  return !labelRotation && widest(labelsOf(description)) > slot ? { ...description, labelRotation: -90 } : description;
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

/** The axes make room for their own names; what is written at the highest point needs room too. */
function gridOf(description: ChartDescription) {
  const { labelRotation } = description;
  const labels = labelsOf(description);
  const lines = labels.reduce((most, label) => Math.max(most, label ? label.split('\n').length : 0), 0);
  // A turned label needs its width as height. Upright ones need 14 pixels a line: 36 in all for
  // two lines, 8 without labels.
  const top = isLying(description) ? 4 : labelRotation ? widest(labels) + 10 : 8 + 14 * lines;
  const right = isLying(description) ? widest(labels) + 8 : 8;
  return { top, right, bottom: 2, left: 2, outerBoundsMode: 'same', outerBoundsContain: 'all' };
}

/** Columns, bars, lines, areas, dots and candles, in any mixture. */
export function draw(given: ChartDescription, view: View) {
  const description = withLabelsFitted(given, view);
  const { xAxis = {}, yAxis = [{}] } = description;
  const lies = isLying(description);
  const [near, far] = lies ? ['bottom', 'top'] : ['left', 'right'];
  // Labels of negative values hang below their columns, so the axis is extended at its lower end.
  // With stack floors it is not, as a negative step need not reach below zero.
  const isBelowZero = description.series.some(({ data }) => data.some(({ y, label }) => label && (y ?? 0) < 0));
  // Clouds and candles may have an axis that leaves out zero; otherwise values that lie close
  // together would be pressed into a narrow strip.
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
  // Stacks grow in the order of the series: the floors have to come before the drawn ones and the
  // totals after them.
  const { under, over } = helpers(description);
  const drawn = description.series.map((series, row) => ({
    ...seriesOf(series, row, description),
    stack: series.stack,
    [lies ? 'xAxisIndex' : 'yAxisIndex']: Math.min(series.yAxis ?? 0, yAxis.length - 1),
  }));
  // On floors a negative value must go down from where the stack stands. Elsewhere negative and
  // positive values pile up apart, on either side of zero.
  const shared = { labelLayout: { hideOverlap: true }, stackStrategy: description.stackFloors ? 'all' : 'samesign' };
  return {
    grid: gridOf(description),
    xAxis: lies ? values : base,
    yAxis: lies ? base : values,
    series: [...under, ...drawn, ...over].map(series => ({ ...series, ...shared })),
  };
}

/*
 * Translates a described series into an ECharts series: bars, a line or area, dots or candles. The
 * points carry their row and index in the description, because the helper bars put in front would
 * shift the library's own count. Labels are shared by bars, lines and the totals of stacks, so
 * their side and rotation follow one rule. Stacking itself is completed by the caller, which sets
 * the stack and the axis of the result.
 */
import type { ChartDescription, ChartPoint, ChartSeries } from '../chart-description';
import { gradientOf, ink, inkOn, labelText } from './look';

const corner = 5;

export const isLying = ({ chart }: ChartDescription) => chart.type === 'bar';
export const isCloud = ({ chart }: ChartDescription) => chart.type === 'scatter' || chart.type === 'bubble';

/** Upright labels stand on their point, turned ones begin there. */
function labelOf(point: ChartPoint, description: ChartDescription, isInside = false) {
  if (!point.label) return { show: false };
  // Descriptions and ECharts turn in opposite directions: -90 in the description becomes 90 here.
  const rotate = -(description.labelRotation ?? 0);
  // Under a step of a waterfall there may be no room for a label on end.
  const isBelow = (point.y ?? 0) < 0 && !(rotate && description.stackFloors);
  // The formatter is a function, as ECharts would read braces in a plain string as placeholders.
  const text = { ...labelText, show: true, rotate, formatter: () => point.label };
  if (isInside) return { ...text, position: 'inside', rotate: 0, fontSize: 10, fontWeight: 400, color: inkOn(point.color) };
  if (isLying(description)) return { ...text, position: isBelow ? 'left' : 'right' };
  const turned = rotate ? { align: isBelow ? 'right' : 'left', verticalAlign: 'middle' } : {};
  return { ...text, ...turned, position: isBelow ? 'bottom' : 'top' };
}

/**
 * The library counts corners clockwise from the top left. Only the end away from zero is round: an
 * upright 3 gets [5, 5, 0, 0], an upright -3 gets [0, 0, 5, 5].
 */
function corners(y: number | null, lies: boolean) {
  const [near, far] = (y ?? 0) < 0 ? [corner, 0] : [0, corner];
  return lies ? [near, far, far, near] : [far, far, near, near];
}

function bars(series: ChartSeries, row: number, description: ChartDescription) {
  // A stack with a single series counts as not shared and keeps its round corners and outside
  // labels.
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
  // A lone bar is at least 2 pixels high, so that a tiny value can be seen. In a shared stack this
  // would lift the parts above it.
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
  // The kind is read by its ends: areaspline is both filled and smooth, spline only smooth.
  // Keeping the curve monotone stops it from swinging beyond its points.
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
  // Measured over all series, so that bubbles of different series can be compared. With a largest
  // value of 100, one of 25 is 24 pixels wide, and one of 4 gets the least width of 10.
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
    // A missing open or close is taken from the other, and missing extremes from these two: an
    // open of 5 alone gives [5, 5, 5, 5]. With neither, the empty value leaves a gap.
    const ends = [open ?? close, close ?? open].filter(value => value !== undefined);
    return { at: [row, index], value: ends.length ? [...ends, low ?? Math.min(...ends), high ?? Math.max(...ends)] : [] };
  });
  // The first colour fills rising candles and the second falling ones: rising ones look hollow.
  const itemStyle = {
    color: ink.paper,
    color0: series.color,
    borderColor: series.color,
    borderColor0: series.color,
    borderWidth: 1.5,
  };
  return { type: 'candlestick', data, barMaxWidth: 24, itemStyle };
}

export function seriesOf(series: ChartSeries, row: number, description: ChartDescription) {
  const kind = series.type ?? description.chart.type;
  // The type of the chart decides before that of the series, because the axes of a cloud have no
  // categories.
  if (isCloud(description)) return dots(series, row, description);
  if (kind === 'candlestick') return candles(series, row);
  return /line|area/.test(kind) ? line(series, row, description, kind) : bars(series, row, description);
}

/** Bars that cannot be seen: one lifts each stack to where it begins, one carries its total. */
export function helpers(description: ChartDescription) {
  const { stackFloors, stackLabels, series } = description;
  // The helpers join the first stack they find, so floors and totals belong to one stack only.
  const stack = series.find(one => one.stack)?.stack;
  const unseen = { type: 'bar', stack, silent: true, itemStyle: { color: 'transparent' } };
  const totalAt = (index: number) => series.reduce((sum, one) => sum + ((one.stack && one.data[index]?.y) || 0), 0);
  // A total has the value 0 and so sits at the end of its stack without making it longer. Its
  // label takes the sign of the sum only where there are floors; elsewhere it stands on the
  // positive side.
  const totals = stackLabels?.map((label, index) => ({
    value: 0,
    label: labelOf({ label, y: stackFloors ? totalAt(index) : 0 }, description),
  }));
  return { under: stackFloors ? [{ ...unseen, data: stackFloors }] : [], over: totals ? [{ ...unseen, data: totals }] : [] };
}

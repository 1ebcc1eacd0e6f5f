import 'echarts/lib/chart/bar';
import 'echarts/lib/chart/line';
import 'echarts/lib/chart/pie';
import 'echarts/lib/component/polar';
import { between } from '@core/values/numbers';
import type { ChartSeries } from '../chart-description';
import { axisText, type Draw, ink, labelText, lineHeight, textWidth, type View, widest } from './look';

const middleSize = 30;

function seriesOf({ type, data, color, isTarget }: ChartSeries, row: number) {
  const items = data.map((point, index) => ({
    at: [row, index],
    value: [point.y, index],
    itemStyle: { color: point.color },
    label: { ...labelText, show: !!point.label, formatter: () => point.label },
  }));
  if (type === 'pie') {
    const middle = items.filter((_, index) => data[index].y !== null).map(item => ({ ...item, value: 1 }));
    const itemStyle = { borderColor: ink.paper, borderWidth: 2 };
    return { type, data: middle, z: 5, radius: middleSize / 2, showEmptyCircle: false, itemStyle };
  }
  const shared = { coordinateSystem: 'polar', labelLayout: { hideOverlap: true } };
  if (type === 'column') {
    return {
      ...shared,
      type: 'bar',
      data: items,
      barCategoryGap: 0,
      barGap: 0,
      itemStyle: { borderColor: ink.paper, opacity: 0.85 },
    };
  }
  return {
    ...shared,
    type: 'line',
    // The line ends where it began.
    data: [...items, ...items.slice(0, 1).map(first => ({ ...first, label: { show: false } }))],
    symbol: 'circle',
    symbolSize: 8,
    lineStyle: { color, width: 2, type: isTarget ? 'dashed' : 'solid' },
    areaStyle: type === 'area' ? { color, opacity: 0.22 } : undefined,
  };
}

/** The largest wheel around which each name has its room: those at the sides beside it, the others above and below. */
function radiusWithin({ width, height }: View, categories: string[], labelWidth: number, startAngle: number): number {
  const [gap, slice] = [10, (2 * Math.PI) / categories.length];
  const limits = categories.map((name, index) => {
    const angle = (startAngle * Math.PI) / 180 - (index + 0.5) * slice;
    const [across, up] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))];
    const beside = across < 0.3 ? Infinity : (width / 2 - Math.min(textWidth(name), labelWidth)) / across;
    const above = up < 0.3 ? Infinity : (height / 2 - 2 * lineHeight) / up;
    return Math.min(beside, above) - gap;
  });
  return Math.min(width / 2 - 2, height / 2 - 2, ...limits);
}

/** Columns, lines or areas on the spokes of a wheel. A pie among the series is a dot in the middle. */
export const draw: Draw = ({ series, xAxis, yAxis }, view) => {
  const categories = xAxis?.categories ?? [];
  const labelWidth = between(widest(categories.flatMap(name => name.split(' '))), 56, view.width / 4);
  const lineStyle = { color: ink.line };
  // The first spoke points up. Around a dot its slice begins there instead, so that the wheel has two halves.
  const startAngle = series.some(({ type }) => type === 'pie') ? 90 : 90 + 180 / Math.max(1, categories.length);
  return {
    polar: { radius: radiusWithin(view, categories, labelWidth, startAngle) },
    angleAxis: {
      type: 'category',
      data: categories,
      startAngle,
      axisTick: { show: false, alignWithLabel: true },
      axisLine: { lineStyle },
      splitLine: { show: true, lineStyle },
      axisLabel: { ...axisText, interval: 0, width: labelWidth, overflow: 'break' },
    },
    radiusAxis: {
      min: 0,
      max: yAxis?.[0].max,
      interval: yAxis?.[0].tickInterval,
      splitNumber: 3,
      axisTick: { show: false },
      axisLine: { show: false },
      axisLabel: { show: false },
      splitLine: { lineStyle },
    },
    series: series.map(seriesOf),
  };
};

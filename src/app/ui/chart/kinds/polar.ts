import 'echarts/lib/chart/bar';
import 'echarts/lib/chart/line';
import 'echarts/lib/chart/pie';
import 'echarts/lib/component/polar';
import { between } from '@core/values/numbers';
import type { ChartSeries } from '../chart-description';
import { axisText, type Draw, ink, labelText, widest } from './look';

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

/** Columns, lines or areas on the spokes of a wheel. A pie among the series is a dot in the middle. */
export const draw: Draw = ({ series, xAxis, yAxis }, { width, height }) => {
  const categories = xAxis?.categories ?? [];
  const labelWidth = between(widest(categories.flatMap(name => name.split(' '))), 56, width / 4);
  const lineStyle = { color: ink.line };
  return {
    polar: { radius: Math.min(width / 2 - labelWidth - 10, height / 2 - 36) },
    angleAxis: {
      type: 'category',
      data: categories,
      // The first spoke points up. Around a dot its slice begins there instead, so that the wheel has two halves.
      startAngle: series.some(({ type }) => type === 'pie') ? 90 : 90 + 180 / Math.max(1, categories.length),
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

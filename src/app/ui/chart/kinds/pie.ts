/*
 * Draws a pie, or a ring where `innerSize` is set, as large as its labels allow.
 */
import 'echarts/lib/chart/pie';
import { between } from '@core/values/numbers';
import { type Draw, ink, labelLines, labelText, widest } from './look';

export const draw: Draw = ({ chart, series: [{ data }] }, { width, height, isLive }) => {
  const labelWidth = widest(data.flatMap(point => (point.label ? labelLines(point) : [])));
  // Labels stand beside the pie, so the widest line is taken off half the width: 360 by 300 with
  // labels of 60 leaves 180 - 60 - 24 = 96, within the limits 48 and 116. Without labels, the
  // shorter side decides.
  const radius = labelWidth ? between(width / 2 - labelWidth - 24, 48, height / 2 - 34) : Math.min(width, height) * 0.45;
  const slices = data.map((point, index) => ({
    at: [0, index],
    name: point.name,
    value: Math.max(0, point.y ?? 0),
    itemStyle: { color: point.color },
    labelLine: { show: !!point.label },
    label: { show: !!point.label, formatter: () => labelLines(point).filter(Boolean).join('\n') },
  }));
  return {
    series: {
      type: 'pie',
      data: slices,
      radius: [radius * (chart.innerSize ?? 0), radius],
      selectedMode: isLive && 'single',
      selectedOffset: 6,
      stillShowZeroSum: false,
      itemStyle: { borderColor: ink.paper, borderWidth: 1.5 },
      label: { ...labelText, bleedMargin: 0, distanceToLabelLine: 3 },
      labelLine: { length: 10, length2: 6 },
    },
  };
};

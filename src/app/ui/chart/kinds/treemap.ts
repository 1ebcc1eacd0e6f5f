/*
 * Draws points as tiles that fill the whole chart, each as large as its value; missing and
 * negative values count as zero.
 */
import 'echarts/lib/chart/treemap';
import { type Draw, ink, inkOn, labelText } from './look';

/**
 * A point without a label shows its name, in black or white to suit its colour.
 */
export const draw: Draw = ({ series: [{ data }] }) => ({
  series: {
    type: 'treemap',
    left: 0,
    top: 0,
    right: 0,
    bottom: 0,
    roam: false,
    nodeClick: false,
    squareRatio: 1,
    breadcrumb: { show: false },
    itemStyle: { borderColor: ink.paper, gapWidth: 2 },
    data: data.map(({ name, y, color, label }, index) => ({
      at: [0, index],
      name,
      value: Math.max(0, y ?? 0),
      itemStyle: { color, borderRadius: 4 },
      label: { ...labelText, padding: 2, color: inkOn(color), formatter: () => label ?? name },
    })),
  },
});

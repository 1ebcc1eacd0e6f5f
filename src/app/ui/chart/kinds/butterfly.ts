/*
 * Draws two sets of bars that grow away from a shared column of names. There are two grids, each
 * with its own pair of axes, and a series goes to one of them by its axis number. The widths are
 * worked out here, since the wings have to leave exactly the gap for the names.
 */
import { categoriesOf, valueAxis } from './axes';
import { type Draw, ink, labelText, sideLabels, widest } from './look';

/** Two wings of bars, back to back, with the names between them. */
export const draw: Draw = (description, { width }) => {
  const categories = categoriesOf(description);
  const names = sideLabels(categories, width * 0.7);
  const gap = names.width + 12;
  const outside = widest(description.series.flatMap(({ data }) => data.map(({ label = '' }) => label))) + 8;
  const wings = [0, 1].map(index => ({ index, isLeft: !index, axis: description.yAxis?.[index] ?? {} }));
  // On a width of 400 with a gap of 100 and 30 outside, a wing is 120 wide: the left covers 30 to
  // 150, the right 250 to 370.
  const grid = { top: 24, bottom: 22, width: (width - gap) / 2 - outside, outerBoundsMode: 'none' };

  // Only the right wing writes the names, centred half a gap before its axis and so in the middle
  // of the chart.
  return {
    grid: wings.map(({ isLeft }) => ({ ...grid, left: isLeft ? outside : (width + gap) / 2 })),
    xAxis: wings.map(({ index, isLeft, axis }) => {
      const plain = valueAxis({ ...axis, hideGrid: true });
      const title = { nameGap: 8, nameTextStyle: labelText, position: 'top' };
      return { ...plain, ...title, gridIndex: index, inverse: isLeft, axisLabel: { show: false } };
    }),
    yAxis: wings.map(({ index, isLeft }) => ({
      type: 'category',
      gridIndex: index,
      data: categories,
      inverse: true,
      axisTick: { show: false },
      axisLine: { lineStyle: { color: ink.line } },
      axisLabel: { ...names, show: !isLeft, align: 'center', margin: gap / 2 },
    })),
    series: description.series.map(({ data, yAxis }, row) => {
      // Axis 0 or none means the left wing, another number the right.
      const wing = yAxis ? 1 : 0;
      return {
        type: 'bar',
        xAxisIndex: wing,
        yAxisIndex: wing,
        barMaxWidth: 28,
        labelLayout: { hideOverlap: true },
        itemStyle: { borderRadius: wing ? [0, 5, 5, 0] : [5, 0, 0, 5] },
        data: data.map(({ y, color, label }, index) => ({
          at: [row, index],
          value: y,
          itemStyle: { color },
          label: { ...labelText, show: !!label, position: wing ? 'right' : 'left', formatter: () => label },
        })),
      };
    }),
  };
};

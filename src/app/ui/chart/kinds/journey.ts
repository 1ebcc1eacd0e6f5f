/*
 * Draws a journey by borrowing the spline of the axes family and laying its own bands and badges
 * around it. Stages and levels are plain shapes placed by `xOf` and `yOf`, while the library
 * places the curve by its axes. The two agree only as long as both use the same margins and the
 * same `top`.
 */
import { between } from '@core/values/numbers';
import { categoriesOf, draw as drawAxes } from './axes';
import { type Draw, ink, inkOn, labelText } from './look';
import { figures, stroke, text } from './shapes';

const margin = { top: 16, right: 4, bottom: 20, left: 30 };

/** A curve through the stages of a journey, over bands that name stages and levels. */
export const draw: Draw = (description, view) => {
  const { xAxis, yAxis: [values] = [{}], series } = description;
  const [width, height] = [view.width - margin.left - margin.right, view.height - margin.top - margin.bottom];
  const count = categoriesOf(description).length;
  // Leaves 8% above the highest value, and reaches at least the end of the last level: a value of
  // 50 under a level up to 60 gives 60. The 1 keeps `yOf` from dividing by zero.
  const top = Math.max(...series[0].data.map(({ y }) => (y ?? 0) * 1.08), values.plotBands?.at(-1)?.to ?? 0, 1);
  // Whole numbers are the middles of stages: of 4 stages on 400 pixels, index 0 lies 50 from the
  // margin and -0.5 on it.
  const xOf = (index: number) => margin.left + (width * between(index + 0.5, 0, count)) / count;
  const yOf = (value: number) => margin.top + height * (1 - value / top);
  const name = (room: number) => ({ fill: ink.soft, width: room, overflow: 'truncate' });

  const stages = (xAxis?.plotBands ?? []).flatMap(({ from, to, label = '' }) => [
    stroke(
      [
        [xOf(to), margin.top],
        [xOf(to), yOf(0)],
      ],
      ink.line,
    ),
    text(label, (xOf(from) + xOf(to)) / 2, yOf(0) + 11, name(xOf(to) - xOf(from))),
  ]);
  // The name is drawn around 0, 0 and then moved, so that it turns about its own middle. Its room
  // is the height of the band, as it runs upright.
  const levels = (values.plotBands ?? []).flatMap(({ from, to, label = '' }) => [
    stroke(
      [
        [margin.left, yOf(to)],
        [margin.left + width, yOf(to)],
      ],
      ink.line,
    ),
    {
      ...text(label, 0, 0, name(yOf(from) - yOf(to))),
      x: margin.left / 2,
      y: (yOf(from) + yOf(to)) / 2,
      rotation: Math.PI / 2,
    },
  ]);

  const curve = drawAxes(
    { ...description, chart: { type: 'spline' }, yAxis: [{ min: 0, max: top, hideLabels: true, hideGrid: true }] },
    view,
  );
  const badges = series[0].data.map(({ y, color, label, labelColor }, index) => ({
    at: [0, index],
    value: y,
    itemStyle: { color },
    label: {
      ...labelText,
      show: !!label,
      position: 'inside',
      color: labelColor ?? inkOn(color),
      backgroundColor: color,
      padding: [4, 6],
      borderRadius: 11,
      formatter: () => label,
    },
  }));
  return {
    ...curve,
    grid: { ...margin, outerBoundsMode: 'none' },
    series: [
      { ...figures([{ shapes: [...stages, ...levels] }]), silent: true, z: 1 },
      { ...curve.series[0], data: badges },
      ...curve.series.slice(1),
    ],
  };
};

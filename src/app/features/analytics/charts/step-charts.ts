/*
 * Describes a waterfall of signed steps and a journey through stages. The waterfall lays out one
 * list of steps, categories mixed with sums, and then gives each row a bar for every step. From
 * there on `steps`, `bars` and `totals` are read by the same position, while a step's `index`
 * leads back to the row's original point. The journey needs only the first series.
 */
import { backgroundColor } from '@core/display/colors';
import { listOf } from '@core/values/lists';
import type { Band } from '@ui/chart/chart-description';
import { autoFormat, toNumber } from '../numbers.rules';
import { setScaleForMeasures, sumOf } from './axis-charts';
import { cellsOf, type ChartSource } from './chart-source';
import { dataLabel, figureLines, pointTooltip, stackedTooltip } from './chart-texts';
import type { ChartConfig, ChartData, MeasurePoint, WidgetDescription } from './chart.records';

/** A bar of a waterfall: the category at `index`, or without one the sum so far. */
interface Step {
  name: string;
  index?: number;
  color?: string;
  gradient?: boolean;
}

function totalStep({ section, config, response, labels }: ChartSource, isAlone: boolean): Step {
  const { label, color, showStatusColor } = config.waterfallConfig ?? {};
  const [sum] = cellsOf(section.summary ?? response.summary);
  // The status colour of the server's sum, if asked for and present, goes before the configured
  // one.
  const chosen = (showStatusColor && sum && backgroundColor(sum)) || color;
  const name = label || (labels.total ?? 'Total');
  // White counts as no choice, so the bar then gets the default look.
  if (chosen && chosen.toLowerCase() !== '#ffffff') return { name, color: chosen };
  return isAlone ? { name, color: '#0d233a', gradient: true } : { name };
}

/** Signed steps, each beginning where the one before ended, with sums in between and at the end. */
export function waterfall(data: ChartData, source: ChartSource): WidgetDescription {
  const rows = data.series.filter(({ isTarget }) => !isTarget);
  const isAlone = rows.length === 1;
  const steps: Step[] = data.categories.map((name, index) => ({ name, index }));
  // Positions count in the list as it stands, earlier sums included: for A, B, C, D the positions
  // 2 and 4 give A, B, sum, C, sum, D. The order of the settings therefore matters.
  for (const { position, label = '', color } of listOf(source.config.subTotal))
    steps.splice(position, 0, { name: label, color });
  // Added after the sums in between, so that none of them can land behind it.
  steps.push(totalStep(source, isAlone));

  const bars = rows.map(row => {
    let sum = 0;
    return steps.map(({ index, color, gradient }): MeasurePoint => {
      // A sum shows the row's running total without adding to it, so the steps after it go on from
      // the same value.
      if (index === undefined) return { measure: row.data.at(-1)!.measure, value: {}, y: sum, color, gradient };
      const point = row.data[index];
      // A measure with the operand "-" always goes down, whichever sign was sent: 30 and -30 both
      // give -30. Null and 0 stay as they are.
      const y = point.y && point.measure.operand === '-' ? -Math.abs(point.y) : point.y;
      sum += y ?? 0;
      return { ...point, y };
    });
  });
  const totals = steps.map((_, at) => sumOf(bars.map(points => points[at])));
  // Sums are skipped, or their amounts would count twice. Totals of 100, -30, a sum of 70, then 20
  // have the floors 0, 100, 0 and 70.
  const before = (at: number) =>
    totals.reduce((sum, total, earlier) => (earlier < at && steps[earlier].index !== undefined ? sum + total : sum), 0);

  const showsLabel = ({ measure }: MeasurePoint) => measure.data_points?.enable !== false;
  const series = rows.map((row, number) => ({
    ...row,
    type: undefined,
    stack: 'steps',
    colorByPoint: false,
    data: bars[number].map((point, at) => {
      const { name, index } = steps[at];
      if (!isAlone) return { ...point, tooltip: stackedTooltip(name, row.name, point, totals[at]) };
      // A sum has no label setting of its own, so it is labelled as soon as one point of its row
      // is.
      const isLabelled = index === undefined ? row.data.some(showsLabel) : showsLabel(point);
      return { ...point, label: isLabelled ? dataLabel(point) : undefined, tooltip: pointTooltip(name, row.name, point) };
    }),
  }));
  return {
    chart: { type: 'waterfall' },
    series,
    xAxis: { categories: steps.map(({ name }) => name), title: source.config.xAxis },
    stackFloors: steps.map(({ index }, at) => (index === undefined ? 0 : before(at))),
    stackLabels:
      !isAlone && showsLabel(rows[0].data[0])
        ? totals.map(total => autoFormat(total, rows[0].measure.formatString))
        : undefined,
    scaleColor: setScaleForMeasures(rows),
  };
}

/** Each band begins where the one before ended. */
const bandsOf = (given: ChartConfig['xbands'], start: number): Band[] =>
  listOf(given).map(({ label, value }, index, all) => ({
    label,
    from: index ? Number(all[index - 1].value) : start,
    to: Number(value),
  }));

/** How far each stage has come: by its status when all have one, else by its value. */
export function journey({ categories, series: [first] }: ChartData, { config, labels }: ChartSource): WidgetDescription {
  // One stage without a readable status switches all of them to values, so that percentages and
  // figures never share the axis.
  const byStatus = first.data.every(({ value }) => toNumber(value.status) !== undefined);
  // `actual` keeps the figure, since `y` may now hold the status.
  const data = first.data.map((point, index) => ({
    ...point,
    y: byStatus ? Number(point.value.status) : point.y,
    actual: point.y,
    label: byStatus ? `${autoFormat(point.value.status, '###')}%` : dataLabel(point),
    labelColor: point.value.fontColor && `#${point.value.fontColor}`,
    tooltip: { heading: categories[index], lines: figureLines(point, labels) },
  }));
  // The bands along x start at -1, before the first category at 0: values 1 and 3 give bands from
  // -1 to 1 and from 1 to 3. Those along y start at 0.
  return {
    chart: { type: 'journey' },
    series: [{ ...first, data, type: 'spline', color: '#000', colorByPoint: false, stack: undefined }],
    xAxis: { categories, hideLabels: true, plotBands: bandsOf(config.xbands, -1) },
    yAxis: [{ min: 0, hideLabels: true, plotBands: bandsOf(config.ybands, 0) }],
    scaleColor: setScaleForMeasures([first]),
  };
}

/*
 * Describes charts that show the first series as shares of one whole: pie, donut, funnel, pyramid
 * and treemap. Each builder hands `parts` a chart shape and a labeller, and `parts` calls the
 * labeller for each point with the total, so that a label can give a share. Callers must pass at
 * least one series, since its `data` is read at once; further series aren't drawn.
 */
import type { ChartDescription } from '@ui/chart/chart-description';
import { autoFormat } from '../numbers.rules';
import { setScaleForMeasures, sumOf } from './axis-charts';
import type { ChartSource } from './chart-source';
import { dataLabel, partLabel, stackedTooltip } from './chart-texts';
import type { ChartData, MeasurePoint, WidgetDescription } from './chart.records';

type Labeller = (name: string, point: MeasurePoint, total: number) => string | undefined;

/** The first series as the parts of one whole. */
function parts(
  chart: ChartDescription['chart'],
  { categories, series: [first] }: ChartData,
  labelOf: Labeller,
): WidgetDescription {
  const total = sumOf(first.data);
  const data = first.data.map((point, index) => {
    const name = categories[index];
    return { ...point, name, label: labelOf(name, point, total), tooltip: stackedTooltip(name, '', point, total) };
  });
  return {
    chart,
    xAxis: { categories },
    series: [{ ...first, data, colorByPoint: true }],
    scaleColor: setScaleForMeasures([first]),
  };
}

/**
 * A label needs both settings: `dataLabels` counts as on unless it is false, but the measure's
 * `enable` must be set.
 */
const asConfigured =
  ({ config }: ChartSource): Labeller =>
  (name, point, total) =>
    config.dataLabels !== false && point.measure.data_points?.enable
      ? partLabel(name, point, total, config.data_label)
      : undefined;

export const pie = (data: ChartData, source: ChartSource) => parts({ type: 'pie' }, data, asConfigured(source));

/**
 * A total of 0 is used as the share itself, which avoids dividing by zero; 30 of 120 gives 25 %.
 */
export const donut = (data: ChartData) =>
  parts(
    { type: 'pie', innerSize: 0.7 },
    data,
    (name, { y }, total) => `${name}: ${autoFormat(total && (100 * (y ?? 0)) / total, '0.0')} %`,
  );

/** A funnel stands on its neck and a pyramid on its base, unless they are "(inverted)". */
export function funnelOrPyramid(data: ChartData, source: ChartSource): WidgetDescription {
  const isInverted = source.chartType.endsWith('(inverted)');
  // `reversed` works in opposite senses here: a plain pyramid sets it, a plain funnel doesn't.
  const chart: ChartDescription['chart'] = source.chartType.startsWith('funnel')
    ? { type: 'funnel', reversed: isInverted, neck: { width: 0.3, height: 0.35 } }
    : { type: 'pyramid', reversed: !isInverted };
  return parts(chart, data, asConfigured(source));
}

export function treemap(data: ChartData): WidgetDescription {
  const tiles = parts({ type: 'treemap' }, data, (name, point) =>
    point.measure.data_points?.enable ? `${name}\n${dataLabel(point)}` : name,
  );
  // Overrides the `colorByPoint` from `parts`: tiles differ in colour only while the series has
  // none of its own.
  return { ...tiles, series: [{ ...tiles.series[0], colorByPoint: !data.series[0].color }] };
}

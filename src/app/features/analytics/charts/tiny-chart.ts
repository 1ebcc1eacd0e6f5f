/*
 * Draws one figure, with its target where it has one, as a small chart. `tinyChart` merges the
 * settings, completes the measure, names the target and packs all this into a `Tiny`. A builder
 * chosen by chart type turns that into a description, which is laid over the common options. The
 * builders share the helpers for height, labels and pane, and hand the figure on as a single
 * point.
 */
import { listOf } from '@core/values/lists';
import type { Pane, PlotLine } from '@ui/chart/chart-description';
import type { MeasureCell, pageSection } from '../data/section.records';
import { readConfig } from '../data/section.rules';
import type { WidgetLabels } from '../data/widget-labels';
import { autoFormat, formatMeasure, getActualsWithUomPos, isUomApart, toNumber } from '../numbers.rules';
import { chartMeasures, unrated } from './chart-source';
import { dataLabel, figureLines } from './chart-texts';
import { defaultComparisionColumnColor, defaultTargetColor } from './chart-theme';
import type { ChartConfig, ChartMeasure, MeasurePoint, NamedValue, WidgetDescription } from './chart.records';
import { commonOptions } from './common-options';
import { getCompareName } from './compare-name';
import { pointOf } from './series';

interface TinyOptions {
  labels: WidgetLabels;
  /** In place of the section's chart type. */
  type?: string;
  /** For charts that share one axis. */
  max?: number;
  /** The range of a period widget that compares: its second column is that period, or the target. */
  compare?: string;
  /** The period that it compares. */
  range?: string;
  /** In place of the section's settings. */
  config?: ChartConfig;
}

/** One figure, with what its chart needs. */
interface Tiny {
  point: MeasurePoint;
  /**
   * Undefined means that there is no target; 0 is a target like any other, though some builders
   * can't divide by it.
   */
  target: number | undefined;
  targetName: string;
  config: ChartConfig;
  options: TinyOptions;
}

const track = '#DCDCDC';

/**
 * A height that is missing, 0 or not a number falls back to the default of the chart.
 */
const heightOf = ({ dimension }: ChartConfig, otherwise: number) => Number(dimension?.height) || otherwise;
const seriesOf = (point: MeasurePoint) => [{ name: point.measure.name, data: [point], showInLegend: false }];
/**
 * Labels are on unless the section or the measure turns them off; a missing setting counts as on.
 */
const isLabelled = ({ point, config }: Tiny) => config.dataLabels !== false && point.measure.data_points?.enable !== false;

function tinyColumn(tiny: Tiny): WidgetDescription {
  const { point, target, targetName, config, options } = tiny;
  const labelled = (one: MeasurePoint, settings?: ChartConfig['data_label']) => [
    { ...one, label: isLabelled(tiny) ? dataLabel(one, settings) : undefined },
  ];
  const color = point.measure.target?.color || (options.compare ? defaultComparisionColumnColor : defaultTargetColor);
  // The target's column starts as a copy of the actual point; `y` and `color` come last so that
  // they win. The label settings are passed only for the actual.
  const second =
    target === undefined
      ? []
      : [{ name: targetName, isTarget: true, color, data: labelled({ ...point, ...unrated, y: target, color }) }];
  // A shared maximum goes before the configured one, and that before the larger of the two
  // figures; 0 counts as not given.
  const max = options.max || config.max || Math.max(point.y ?? 0, target ?? 0);
  return {
    chart: { type: 'column', height: config.height || 200 },
    xAxis: { categories: [''], hideLabels: true },
    yAxis: [{ max: max > 0 ? 1.2 * max : 100, hideLabels: true, hideGrid: true }],
    series: [
      { name: options.labels.actual ?? 'Actual', color: point.color, data: labelled(point, config.data_label) },
      ...second,
    ],
  };
}

/** What is reached, and what is missing to the target. */
function tinyPie({ point, target, targetName, config, options }: Tiny): WidgetDescription {
  // A target of 80 with 60 reached leaves 20. Once the target is passed the rest is held at 0, and
  // the slice is left out below.
  const missing = {
    ...point,
    ...unrated,
    name: targetName,
    y: Math.max(0, (target ?? options.max ?? 0) - (point.y ?? 0)),
    color: track,
  };
  return {
    chart: { type: 'pie', height: config.height || 200 },
    series: [{ name: '', data: [{ ...point, name: point.measure.name }, ...(missing.y ? [missing] : [])] }],
  };
}

/**
 * `unitApart` follows the measure's settings unless the caller decides it, as the gauge with
 * targets does.
 */
function paneOf(
  { y, measure }: MeasurePoint,
  height: number,
  isHalf: boolean,
  unitApart = isUomApart(measure.uomConfig),
): Pane {
  // The text shrinks with the chart and the ring follows it: a height of 120 gives size 12 and a
  // ring of 10, 200 gives 20 and 15, and from 220 on the size stays 22.
  const fontSize = height < 220 ? Math.round(height / 10) : 22;
  return {
    startAngle: isHalf ? -90 : 0,
    endAngle: isHalf ? 90 : 360,
    background: track,
    ringWidth: fontSize > 15 ? 15 : 10,
    fontSize,
    text: unitApart ? autoFormat(y, measure.formatString) : formatMeasure(y, measure),
    unit: unitApart ? measure.uom : undefined,
  };
}

/** Filled by the status; a figure without a target is taken as a percentage itself. */
const gauge =
  (isHalf: boolean) =>
  ({ point, target, config }: Tiny): WidgetDescription => {
    const height = heightOf(config, 200);
    // A given status comes first, then the share of the target: 30 of 40 fills 75. With a target
    // or figure of 0 the division is skipped and the figure itself is used.
    const status = toNumber(point.value.status) ?? (target && point.y ? (100 * point.y) / target : point.y);
    // The pane gets the unchanged point, so its text shows the figure while the ring shows the
    // percentage.
    return {
      chart: { type: 'solidgauge', height },
      yAxis: [{ min: 0, max: 100 }],
      pane: paneOf(point, height, isHalf),
      series: seriesOf({ ...point, y: status, actual: point.y }),
    };
  };

function progressBar(tiny: Tiny): WidgetDescription {
  const { point, target, config } = tiny;
  const label = isLabelled(tiny) ? dataLabel(point, config.data_label) : undefined;
  return { chart: { type: 'bullet', height: heightOf(config, 80) }, series: seriesOf({ ...point, target, label }) };
}

/** The actual among one or more targets, each named where it lies. */
const progressWithTargets =
  (isGauge: boolean) =>
  ({ point, target, targetName, config, options }: Tiny): WidgetDescription => {
    const { measure } = point;
    // Configured figures replace the measured ones here, but the series below still draws the
    // measured point.
    const actual: NamedValue = config.actual ?? { name: options.labels.actual ?? 'Actual', value: point.y ?? 0 };
    // A configured list replaces the measure's target even when it is empty.
    const targets: NamedValue[] = config.targets
      ? listOf(config.targets)
      : target === undefined
        ? []
        : [{ name: targetName, value: target }];
    // `isActual` compares by identity, so `actual` must reach this function as the same object,
    // not as a copy.
    const lineOf = (one: NamedValue): PlotLine => ({
      name: one.name,
      value: Number(one.value),
      isActual: one === actual,
      text: `(${getActualsWithUomPos(one.displayValue ?? autoFormat(one.value, measure.formatString), measure.uomConfig, measure.uom)})`,
    });
    // The gauge gets no line for the actual figure. Sorting works on the new array from `map`,
    // which leaves the configured targets in their own order.
    const plotLines = [...(isGauge ? [] : [actual]), ...targets].map(lineOf).sort((a, b) => a.value - b.value);
    // Bands follow the given order of the targets, each starting at the one before: 40 and 70 give
    // 0 to 40 and 40 to 70. A target without a colour has no band but still sets where the next
    // begins.
    const plotBands = targets.flatMap(({ value, color }, index) =>
      color ? [{ from: Number(targets[index - 1]?.value ?? 0), to: Number(value), color }] : [],
    );
    // The actual is counted separately because a gauge has no line for it. The largest value gets
    // a tenth of room, so 80 gives about 88; 0 or NaN gives 100.
    const max = 1.1 * Math.max(Number(actual.value), ...plotLines.map(({ value }) => value)) || 100;
    const height = config.height || (isGauge ? 200 : 190);
    return {
      chart: { type: isGauge ? 'solidgauge' : 'bullet', height },
      yAxis: [{ min: 0, max, plotLines, plotBands }],
      pane: isGauge ? paneOf(point, height, true, true) : undefined,
      series: seriesOf(point),
    };
  };

/**
 * Also decides `isTinyType`, so a type added here is recognised as well as drawn. "pie" is missing
 * on purpose of that test: `tinyChart` handles it by itself.
 */
const builders = new Map<string, (tiny: Tiny) => WidgetDescription>([
  ['column_sm', tinyColumn],
  ['gauge_sm', gauge(false)],
  ['gauge', gauge(false)],
  ['half_gauge', gauge(true)],
  ['progressbar', progressBar],
  ['progress_n_target', progressWithTargets(false)],
  ['half_gauge_n_target', progressWithTargets(true)],
]);

/** Chart types that show one figure, whatever else the answer holds. */
export const isTinyType = (chartType: string) => builders.has(chartType);

/** A small chart of one figure against its target. */
export function tinyChart(section: pageSection, cell: MeasureCell, options: TinyOptions): WidgetDescription {
  // Settings from the options win over those of the section, key by key and not merged in depth.
  const config: ChartConfig = { ...readConfig(section), ...options.config };
  const { msr_id, msr_uom, formatString } = cell.metadata ?? {};
  const known = chartMeasures(section).find(({ id }) => id === Number(msr_id));
  // The section's own measure overrides what the cell says, but an empty format or unit there is
  // filled from the cell.
  const measure: ChartMeasure = {
    id: Number(msr_id),
    name: cell.name ?? '',
    ...known,
    formatString: known?.formatString || formatString,
    uom: known?.uom || msr_uom,
  };

  const { labels, compare, type = section.chartType ?? '' } = options;
  // Any other comparison gives false, so that the name falls through to the configured label and
  // then to the general one.
  const periodName =
    (compare === 'LYPP' || compare === 'CYPP') && getCompareName({ compare, range: options.range ?? 'ytd' }, labels);
  const targetName = periodName || config.labels?.target || (labels.target ?? 'Target');
  const plain = pointOf(measure, cell.value);
  const lines = figureLines(plain, labels, { target: targetName });
  // A figure without any lines still gets a tooltip, which reads "0".
  const point = { ...plain, color: plain.color ?? measure.color, tooltip: { lines: lines.length ? lines : ['0'] } };
  // A type without a builder is drawn as a column, except for "pie".
  const build = builders.get(type) ?? (type === 'pie' ? tinyPie : tinyColumn);
  // The builder's result comes last, so its keys replace the common ones whole.
  return { ...commonOptions(config), ...build({ point, target: toNumber(point.value.target), targetName, config, options }) };
}

/** What can share one pair of axes. */
export type SeriesKind = 'column' | 'bar' | 'line' | 'spline' | 'area' | 'areaspline' | 'scatter' | 'bubble' | 'candlestick';

export type ChartKind =
  | SeriesKind
  | 'waterfall'
  | 'journey'
  | 'butterfly'
  | 'gantt'
  | 'pie'
  | 'funnel'
  | 'pyramid'
  | 'treemap'
  | 'polar'
  | 'solidgauge'
  | 'bullet'
  | 'map';

/** Plain text, like every text of a chart: nothing in it is read as markup. */
export interface Tooltip {
  heading?: string;
  lines: string[];
}

export interface ChartPoint<Meta = unknown> {
  /** Null leaves a gap. */
  y: number | null;
  /** The figure itself, where `y` is what it reaches of its target. */
  actual?: number | null;
  x?: number;
  /** Size of a bubble. */
  z?: number;
  /** Without one, a point is called like its category. */
  name?: string;
  color?: string;
  gradient?: boolean;
  /** What colour or place tell of it, for whoever cannot see them. */
  meaning?: string;
  /** Written at the point. */
  label?: string;
  /** Otherwise whichever can be read on the point's colour. */
  labelColor?: string;
  /** Without one, the tooltip names category, series and value. */
  tooltip?: Tooltip;
  /** Marked across the bar of a bullet. */
  target?: number;
  candle?: { open?: number; high?: number; low?: number; close?: number };
  /** A task of a project plan, in milliseconds. Its `y` says how much is done, from 0 to 1. */
  task?: { start: number; end: number; fill?: string };
  /** An area of a map by its code, or a place on it. */
  'hc-key'?: string;
  place?: { lat: number; lng: number; icon?: string };
  legendName?: string;
  /** Handed back when the point is tapped. */
  metadata?: Meta;
}

export interface ChartSeries<Meta = unknown> {
  name: string;
  data: ChartPoint<Meta>[];
  /** When it differs from the kind of the chart. */
  type?: SeriesKind | 'pie';
  color?: string;
  colorByPoint?: boolean;
  /** Number of its value axis; in a butterfly, of its wing. */
  yAxis?: number;
  /** Series with the same name here stand on each other. */
  stack?: string;
  isTarget?: boolean;
  showInLegend?: boolean;
  measureId?: number;
}

export interface Band {
  from: number;
  to: number;
  label?: string;
  color?: string;
}

/** A labelled line across a bar or gauge. */
export interface PlotLine {
  value: number;
  name: string;
  text: string;
  isActual?: boolean;
}

interface Axis {
  title?: string;
  type?: 'linear' | 'logarithmic';
  max?: number;
  hideLabels?: boolean;
  plotBands?: Band[];
}

/** `max` is the last category that is seen at first; the others are reached by scrolling. */
interface CategoryAxis extends Axis {
  categories?: string[];
  line?: { color: string; width: number };
  /** For an axis of numbers that are no amounts. */
  write?: (value: number) => string;
}

export interface ValueAxis extends Axis {
  min?: number;
  tickInterval?: number;
  opposite?: boolean;
  hideGrid?: boolean;
  plotLines?: PlotLine[];
}

export interface Pane {
  /** Degrees from the top, clockwise. */
  startAngle: number;
  endAngle: number;
  background: string;
  ringWidth: number;
  /** What stands in the middle, and under it. */
  text?: string;
  unit?: string;
  fontSize: number;
}

export interface MapShapes {
  type: 'FeatureCollection';
  features: { properties?: Record<string, unknown> }[];
}

export type LegendPosition = 'top' | 'bottom' | 'left' | 'right';

/** One chart, complete, in the words of this app: only `kinds/` knows the library that draws it. */
export interface ChartDescription<Meta = unknown> {
  chart: {
    type: ChartKind;
    height?: number;
    /** The hole of a pie, as a share of its diameter. */
    innerSize?: number;
    /** A funnel or pyramid that has its wide end at the bottom. */
    reversed?: boolean;
    /** Of a funnel, as shares of its size. */
    neck?: { width: number; height: number };
    zoomType?: 'xy';
  };
  series: ChartSeries<Meta>[];
  title?: string;
  xAxis?: CategoryAxis;
  yAxis?: ValueAxis[];
  colors?: string[];
  gradient?: boolean;
  legend?: { enabled: boolean; position?: LegendPosition };
  tooltip?: { enabled: boolean };
  /** Degrees, counted clockwise. */
  labelRotation?: number;
  /** For each category: what is written above its stack, and where the stack begins. */
  stackLabels?: string[];
  stackFloors?: number[];
  pane?: Pane;
  /** A slider under the chart that chooses the stretch to see. */
  navigator?: boolean;
  /** Buttons for stretches at the end of the axis, by the number of their first category. */
  rangeSelector?: { name: string; from: number }[];
  /** Marked in a project plan, in milliseconds. */
  today?: number;
  shapes?: MapShapes;
  /** Shown in place of a chart that has no value. */
  noData?: string;
}

export interface TappedPoint<Meta = unknown> {
  point: ChartPoint<Meta>;
  series: ChartSeries<Meta>;
  /** The name of the point, or of its category. */
  category: string;
}

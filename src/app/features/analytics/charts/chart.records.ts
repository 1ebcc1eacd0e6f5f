import type { ChartDescription, ChartPoint, ChartSeries } from '@ui/chart/chart-description';
import type { ChartFilter } from '../data/filter.records';
import type { ComponentConfig, MeasureValue, SectionConfig } from '../data/section.records';

export interface NamedValue {
  name: string;
  value: number;
  displayValue?: string;
  uom?: string;
  color?: string;
}

/** What the designer of a widget can set for its chart. */
export interface ChartConfig extends SectionConfig {
  theme?: string;
  gradient?: boolean;
  colors?: string[];
  enableToolTip?: boolean;
  enableComparision?: boolean;
  legend?: false | { enable?: boolean; position?: string; legendType?: string };
  dataLabels?: boolean;
  data_label?: { orientation?: string | number; show_actual?: boolean; show_status?: boolean; show_perct?: boolean };
  scroll?: { enable?: boolean; minCol?: number };
  /** Titles of the axes. */
  xAxis?: string;
  yAxis?: string;
  axisList?: { name?: string; position?: string }[];
  scaleType?: string;
  zones?: unknown[];

  height?: number;
  max?: number;
  labels?: { target?: string };
  actual?: NamedValue;
  targets?: NamedValue[];

  subTotal?: { position: number; label?: string; color?: string }[];
  waterfallConfig?: { label?: string; color?: string; showStatusColor?: boolean };
  xbands?: { label?: string; value: number }[];
  ybands?: { label?: string; value: number }[];

  showSummaryTable?: boolean;
}

export interface ChartComponent extends ComponentConfig {
  data_points?: { enable?: boolean; separator?: string; displayStackValue?: boolean };
  axis_name?: string;
  stack?: boolean;
  /** "-" for a step of a waterfall that goes down. */
  operand?: string;
  cumulative?: boolean;
  cumulative_ytd?: boolean;
  selectedDimHierarchyId?: number[];
}

/** A measure with all that the server and the designer say about it. */
export interface ChartMeasure extends ChartComponent {
  id: number;
  name: string;
  axisId?: number;
}

/** A point on its way into a chart: it still knows its figures. */
export interface MeasurePoint extends ChartPoint<ChartFilter[]> {
  measure: ChartMeasure;
  value: MeasureValue;
  dimNote?: string;
}

export interface MeasureSeries extends ChartSeries<ChartFilter[]> {
  measure: ChartMeasure;
  data: MeasurePoint[];
}

export interface ChartData {
  categories: string[];
  series: MeasureSeries[];
  isCut?: boolean;
}

export interface MapLegendEntry {
  color?: string;
  icon?: string;
  /** The sum of its points, written out. */
  value: string;
}

/** What the status colours of one measure mean. */
export interface ColorScale {
  name: string;
  levels: [label: string, color: string][];
}

/** A point carries the members that it stands for: one, or row and column. */
export interface WidgetDescription extends ChartDescription<ChartFilter[]> {
  /** The page has more to show than this card. */
  isCut?: boolean;
  scaleColor?: ColorScale[];
  /** What the x, y and z of its points are. */
  figureNames?: string[];
  legendMap?: Map<string, MapLegendEntry>;
  mapLegendType?: 'map' | 'mappoint';
  measureName?: string;
}

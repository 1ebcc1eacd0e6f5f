import type {
  DateValue,
  DimensionValue,
  DrillFilter,
  filterConfig,
  LevelEntry,
  MemberMetadata,
  SingleLevel,
  StaticFilter,
  TimeFilter,
} from './filter.records';
import type { RowSettings, TableHeader, WidgetSettings } from './widget-settings.records';

/** Settings arrive as JSON text, and sometimes as the record itself: read them with `readRecord`. */
export type Json<T> = string | T;

export const EnableState = { ENABLE: 0, DISABLE: 1, LOCKED: 2 } as const;

export interface FilterSettings {
  enabled?: boolean;
  range?: string;
  label?: string;
  enableFutureDates?: boolean;
  /** Codes of the periods on offer. */
  period?: string[];
  dimensions?: SingleLevel[];
}

export interface CustomRange {
  value: string;
  label: string;
}

export interface SummarySettings {
  enable?: boolean;
  position?: string;
  label?: string | null;
  color?: string | null;
}

export interface TrendColorRule {
  type?: string;
  positive?: string;
  negative?: string;
  neutral?: string;
}

/** The settings of a widget. */
export interface SectionConfig extends WidgetSettings {
  type?: string;
  widgetType?: string;
  enableState?: (typeof EnableState)[keyof typeof EnableState];
  dimension?: { width?: number | string; height?: number };
  filter?: { range?: string; strict?: boolean; psd?: string; ped?: string; enable?: boolean; grain?: string };
  filters?: FilterSettings;
  customRanges?: CustomRange[];
  /** The levels of the widget's own filter. */
  drilldowns?: SingleLevel[];
  enableLinkedAnalysis?: boolean;
  mapCode?: string;
  template?: string;
  note?: string;
  description?: string;
  date_summary?: { enable?: boolean; summary?: string; showDataUpdateTime?: boolean };
  isNextRow?: boolean;
  groupId?: number;
  group?: { id?: number; name?: string; measureIds: number[] }[];
  /** Levels below the widget's own, in the order in which it is drilled. */
  drillDownArray?: LevelEntry[];
  /** Levels that the rows, and the columns, can be turned to. */
  multiDimensionArray?: LevelEntry[];
  multiDimensionColsArray?: LevelEntry[];
  /** One measure at a time, with a switch. */
  measureFilter?: boolean;
  trend?: { enable?: boolean; format?: string; color?: TrendColorRule };
  ranges?: { key: string; title?: string; isTargetEnabled?: boolean | number }[];
  row_summary?: SummarySettings;
  col_summary?: SummarySettings;
  pagination?: { enable?: boolean; size?: number };
  noDataConfig?: { enable?: boolean; noDataName?: string };
  export?: { enable?: boolean };
  isTimeSeries?: boolean;
  uom?: string;
}

/** The settings of one measure of a widget. */
export interface ComponentConfig extends RowSettings {
  name?: string;
  type?: string;
  groupId?: number;
  color?: string;
  fontColor?: string;
  /** Which colours a figure takes. 0: `color`, 1: those of its status, 2: a blend of `colors`. */
  ssc?: number;
  colors?: { one?: string; two?: string; three?: string };
  target?: { enable?: boolean; targetId?: number; type?: string; color?: string };
  trend_color?: { enabled?: boolean; color?: string };
  formatString?: string;
  uom?: string;
  uomConfig?: { enable?: boolean; position?: string };
}

export interface MeasureValue {
  actual?: number | null;
  target?: number | null;
  /** Actual in percent of the target. */
  status?: number | null;
  /** Change against `past`, in percent. */
  trend?: number | null;
  past?: number | null;
  gap?: number | null;
  ratio?: number | null;
  rank?: number | null;
  level?: string;
  /** Colours, without "#". */
  levelFlag?: string;
  fontColor?: string;
  trendFlag?: string;
  text?: string;
  text_target?: string;
}

export interface MeasureCell {
  key?: string;
  name?: string;
  value: MeasureValue;
  metadata: { msr_id?: number; msr_uom?: string; formatString?: string };
}

export interface Measure {
  id: number;
  name?: string;
  measureDisplayName?: string;
  measureCode?: string;
  uom?: string | { name?: string };
  formatString?: string;
  data_points?: number;
}

/** A member of a level with its figures. */
export interface DataRecord {
  name?: string;
  key?: string;
  metadata?: MemberMetadata;
  measures?: MeasureCell[];
  /** The members of a second dimension. */
  cols?: DataRecord[];
  /** Cells under "m_" and a measure, or "d_" and a level. */
  col?: Record<
    string,
    {
      key?: string;
      name?: string;
      link?: string;
      log?: string;
      value?: MeasureValue;
      metadata?: MemberMetadata & MeasureCell['metadata'];
    }
  >;
  children?: DataRecord[];
}

export interface SectionResponse {
  success?: boolean;
  data?: DataRecord[];
  measures?: Measure[];
  timeFilter?: TimeFilter;
  summary?: DataRecord & { count?: number };
  col_summary?: DataRecord[];
  /** A drill-through table brings its columns along. */
  header?: TableHeader[];
  /** `size`: all rows, `offset`: rows of a page, `index`: this page, from 1. */
  pageInfo?: { pagination?: { size?: number; offset?: number; index?: number } };
  metadata?: { after_key?: unknown };
}

export interface Answer {
  success?: boolean;
  response?: SectionResponse;
  textSummary?: Record<string, string>;
  /** These three by "M" and the id of a measure. */
  cubeSummary?: Record<string, string>;
  lastUpdatedDateVersion?: Record<string, DateValue>;
  updatedBy?: Record<string, string>;
}

/** One answer, or for a period widget one under each range ("YTD"): see `answerOf`. */
export type SectionContent = Answer & Record<Uppercase<string>, Answer | undefined>;

export interface pageSectionComponentData {
  id: number;
  measureId: number;
  metadata?: Json<ComponentConfig>;
  displayOrder?: number;
  axisId?: number;
  /** The dimension and the level along which the measure is shown. */
  drilldownId?: number;
  dimHierarchyId?: number;
  content?: Answer;

  // Added on the phone.
  /** What the company's list says of the measure. */
  measure?: Measure;
}

/** One widget. */
export interface pageSection {
  id: number;
  pageId?: number;
  refId?: number;
  name?: string;
  pageSectionCode?: string;
  type?: string;
  metadata?: Json<SectionConfig>;
  renderType?: string;
  pageSectionComponentData?: pageSectionComponentData[];
  childPageSections?: pageSection[];
  content?: SectionContent;
  /** The sum of measures that were each answered apart. */
  summary?: DataRecord;
  mobDisplayOrder?: number;
  visibility?: string;
  dataVersion?: DateValue;
  fDataVersion?: number;
  startDataVersion?: DateValue;
  dimensionFilterList?: StaticFilter[];
  preset_filters?: DimensionValue[];
  isLinkedAnalysis?: boolean;
  /** Of a text widget, and of an info card. */
  bgColor?: string;
  labels?: { label?: string }[];
  deviceType?: number;

  // Added on the phone.
  /** The server lists it, but gives no such section: there is no card for it. */
  isLeftOut?: boolean;
  /** Made for this one look at it, so nobody else can open it. */
  isVirtual?: boolean;
  config?: SectionConfig;
  chartType?: string;
  dimension?: { width?: number; height?: number; chartHeight?: number };
  uom?: string;
  /** The dashboard's filter at the time when the data were fetched. */
  filterConfig?: filterConfig;
  /** The widget's own filter. It travels with a section that is shared. */
  _filter?: filterConfig;
  linkedFilter?: DrillFilter[];
}

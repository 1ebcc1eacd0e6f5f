/** A day as the filters hold it. Months count from 1. */
export interface CalendarDay {
  year: number;
  month: number;
  day: number;
}

/** Ids in the metadata of points and cells arrive as text. */
export type Id = number | string;

/** Where a member belongs: its dimension, its level and, for a period, the time grain. */
export interface MemberMetadata {
  d_id?: Id;
  d_l_id?: Id;
  d_tim_g?: string;
  dimNote?: string;
  mapCode?: string;
  cid?: number;
  sid?: number;
}

export interface DimensionValue {
  key: string;
  name: string;
  metadata?: MemberMetadata;
}

export interface Dimension {
  id: number;
  name: string;
  /** From the widest to the finest. */
  levels: { id: number; name: string; dimLevelType?: string }[];
}

/** A level that a widget can be drilled to or turned to. */
export interface LevelEntry {
  /** The dimension. */
  drilldownId: number;
  dimHierarchyLevelId: number;
  name?: string;
  selected?: boolean;
}

export type SortType = 'ASC' | 'DESC';

/** A level whose values the user can choose from. */
export interface FilterLevel {
  /** The dimension. */
  id: number;
  levelId: number;
  all_label?: string;
  values?: DimensionValue[];
  /** Chosen after the level above it, unless switched off. */
  link?: boolean | 0 | 1;
  /** 0: a value has to be chosen. */
  enable_all?: number | null;
  multiSelect?: boolean;
  cubeId?: number;
  scope?: number;
  sortType?: SortType;
}

export interface SingleLevel {
  multiple?: false;
  dimension: FilterLevel;
}

export interface LinkedLevels {
  multiple: true;
  levels: { dimension: FilterLevel; selected?: DimensionValue[] }[];
}

export type FilterDimension = SingleLevel | LinkedLevels;

export interface DimensionFilterEntry {
  level: { id: number; dimHierarchy?: { dimensionData: { id: number } }; timeGrain?: string };
  values: string[];
  type?: 'EXCLUDE';
}

export interface StaticFilter {
  dimensionLevelId: number;
  values: string[];
  filterType?: string;
  deleted?: boolean;
}

export interface RangeChoice {
  key: string;
  value: string;
}

export type Compare = 'none' | 'CSPP' | 'CYPP' | 'LYPP';

/** The filter of a dashboard or of one widget. */
export interface filterConfig {
  enabled?: boolean;
  range?: string;
  startdate?: CalendarDay;
  enddate?: CalendarDay;
  psd?: string;
  ped?: string;
  label?: string;
  ranges?: RangeChoice[];
  enableFutureDates?: boolean;
  staticFilters?: DimensionFilterEntry[];
  dimensionFilter?: DimensionFilterEntry[];
  dimensions?: FilterDimension[];
  applied?: boolean;
  /** The user cleared the widget's filter: that of the dashboard counts. */
  isClear?: boolean;
  isWidgetFilterApplied?: boolean;
  compare?: Compare;
  tsd?: CalendarDay;
  ted?: CalendarDay;
  sup_measures?: number[];
  /** The levels that rows and columns were turned to. */
  switchAxis?: number;
  switchXAxis?: number;
  metadata?: { after_key?: unknown };
}

/** Milliseconds, a yyyymmdd number or text, or an ISO date. */
export type DateValue = number | string;

export interface TimeFilter {
  range?: string;
  start_date?: DateValue | null;
  end_date?: DateValue;
  relativeStartDate?: string;
  relativeEndDate?: string;
  compare?: Compare;
  tsd?: DateValue;
  ted?: DateValue;
  /** Only in answers: the day of the newest data. */
  dv?: DateValue;
  sd?: DateValue;
  startDataVersion?: DateValue;
}

/** Tells the server why data are asked for. */
export const RequestActionType = {
  FIRST_REQUEST: 'isFirstRequest',
  IS_FILTER_APPLIED: 'isFilterRequest',
  IS_WIDGET_CLONE: 'isWidgetCloneRequest',
  IS_WIDGET_CREATE: 'isWidgetCreateRequest',
  IS_PAGE_SWITCH: 'isPageSwitchRequest',
  IS_WIDGET_REFRESH: 'isWidgetRefreshRequest',
  IS_WIDGET_SORT: 'isWidgetSortRequest',
  IS_WIDGET_RECONFIGURE: 'isWidgetReconfigureRequest',
  IS_DASHBOARD_RECONFIGURE: 'isDashboardReconfigureRequest',
  IS_DASHBOARD_CREATE: 'isDashboardCreateRequest',
  IS_INSIGHT_CREATE: 'isInsightCreateRequest',
  IS_INSIGHT_CLONE: 'isInsightCloneRequest',
  IS_INSIGHT_RECONFIGURE: 'isInsightReconfigureRequest',
  IS_CONTEST_CLONE: 'isContestCloneRequest',
} as const;
export type RequestActionType = (typeof RequestActionType)[keyof typeof RequestActionType];

export interface SortOrder {
  type?: string;
  /** The column's level, or else its measure. */
  id: number;
  direction: 'asc' | 'desc';
}

export interface DashboardRequest extends Pick<filterConfig, 'sup_measures' | 'switchAxis' | 'switchXAxis' | 'metadata'> {
  filter?: { timeFilter?: TimeFilter; dimensionFilter: DimensionFilterEntry[] };
  trendNeeded?: boolean;
  linkedAnalysisParam?: { sectionId: number; groupId?: number; measureId?: number | null; sectionName?: string };
  deviceType?: number;
  par_sections_ids?: number[];
  actionType?: RequestActionType;
  /** Pages count from 1. */
  pageInfo?: { pageNumber: number; size?: number };
  sortOrders?: SortOrder[];
  isLinkedAnalysis?: boolean;
}

export interface DrillRequest extends DashboardRequest {
  sectionId: number;
  level: LevelEntry;
  /** Place of that level in the drill order. */
  drillDownLevelInfo: number;
  /** Only this measure, for a row of a one-row widget. */
  measureId?: number;
  limit?: number | null;
}

/** A tapped point or cell, as a filter. */
export interface DrillFilter {
  groupId?: number;
  sectionId?: number;
  measureId?: number;
  dimension?: MemberMetadata;
  key?: string;
}

/** What a chart point carries for the time when it is tapped. */
export interface ChartFilter {
  gid?: number;
  sid?: number;
  cid?: number;
  title?: string;
  dimensionFilter?: { level: { id?: Id; d_tim_g?: string }; values: string[] }[];
}

export interface DimensionValuesRequest extends DashboardRequest {
  scopeId?: number;
  limit: number;
  dimensionYAxis: { dimension: { id: number }; level: { id: number; sortOrder?: SortType | null } }[];
  cube?: { id: number };
  keyword?: string;
  pageNo: number;
  pagination: true;
  pageSize: number;
}

export interface DimensionValuesAnswer {
  response?: { data?: DimensionValue[]; pageInfo?: { pagination?: { size?: number } } };
}

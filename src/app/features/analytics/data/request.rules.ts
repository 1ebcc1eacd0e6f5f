/*
 * Turns filters and taps into the body of a request for sections. `createDashboardRequest` makes
 * the body from the dashboard's and the widget's filter. Taps come from grid or chart in different
 * shapes, are brought to `DrillFilter` by the extract functions, and are merged into a finished
 * body by `addFilter`. `createLinkedAnalysisRequestFilter` does that too and also names the
 * section, group and measure that were tapped.
 */
import { imyDateToDate } from './date-utils';
import type {
  CalendarDay,
  ChartFilter,
  DashboardRequest,
  DimensionFilterEntry,
  DrillFilter,
  filterConfig,
  MemberMetadata,
  TimeFilter,
} from './filter.records';
import { chosenEntries } from './filter.rules';
import type { pageSection } from './section.records';
import { componentsOf, readComponent, readConfig } from './section.rules';

interface RequestOptions {
  extra?: DimensionFilterEntry[];
  /** Levels on which the choices of the dashboard's filter are left out. */
  skip?: number[];
}

/** The body that asks for sections. A widget's filter takes the place of the dashboard's, unless it was cleared. */
export function createDashboardRequest(
  dashboard: filterConfig | undefined,
  widget?: filterConfig,
  { extra = [], skip }: RequestOptions = {},
): DashboardRequest {
  // The dashboard's choices are not added to a widget's, because `createWidgetFilterConfig` has
  // already copied its holder's into `dimensionFilter`. `skip` works only where the dashboard's
  // own choices are used.
  const entries =
    widget && !widget.isClear
      ? [chosenEntries(widget.dimensions), widget.dimensionFilter, widget.staticFilters]
      : [dashboard?.staticFilters, dashboard?.dimensionFilter, chosenEntries(dashboard?.dimensions, skip)];
  // A cleared widget loses its dimension entries here, but its period still counts.
  const period = widget ? { ...widget, startdate: widget.startdate ?? dashboard?.startdate } : dashboard;
  const { sup_measures, switchAxis, switchXAxis, metadata } = widget ?? {};
  return {
    filter: { timeFilter: createTimeFilter(period), dimensionFilter: [...extra, ...entries.flatMap(list => list ?? [])] },
    sup_measures,
    switchAxis,
    switchXAxis,
    metadata,
  };
}

export function createTimeFilter(filter: filterConfig | undefined): TimeFilter | undefined {
  if (!filter) return undefined;
  const date = (day: CalendarDay | undefined) => day && imyDateToDate(day);
  const { compare, startdate, enddate, isWidgetFilterApplied } = filter;
  // The order of the spreads matters: when `isWidgetFilterApplied` is exactly `false`, the later
  // "ytd" and null start date overwrite the range and any custom start. A custom range without a
  // start day begins on its end day, and with neither it sends null.
  return {
    range: filter.range,
    end_date: date(enddate),
    ...(filter.range === 'custom' && { start_date: date(startdate ?? enddate) ?? null }),
    ...(isWidgetFilterApplied === false && { range: 'ytd', start_date: null }),
    relativeStartDate: filter.psd,
    relativeEndDate: filter.ped,
    ...(compare && compare !== 'none' && { compare }),
    ...(compare === 'CSPP' && { tsd: date(filter.tsd), ted: date(filter.ted) }),
  };
}

/** What a grid row or cell carries for the time when it is tapped. */
export interface DrillEntry {
  /** Measure, section and group. */
  cid?: number;
  sid?: number;
  gid?: number;
  dimension?: MemberMetadata;
  key?: string;
}

export const extractFilter = (entries: DrillEntry | DrillEntry[] | undefined): DrillFilter[] =>
  [entries ?? []]
    .flat()
    .map(({ gid, sid, cid, dimension, key }) => ({ groupId: gid, sectionId: sid, measureId: cid, dimension, key }));

/**
 * Only the first value of the first entry survives. A point with level 7 and key "A" passes
 * through `createSingleSeriesChartFilter` and comes out here as level 7 and key "A" again.
 */
export function extractChartFilter({ sid, cid, dimensionFilter }: ChartFilter): DrillFilter {
  const first = dimensionFilter?.[0];
  return {
    sectionId: sid,
    measureId: cid,
    ...(first && { dimension: { d_l_id: first.level.id, d_tim_g: first.level.d_tim_g }, key: first.values[0] }),
  };
}

interface Point {
  key?: string;
  metadata?: MemberMetadata & { gid?: number };
}

export function createSingleSeriesChartFilter({ key = '', metadata }: Point, measureId: number | undefined): ChartFilter {
  if (!metadata) return {};
  const level = { id: metadata.d_l_id, d_tim_g: metadata.d_tim_g };
  return { gid: metadata.gid, cid: measureId, dimensionFilter: [{ level, values: [key] }] };
}

/**
 * The first point decides: without its metadata the list is empty, whereas a second point without
 * metadata still adds an empty filter.
 */
export const createMultiSeriesChartFilter = (point: Point, second: Point, measureId: number | undefined): ChartFilter[] =>
  point.metadata ? [point, second].map(each => createSingleSeriesChartFilter(each, measureId)) : [];

/** Tapped members as filter entries. */
const clickedEntries = (clicked: DrillFilter[]): DimensionFilterEntry[] =>
  clicked.flatMap(({ dimension, key }) =>
    dimension?.d_l_id && key !== undefined
      ? [{ level: { id: Number(dimension.d_l_id), timeGrain: dimension.d_tim_g }, values: [key] }]
      : [],
  );

/** On its level, a tapped member takes the place of whatever was filtered before. */
const mergeDimensionFilter = (entries: DimensionFilterEntry[], clicked: DimensionFilterEntry[]) => [
  ...entries.filter(entry => !clicked.some(({ level }) => Number(level.id) === Number(entry.level.id))),
  ...clicked,
];

/**
 * With "A" filtered on level 5, a tap on "B" of level 5 leaves only "B"; other levels stay. Taps
 * without a level or key are ignored, though an empty key counts. The request passed in is not
 * changed.
 */
export function addFilter<R extends DashboardRequest>(clicked: DrillFilter[], request: R): R {
  if (!request.filter) return request;
  const dimensionFilter = mergeDimensionFilter(request.filter.dimensionFilter, clickedEntries(clicked));
  return { ...request, filter: { ...request.filter, dimensionFilter } };
}

/** Asks for the child widgets of a section, narrowed to what was tapped. `triggered`: opened by a one-row widget. */
export function createLinkedAnalysisRequestFilter(
  section: pageSection,
  clicked: DrillFilter[],
  request: DashboardRequest,
  triggered = false,
): DashboardRequest {
  const tap = clicked.at(0);
  const first = componentsOf(section)[0]?.measureId;
  const tappedGroup = tap?.groupId !== undefined && tap.groupId >= 0 ? tap.groupId : undefined;
  // Group and measure come from the first tap alone, while `addFilter` below uses all taps.
  // Without a measure in the tap the section's first one is sent; only a triggered request without
  // any tap sends null. A negative group counts as none.
  const linkedAnalysisParam = {
    sectionId: section.id,
    groupId: tappedGroup ?? firstGroup(section, triggered),
    measureId: tap || !triggered ? (tap?.measureId ?? first) : null,
    sectionName: section.name,
  };
  return addFilter(clicked, { ...request, linkedAnalysisParam });
}

function firstGroup(section: pageSection, triggered: boolean): number | undefined {
  const { type, group } = readConfig(section);
  if (section.type !== 'oner' && type !== 'scoreCard') return undefined;
  const components = componentsOf(section);
  if (!group?.length) return triggered ? undefined : readComponent(components[0]).groupId;
  // The order of the designer's groups decides, not that of the components. For measure ids 9 and
  // 4 with a component only for 4, the group is read from the component of 4.
  const grouped = group
    .flatMap(({ measureIds }) => measureIds)
    .flatMap(id => components.filter(c => c.measureId === Number(id)));
  return readComponent(grouped[0]).groupId;
}

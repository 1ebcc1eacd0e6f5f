import type {
  DashboardRequest,
  DrillRequest,
  SortOrder,
  TimeFilter,
} from '../../src/app/features/analytics/data/filter.records';
import {
  type DataRecord,
  EnableState,
  type pageSection,
  type SectionContent,
} from '../../src/app/features/analytics/data/section.records';
import { Refusal } from '../shared/world';
import type { CubeMeasure, Level } from './cube';
import { cellOf, type Group, groupBy, memberRecord, select, type Slice } from './query';
import { describe, kindOf, type PlacedWidget, shownMeasures } from './widgets';

type Request = DashboardRequest & Partial<Pick<DrillRequest, 'level' | 'measureId' | 'limit'>>;

/** The day of the newest data, as a section or a dashboard tells it. */
export const versionsOf = (dataDay: string) => ({
  dataVersion: Date.parse(`${dataDay}T12:00:00Z`),
  fDataVersion: Number(dataDay.replaceAll('-', '')),
});

export const measureRecord = ({ id, name, uom, formatString }: CubeMeasure) => ({
  id,
  name,
  measureDisplayName: name,
  measureCode: `M${id}`,
  uom: uom ? { name: uom } : undefined,
  formatString,
});

/** A section with its data for a request. */
export function answer(designed: PlacedWidget, request: Request, dataDay: string): pageSection {
  const widget = turned(designed, request);
  const section = { ...describe(widget), ...versionsOf(dataDay) };
  if (widget.config?.enableState === EnableState.LOCKED) return section;

  const all = shownMeasures(widget).map(({ measure }) => measure);
  const content = (shown: CubeMeasure[], period?: TimeFilter) => contentOf(widget, shown, request, dataDay, period);
  if (kindOf(widget) === 'period') {
    const keys = [...(widget.config?.ranges ?? []).map(({ key }) => key), request.filter?.timeFilter?.range ?? 'ytd'];
    return { ...section, content: Object.fromEntries(keys.map(key => [key.toUpperCase(), content(all, periodOf(key))])) };
  }
  if (!request.level && (widget.type === 'oner' || ['waterfall', 'scoreCard', 'journey'].includes(widget.chart ?? ''))) {
    const filled = section.pageSectionComponentData!.map((component, index) => ({
      ...component,
      content: content([all[index]]),
    }));
    return { ...section, pageSectionComponentData: filled };
  }
  if (widget.config?.isInfoCard) {
    const answered = content(all);
    return { ...section, content: answered, labels: answered.response?.data?.map(({ name }) => ({ label: name })) };
  }
  const wanted = request.measureId ?? (widget.config?.measureFilter ? (request.sup_measures?.[0] ?? all[0].id) : undefined);
  return { ...section, content: content(all.filter(({ id }) => !wanted || id === Number(wanted))) };
}

/** The ranges of a period widget are periods, or comparisons within the period that was asked for. */
function periodOf(key: string): TimeFilter {
  const upper = key.toUpperCase();
  if (upper === 'CYPP' || upper === 'LYPP') return { compare: upper };
  return upper === 'TARGET' ? {} : { range: key };
}

/** The widget along the levels that the request asks for, if its designer allows them. */
function turned(widget: PlacedWidget, { level, switchAxis, switchXAxis }: Request): PlacedWidget {
  const among = (id: number | undefined, own: Level | undefined, others: Level[] = []) => {
    const found = id ? [own, ...others].find(one => one?.id === Number(id)) : own;
    if (id && !found) throw new Refusal(400, 'This widget has no such level');
    return found;
  };
  return {
    ...widget,
    by: among(level?.dimHierarchyLevelId ?? switchAxis, widget.by, [...(widget.drill ?? []), ...(widget.turn ?? [])]),
    across: among(switchXAxis, widget.across, widget.turnAcross),
    // The parts of a row are all of them.
    ...(level && { top: undefined }),
  };
}

function contentOf(widget: PlacedWidget, shown: CubeMeasure[], request: Request, dataDay: string, period?: TimeFilter) {
  const { strict, range } = widget.config?.filter ?? {};
  const own = (widget.only ?? []).map(({ dimensionLevelId: id, values }) => ({ level: { id }, values }));
  const { slice, timeFilter } = select(dataDay, { ...request.filter?.timeFilter, ...(strict && { range }), ...period }, [
    ...(request.filter?.dimensionFilter ?? []),
    ...own,
  ]);
  const total = (part: Slice): DataRecord => ({ name: 'Total', measures: shown.map(measure => cellOf(measure, part)) });
  const members = (part: Slice, level: Level) => groupBy(part, level).map(group => recordOf(group, level));
  const recordOf = (group: Group, level: Level): DataRecord => {
    const member = memberRecord(level, group.members[0]);
    const figures = widget.across && { sid: widget.id, cid: shown[0]?.id };
    return { ...total(group), ...member, metadata: { ...member.metadata, ...figures } };
  };
  const rowOf = (group: Group): DataRecord => {
    if (widget.table) return flatRecord(group, widget.table, shown);
    if (!widget.by) return total(group);
    const cols = widget.across ? members(group, widget.across) : widget.kind === 'candlestick' ? [total(group)] : undefined;
    return { ...recordOf(group, widget.by), cols };
  };

  const by = widget.table ?? (widget.by ? [widget.by] : []);
  const groups = sorted(leading(groupBy(slice, ...by), widget, shown[0], request.limit), by, shown, request.sortOrders?.[0]);
  const { rows, ...paging } = pageOf(groups, widget, request);
  const byMeasure = <T>(value: T) => Object.fromEntries(shown.map(({ id }) => [`M${id}`, value]));
  const content: SectionContent = {
    success: true,
    response: {
      success: true,
      data: rows.map(rowOf),
      measures: shown.map(measureRecord),
      timeFilter,
      summary: groups.length ? { ...total(slice), count: groups.length } : undefined,
      col_summary: widget.across && members(slice, widget.across),
      ...paging,
    },
    lastUpdatedDateVersion: byMeasure(versionsOf(dataDay).dataVersion),
    updatedBy: byMeasure('Lena Okafor'),
  };
  return widget.finish?.(content, slice, dataDay) ?? content;
}

const keyOf = ({ members }: Group) => members.map(({ key }) => key).join();

function flatRecord(group: Group, table: Level[], shown: CubeMeasure[]): DataRecord {
  const cells = [
    ...table.map((level, index) => [`d_${level.id}`, memberRecord(level, group.members[index])]),
    ...shown.map(measure => [`m_${measure.id}`, cellOf(measure, group)]),
  ];
  return { key: keyOf(group), name: group.members[0].name, col: Object.fromEntries(cells) };
}

function leading(groups: Group[], widget: PlacedWidget, measure: CubeMeasure, limit?: number | null): Group[] {
  const top = limit ?? widget.top;
  if (!top) return groups;
  const ranked = widget.table ? groups.toReversed() : groups.toSorted((a, b) => measure.actual(b.now) - measure.actual(a.now));
  return ranked.slice(0, top);
}

function sorted(groups: Group[], by: Level[], shown: CubeMeasure[], order: SortOrder | undefined): Group[] {
  if (!order) return groups;
  const column = by.findIndex(({ id }) => id === Number(order.id));
  const measure = shown.find(({ id }) => id === Number(order.id));
  if (column < 0 && !measure) throw new Refusal(400, 'This widget has no such column');
  const ascending = (a: Group, b: Group) =>
    measure ? measure.actual(a.now) - measure.actual(b.now) : a.members[column].rank.localeCompare(b.members[column].rank);
  return groups.toSorted((a, b) => (order.direction === 'desc' ? ascending(b, a) : ascending(a, b)));
}

/** A page by its number, or the rows after the last one that the asker has. */
function pageOf(groups: Group[], { config, table }: PlacedWidget, { level, pageInfo, metadata }: Request) {
  const size = config?.pagination?.enable && !level ? (pageInfo?.size ?? config.pagination.size ?? 25) : groups.length;
  const index = size < groups.length ? (pageInfo?.pageNumber ?? 1) : 1;
  const after = metadata?.after_key;
  const start = after ? groups.findIndex(group => keyOf(group) === after) + 1 : (index - 1) * size;
  const rows = groups.slice(start, start + size);
  return {
    rows,
    pageInfo: { pagination: { size: groups.length, offset: size, index } },
    metadata: table && rows.length ? { after_key: keyOf(rows.at(-1)!) } : undefined,
  };
}

import { dateFormat } from '../data/date-utils';
import type { pageSection } from '../data/section.records';
import { readRecord } from '../data/section.rules';
import { contestConfig, type ContestRule, type DateLevel, type VirtualWidget } from './contest.records';

const timeDimensionParams = ['TIMEMONTHS', 'TIMEWEEKS', 'TIMEDAYS', 'TIMEQUARTERS', 'TIMEHALFYEAR', 'TIMEYEARS'];

export function getDimLevel(levels: DateLevel[]): DateLevel | undefined {
  if (levels.length === 1) return levels[0];
  return timeDimensionParams.map(type => levels.findLast(level => level.dimLevelType?.toUpperCase() === type)).find(Boolean);
}

/** The rule by which the row's measure counts towards the next reward, or else towards the present one. */
export function ruleOf({ rowData, contestData }: VirtualWidget): ContestRule | undefined {
  const { next, current } = rowData.contestRewardData ?? {};
  return (contestData?.detailedContestCategoryList ?? [])
    .flatMap(category => category.contestCategoryRewardRuleList ?? [])
    .filter(({ detailedContestRewardId }) => detailedContestRewardId === (next?.id ?? current?.id))
    .flatMap(({ ruleMasterData }) => ruleMasterData?.ruleGroupDetList ?? [])
    .flatMap(({ rules }) => rules ?? [])
    .findLast(({ measureId }) => String(measureId) === String(rowData.metadata.MEASURE_ID));
}

const trendMetadata = {
  type: 'column',
  axis: '0',
  color: null,
  label: '1',
  name: '',
  axis_min: 0,
  axis_max: 0,
  sort: { enable: false, sortType: 'asc' },
  target: { enable: false, type: 'column' },
  limit: null,
  stack: false,
  ssc: 0,
};

/** A widget that no designer made, for the server to fill: one measure through the time of the contest. */
export function trendPreview(
  parent: pageSection,
  { rowData, contestData }: VirtualWidget,
  rule: ContestRule,
  level?: DateLevel,
) {
  const { filter = {} } = readRecord(rule.metadata);
  const groupId = rowData.metadata.MEASURE_ID;
  const metadata = {
    type: 'trend',
    dimension: { width: '12', height: 350 },
    widgetName: '',
    filter: { range: filter.range ?? 'ytd', strict: 0, pre_time_filters: filter.pre_time_filters },
    groupId,
    ...(contestConfig(parent).showTotalVirtualChart && {
      col_summary: { enable: true, position: 'top', label: null, color: null },
    }),
  };
  const component = {
    measureId: Number(groupId),
    metadata: { ...trendMetadata, groupId },
    drilldownId: level?.dimId ?? null,
    dimHierarchyId: level?.dimHierarchyLevelId ?? null,
    displayOrder: null,
    ...(level && { axisId: 2 }),
  };
  const pageSection = {
    id: null,
    refId: 100_000 + Math.floor(90 * Math.random()),
    name: rowData.fullName,
    type: 'pivot',
    pageId: String(parent.pageId ?? ''),
    scope: rule.scope,
    template: null,
    groupId: null,
    metadata,
    dimensionFilterList: filter.dimensionFilter ?? [],
    measureFilterList: filter.measureFilter,
    pageSectionComponentData: [component],
  };
  const timeFilter = {
    start_date: dateFormat(contestData?.startDate, 'YYYYMMDD'),
    end_date: rowData.contestRewardData?.dv ?? dateFormat(contestData?.endDate, 'YYYYMMDD'),
    relativeStartDate: filter.psd,
    relativeEndDate: filter.ped,
    range: filter.range,
  };
  return { pageSection, request: { filter: { timeFilter } } };
}

import { expect, it } from 'vitest';
import { getSummary, rewardsOf, teamTable } from './contest.rules';
import { getDimLevel, trendPreview } from './trend.rules';

it('rewards stand in the order of their thresholds, and a range counts by its end', () => {
  const rules = ['10,50', '20'].map((ruleValue, rewardId) => ({ rewardId, rewardName: '', measureId: 1, ruleValue }));
  expect(rewardsOf({ MEASURE_ID: '1' }, rules).map(({ displayValue }) => displayValue)).toEqual(['20', '50']);
});

it.each([
  [undefined, '15', 'actual: 12 | target: 15 | variance: 0'],
  [undefined, '', 'actual: 12'],
  ['@Actual of @target', '15', '12 of 15'],
])('the summary "%s" with the target "%s"', (summary, target, line) => {
  expect(getSummary(summary, { actual: '12', target, gap: '0' }, key => key)).toBe(line);
});

it('a column of the team without a heading is called like its measure', () => {
  const metrics = { measures: [{ metadata: { MEASURE_ID: 7, MEASURE_NAME: 'Revenue' }, value: { actual: 5 } }] };
  const teamContestHeader = ['name', 'm7', 'm8'].map(propertyName => ({ propertyName, enable: 1 }));
  const metadata = JSON.stringify({ teamContestHeader });
  const pageSectionComponentData = [{ id: 1, measureId: 8, metadata: { name: 'Orders' } }];
  expect(teamTable({ id: 1, metadata, pageSectionComponentData }, [{ name: 'Ann', metrics }])).toEqual({
    columns: ['', 'Revenue', 'Orders'],
    rows: [['Ann', '5', '']],
  });
});

it('settings that are null count as none', () => {
  const row = { fullName: 'Revenue', metadata: { MEASURE_ID: '7' } };
  expect(
    trendPreview({ id: 1 }, { rowData: row }, { measureId: 7, metadata: '{"filter":null}' }).pageSection.metadata.filter,
  ).toEqual({
    range: 'ytd',
    strict: 0,
  });
});

it('a trend goes by weeks rather than by years', () => {
  const levels = ['TimeYears', 'timeweeks'].map((dimLevelType, id) => ({ dimLevelType, dimId: 1, dimHierarchyLevelId: id }));
  expect(getDimLevel(levels)).toBe(levels[1]);
});

it('the trend of a measure is asked for with the rule and the days of its contest', () => {
  const filter = {
    range: 'custom',
    psd: 'p1',
    ped: 'p2',
    dimensionFilter: [{ level: { id: 4 } }],
    measureFilter: [{ id: 5 }],
    pre_time_filters: ['t'],
  };
  const rowData = { fullName: 'Revenue', metadata: { MEASURE_ID: '7' }, contestRewardData: { dv: '20250615' } };
  const contestData = { startDate: '2025-01-01', endDate: '2025-12-31' };
  const parent = { id: 801, pageId: 8, metadata: '{"showTotalVirtualChart":true}' };
  const rule = { measureId: 7, scope: 'SELF', metadata: JSON.stringify({ filter }) };
  const level = { dimId: 30, dimHierarchyLevelId: 31 };

  const sent = trendPreview(parent, { rowData, contestData }, rule, level);
  expect(sent).toEqual({
    pageSection: {
      id: null,
      refId: expect.any(Number),
      dimensionFilterList: filter.dimensionFilter,
      measureFilterList: filter.measureFilter,
      name: 'Revenue',
      metadata: {
        type: 'trend',
        dimension: { width: '12', height: 350 },
        widgetName: '',
        filter: { range: 'custom', strict: 0, pre_time_filters: ['t'] },
        groupId: '7',
        col_summary: { enable: true, position: 'top', label: null, color: null },
      },
      pageId: '8',
      scope: 'SELF',
      pageSectionComponentData: [
        {
          measureId: 7,
          metadata: {
            type: 'column',
            axis: '0',
            color: null,
            label: '1',
            name: '',
            axis_min: 0,
            axis_max: 0,
            groupId: '7',
            sort: { enable: false, sortType: 'asc' },
            target: { enable: false, type: 'column' },
            limit: null,
            stack: false,
            ssc: 0,
          },
          drilldownId: 30,
          displayOrder: null,
          dimHierarchyId: 31,
          axisId: 2,
        },
      ],
      template: null,
      type: 'pivot',
      groupId: null,
    },
    request: {
      filter: {
        timeFilter: {
          start_date: '20250101',
          end_date: '20250615',
          relativeStartDate: 'p1',
          relativeEndDate: 'p2',
          range: 'custom',
        },
      },
    },
  });
});

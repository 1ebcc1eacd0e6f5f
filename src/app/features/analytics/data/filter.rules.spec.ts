import { describe, expect, it } from 'vitest';
import { createDrilldownOrder, findNextLevel } from './drill.rules';
import type { filterConfig } from './filter.records';
import { arrangeDimensionLevels, createFilterConfig, createWidgetFilterConfig } from './filter.rules';
import { addFilter, createDashboardRequest, createLinkedAnalysisRequestFilter, createTimeFilter } from './request.rules';

const june = (day: number) => ({ year: 2024, month: 6, day });
const entry = (id: number, ...values: string[]) => ({ level: { id }, values });
const dashboard: filterConfig = {
  range: 'mtd',
  enddate: june(30),
  staticFilters: [entry(1, 'fixed')],
  dimensions: [{ dimension: { id: 2, levelId: 5, values: [{ key: 'north', name: 'North' }] } }],
};

describe('the first filter', () => {
  it('of a dashboard ends on the day of its data', () => {
    const filter = createFilterConfig({
      id: 1,
      name: '',
      fDataVersion: 20240615,
      dataVersion: Date.UTC(2024, 7, 1),
      metadata: JSON.stringify({ filters: { range: 'custom' } }),
      dimensionFilterList: [
        { dimensionLevelId: 1, values: ['a'], filterType: 'exclude' },
        { dimensionLevelId: 2, values: ['b'], deleted: true },
      ],
    });
    expect(filter).toMatchObject({
      startdate: june(15),
      enddate: june(15),
      staticFilters: [{ ...entry(1, 'a'), type: 'EXCLUDE' }],
    });
  });

  it('links the levels of one dimension, and takes presets as choices', () => {
    const [a, b, lone] = [{ levelId: 6 }, { levelId: 7 }, { levelId: 8, link: false }].map(level => ({
      dimension: { id: 1, ...level },
    }));
    const preset = { key: 'k', name: 'K', metadata: { d_l_id: '7' } };
    expect(arrangeDimensionLevels([a, b, lone], [preset])).toEqual([
      lone,
      { multiple: true, levels: [a, { ...b, selected: [preset] }] },
    ]);
  });

  it('of a widget keeps within that of the dashboard and within its own data', () => {
    const section = { id: 1, fDataVersion: 20240615 };
    const inherited = {
      range: 'mtd',
      enddate: june(15),
      staticFilters: [entry(1, 'fixed')],
      dimensionFilter: [entry(5, 'north')],
    };
    expect(createWidgetFilterConfig(section, dashboard)).toMatchObject(inherited);
    const own = {
      ...section,
      config: { filter: { strict: true, range: 'qtd' } },
      dimensionFilterList: [{ dimensionLevelId: 9, values: ['x'] }],
    };
    expect(createWidgetFilterConfig(own, dashboard)).toMatchObject({ range: 'qtd', staticFilters: [entry(9, 'x')] });
  });
});

describe('a request', () => {
  it.each<[string, Parameters<typeof createDashboardRequest>, number[]]>([
    ['by the dashboard', [dashboard], [1, 5]],
    ['without a skipped level', [dashboard, undefined, { skip: [5], extra: [entry(3)] }], [3, 1]],
    ['by the widget alone', [dashboard, { dimensionFilter: [entry(9)] }], [9]],
    ['by the dashboard when the widget was cleared', [dashboard, { dimensionFilter: [entry(9)], isClear: true }], [1, 5]],
  ])('is filtered %s', (_, filters, levels) =>
    expect(createDashboardRequest(...filters).filter?.dimensionFilter.map(({ level }) => level.id)).toEqual(levels),
  );

  it.each<[filterConfig, object]>([
    [{ range: 'custom' }, { range: 'custom', start_date: null }],
    [
      { range: 'mtd', isWidgetFilterApplied: false },
      { range: 'ytd', start_date: null },
    ],
    [{ compare: 'none', enddate: june(1) }, { end_date: '2024-06-01T12:00:00.000Z' }],
    [{ compare: 'CYPP', tsd: june(1) }, { compare: 'CYPP' }],
    [
      { compare: 'CSPP', tsd: june(1) },
      { compare: 'CSPP', tsd: '2024-06-01T12:00:00.000Z' },
    ],
  ])('for %j has the period %j', (filter, period) => expect(createTimeFilter(filter)).toEqual(period));

  it('takes a tap in place of the choice on its level', () => {
    const request = addFilter([{ dimension: { d_l_id: '5' }, key: 'south' }], createDashboardRequest(dashboard));
    expect(request.filter?.dimensionFilter).toEqual([entry(1, 'fixed'), entry(5, 'south')]);
  });

  it('for linked analysis names the measure and the group', () => {
    const section = { id: 1, type: 'oner', pageSectionComponentData: [{ id: 1, measureId: 4, metadata: { groupId: 2 } }] };
    const param = (...[clicked, triggered]: [object[], boolean]) =>
      createLinkedAnalysisRequestFilter(section, clicked, {}, triggered).linkedAnalysisParam;
    expect(param([], false)).toEqual({ sectionId: 1, measureId: 4, groupId: 2 });
    expect(param([], true)).toEqual({ sectionId: 1, measureId: null });
    expect(param([{ key: 'south' }], false)).toMatchObject({ measureId: 4 });
    expect(param([{ measureId: 8, groupId: 0 }], true)).toEqual({ sectionId: 1, measureId: 8, groupId: 0 });
  });
});

it('a drill goes on from the level that is shown, and ends', () => {
  const drillDownArray = [2, 3].map(dimHierarchyLevelId => ({ drilldownId: 1, dimHierarchyLevelId }));
  const below = (dimHierarchyId: number) => {
    const section = { id: 1, config: { drillDownArray }, pageSectionComponentData: [{ id: 1, measureId: 1, dimHierarchyId }] };
    return findNextLevel(createDrilldownOrder(section), String(dimHierarchyId));
  };
  expect([1, 2, 3].map(below)).toMatchObject([
    { level: drillDownArray[0], isLast: false },
    { level: drillDownArray[1], isLast: true },
    undefined,
  ]);
});

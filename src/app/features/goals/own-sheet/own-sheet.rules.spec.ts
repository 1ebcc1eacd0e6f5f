import { countWarning, isGroupFull, refusalMessages, reloaded } from './own-sheet.rules';

it.each([
  ['3 - 10', 3, undefined],
  ['3 - 10', 10, undefined],
  ['3 - 10', 2, { key: 'kpiMinErrorMsg', values: { minKPI: '3' } }],
  ['3-10', 11, { key: 'kpiMaxErrorMsg', values: { maxKPI: '10' } }],
  ['3', 1, undefined],
  [undefined, 0, undefined],
])('a range of %s with %i KPIs', (minMaxKpi, totalKpiCount, warning) =>
  expect(countWarning({ minMaxKpi, totalKpiCount })).toEqual(warning),
);

it.each([
  [[60, '40'], true],
  [[60, 39.5], false],
  [[10.1, 58.3, 31.6], true],
  [[], false],
])('children of %j fill their group: %s', (weights, isFull) =>
  expect(isGroupFull({ childKpiList: weights.map(weightage => ({ kpiId: 1, kpiName: '', weightage })) })).toBe(isFull),
);

it('names the limit that a submission breaks, and passes over what it does not know', () => {
  const reasons = [{ key: 'SCORECARD_MAX_NUM_KPI' }, { key: 'SOMETHING_NEW' }, { key: 'STRATEGY_TOTAL_WEIGHTAGE' }];
  expect(refusalMessages(reasons, { minMaxKpi: '3 - 10', minStrategyContribution: 30 })).toEqual([
    { key: 'SCORECARD_MAX_NUM_KPI', values: { key: '10' } },
    { key: 'STRATEGY_TOTAL_WEIGHTAGE', values: { key: 30 } },
  ]);
});

it('a later answer takes nothing away that the first has told', () => {
  const first = {
    scorecardId: 1,
    minMaxKpi: '3 - 10',
    supPublishScorecardList: [{ employeeId: 2, displayName: 'Maren', scorecardDetails: [] }],
    declinerSupervisorData: { displayName: 'Maren' },
    competencyEnabled: true,
  };
  const later = { scorecardId: 1, minMaxKpi: '', supPublishScorecardList: [], totalKpiCount: 4 };
  expect(reloaded(later, first)).toEqual({ ...first, totalKpiCount: 4 });
  expect(reloaded(later)).toEqual(later);
});

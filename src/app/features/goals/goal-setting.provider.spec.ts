import { TestBed } from '@angular/core/testing';
import { Failure } from '@core/server/failure';
import { signedInTestBed } from '../../../test/core';
import { GoalSettingProvider } from './goal-setting.provider';

it('finds a KPI that was created although the answer got lost, and takes none for it that was there before', async () => {
  const { http } = await signedInTestBed();
  const goals = TestBed.inject(GoalSettingProvider);
  const stored = (kpiId: number) => ({ kpiId, kpiName: 'Q&amp;A', weightage: '20' });
  const before = { scorecardId: 5, perspectiveList: [{ id: 1, name: 'Core', kpiList: [stored(7)] }] };
  const kpi = { kpiName: ' Q&A ', weightage: '20.0' };
  for (const path of ['/createKpi', '/saveGroupKpi', '/cascadeKpiFromSupervisor']) http.on(path, new Failure(0));

  http.on('/getScorecardWithScorecardId', { data: JSON.stringify(before) });
  await expect(goals.createKpi(kpi, before)).rejects.toThrow();
  const themeList = [{ name: 'Care', kpiList: [{ kpiId: 8, kpiName: 'Group', childKpiList: [stored(9)] }] }];
  http.on('/getScorecardWithScorecardId', { data: JSON.stringify({ ...before, perspectiveList: [{ themeList }] }) });
  await expect(goals.createKpi(kpi, before)).resolves.toBe(true);
  await expect(goals.cascadeKpiFromSupervisor('SHARE', kpi, before)).resolves.toBe(true);
  await expect(goals.createKpi({ ...kpi, weightage: '25' }, before)).rejects.toThrow();
});

it.each(['"Care"', '{"kpiName":"Care"}'])('knows a new group by its name, where the answer has %s', async data => {
  const { http } = await signedInTestBed();
  http.on('/saveGroupKpi', { data: `{"data":${data}}` });
  const place = { scorecardId: 5, perspectiveId: null, strategyId: null, themeId: null, secStrategyList: [] };
  const group = { ...place, kpiName: 'Caring', description: '', weightage: 20 };
  await expect(TestBed.inject(GoalSettingProvider).saveGroupKpi(group, { scorecardId: 5 })).resolves.toBe('Care');
});

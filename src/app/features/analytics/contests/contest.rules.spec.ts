import { expect, it } from 'vitest';
import { getSummary, rewardsOf } from './contest.rules';
import { getDimLevel } from './trend.rules';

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

it('a trend goes by weeks rather than by years', () => {
  const levels = ['TimeYears', 'timeweeks'].map((dimLevelType, id) => ({ dimLevelType, dimId: 1, dimHierarchyLevelId: id }));
  expect(getDimLevel(levels)).toBe(levels[1]);
});

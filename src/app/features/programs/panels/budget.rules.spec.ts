import { expect, it } from 'vitest';
import { hasBegun, spentAmounts, withSpent } from './budget.rules';
import type { BudgetBreakdown } from '../program.records';

it.each([
  [2024, 4, true],
  [2025, 2, true],
  [2025, 3, false],
  [2026, 1, false],
])('in May 2025, %i quarter %i has begun: %s', (year, quarter, has) => expect(hasBegun(year, quarter, '2025-05-02')).toBe(has));

it('sends every row: typed, emptied, untouched and never filled', () => {
  const budgetPeriods = [1, 2, 3, 4, 5].map(id => ({
    id,
    year: 2025,
    seqNum: id < 5 ? 1 : 2,
    budgetedAmount: 1234.56,
    spentAmount: id < 4 ? 9.5 : undefined,
  }));
  const budget = { name: '', budgetType: 'OPEX', budgetPeriods } as const;
  // The periods of the other budget have the same ids.
  const stored: BudgetBreakdown = {
    id: 1,
    budgets: [
      { ...budget, id: 7 },
      { ...budget, id: 8 },
    ],
  };
  const { budgetBreakdownId, budgetPeriodBreakdowns: sent } = spentAmounts(withSpent(stored, { '7/1': '12', '7/2': '' }), {
    year: 2025,
    seqNum: 1,
  });
  expect(budgetBreakdownId).toBe(1);
  expect(sent.map(({ spentAmount }) => spentAmount)).toEqual([12, 0, 9.5, null, 9.5, 9.5, 9.5, null]);
  expect(sent[0]).toEqual({ budgetId: 7, budgetPeriodId: 1, budgetedAmount: 1234.56, spentAmount: 12, variance: null });
});

import { expect, it } from 'vitest';
import { hasBegun, rowsOf, spentAmounts } from './budget.rules';

it.each([
  [2024, 4, true],
  [2025, 2, true],
  [2025, 3, false],
  [2026, 1, false],
])('in May 2025, %i quarter %i has begun: %s', (year, quarter, has) => expect(hasBegun(year, quarter, '2025-05-02')).toBe(has));

it('sends every row: typed, emptied, untouched and never filled', () => {
  const budgetPeriods = [1, 2, 3, 4].map(id => ({
    id,
    year: 2025,
    seqNum: 1,
    budgetedAmount: 1234.56,
    spentAmount: id < 4 ? 9.5 : undefined,
  }));
  const sent = spentAmounts(rowsOf({ id: 1, budgets: [{ id: 7, name: '', budgetType: 'OPEX', budgetPeriods }] }), {
    1: '12',
    2: '',
  });
  expect(sent.map(({ spentAmount }) => spentAmount)).toEqual([12, 0, 9.5, null]);
  expect(sent[0]).toEqual({ budgetId: 7, budgetPeriodId: 1, budgetedAmount: 1234.56, spentAmount: 12, variance: null });
});

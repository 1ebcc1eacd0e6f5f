import { sum } from '@core/values/numbers';
import { quarterOf, yearMonthOf } from '../periods.rules';
import type { BudgetBreakdown, BudgetPeriod, BudgetType, SpentAmounts } from '../program.records';

export interface BudgetRow extends BudgetPeriod {
  budgetId: number;
  name: string;
  type: BudgetType;
}

/** Spent amounts as they were typed, by the id of their period. */
export type TypedAmounts = Partial<Record<number, string>>;

export const rowsOf = (breakdown: BudgetBreakdown | undefined): BudgetRow[] =>
  (breakdown?.budgets ?? []).flatMap(({ id, name, budgetType, budgetPeriods }) =>
    (budgetPeriods ?? []).map(period => ({ ...period, budgetId: id, name, type: budgetType })),
  );

export const totalOf = (rows: BudgetRow[], amount: 'budgetedAmount' | 'spentAmount') => sum(rows.map(row => row[amount] ?? 0));

/** Money can be spent in a quarter that has begun. */
export function hasBegun(year: number, quarter: number, today: string): boolean {
  const now = yearMonthOf(today);
  return year < now.year || (year === now.year && quarter <= quarterOf(now.month));
}

/** What was not typed in goes back as it came, with all its decimals. An emptied field is 0. */
export const spentAmounts = (rows: BudgetRow[], typed: TypedAmounts): SpentAmounts['budgetPeriodBreakdowns'] =>
  rows.map(({ id, budgetId, budgetedAmount, spentAmount = null, variance = null }) => ({
    budgetId,
    budgetPeriodId: id,
    budgetedAmount,
    spentAmount: typed[id] === undefined ? spentAmount : Number(typed[id]),
    variance,
  }));

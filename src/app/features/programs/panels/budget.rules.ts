import { sum } from '@core/values/numbers';
import { quarterOf, yearMonthOf } from '../periods.rules';
import type { BudgetBreakdown, BudgetPeriod, BudgetType, SpentAmounts } from '../program.records';

export interface BudgetRow extends BudgetPeriod {
  budgetId: number;
  name: string;
  type: BudgetType;
}

export type Quarter = Pick<BudgetPeriod, 'year' | 'seqNum'>;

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

/** The budgets with what was typed in. The rest stays as it came, with all its decimals; an emptied field is 0. */
export const withSpent = <B extends BudgetBreakdown | undefined>(breakdown: B, typed: TypedAmounts): B =>
  breakdown && {
    ...breakdown,
    budgets: breakdown.budgets?.map(budget => ({
      ...budget,
      budgetPeriods: budget.budgetPeriods?.map(period => ({
        ...period,
        spentAmount: typed[period.id] === undefined ? period.spentAmount : Number(typed[period.id]),
      })),
    })),
  };

/** All rows of one quarter. */
export const spentAmounts = (breakdown: BudgetBreakdown | undefined, { year, seqNum }: Quarter): SpentAmounts => ({
  budgetBreakdownId: breakdown?.id,
  budgetPeriodBreakdowns: rowsOf(breakdown)
    .filter(row => row.year === year && row.seqNum === seqNum)
    .map(({ id, budgetId, budgetedAmount, spentAmount = null, variance = null }) => ({
      budgetId,
      budgetPeriodId: id,
      budgetedAmount,
      spentAmount,
      variance,
    })),
});

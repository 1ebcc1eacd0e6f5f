import { sum } from '@core/values/numbers';
import { quarterOf, yearMonthOf } from '../periods.rules';
import type { BudgetBreakdown, BudgetPeriod, BudgetType, SpentAmounts } from '../program.records';

export interface BudgetRow extends BudgetPeriod {
  budgetId: number;
  name: string;
  type: BudgetType;
}

export type Quarter = Pick<BudgetPeriod, 'year' | 'seqNum'>;

/** Spent amounts as they were typed. The ids of periods may count within a budget, so it takes both. */
export type TypedAmounts = Partial<Record<string, string>>;
export const amountKey = (budgetId: number, periodId: number) => `${budgetId}/${periodId}`;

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
      budgetPeriods: budget.budgetPeriods?.map(period => {
        const amount = typed[amountKey(budget.id, period.id)];
        return { ...period, spentAmount: amount === undefined ? period.spentAmount : Number(amount) };
      }),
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

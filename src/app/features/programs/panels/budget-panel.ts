import { Component, computed, inject, input, signal } from '@angular/core';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { NumberInput } from '@ui/forms/number-input';
import { pageParts } from '@ui/page/page-parts';
import { AmountPipe, emptyPicture } from '../display';
import { yearAmong, yearsOf } from '../periods.rules';
import type { BudgetBreakdown } from '../program.records';
import { amountKey, type BudgetRow, hasBegun, type Quarter, rowsOf, totalOf, type TypedAmounts } from './budget.rules';
import { FoldRow } from './fold-row';
import { YearBar } from './year-bar';

/** The budgets of a program or an initiative, by year and quarter. */
@Component({
  selector: 'budget-panel',
  imports: [pageParts, AmountPipe, FoldRow, NumberInput, YearBar],
  host: { class: 'stack' },
  templateUrl: './budget-panel.html',
  styleUrl: './figures.css',
})
export class BudgetPanel {
  readonly breakdown = input.required<BudgetBreakdown | undefined>();
  /** With it, spent amounts can be entered. */
  readonly send = input<(typed: TypedAmounts, quarter: Quarter) => Promise<void>>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly emptyPicture = emptyPicture;
  protected readonly keyOf = ({ budgetId, id }: BudgetRow) => amountKey(budgetId, id);
  protected readonly chosenYear = signal<number | undefined>(undefined);
  protected readonly openQuarter = signal<number | undefined>(undefined);
  protected readonly expandOverallBudget = signal(false);
  private readonly typed = signal<TypedAmounts>({});
  private readonly rows = computed(() => rowsOf(this.breakdown()));
  protected readonly spent = computed(() => totalOf(this.rows(), 'spentAmount'));
  protected readonly years = computed(() => yearsOf(this.rows()).sort((a, b) => a - b));
  protected readonly year = computed(() => yearAmong(this.years(), this.chosenYear(), new Date().getFullYear()));
  protected readonly quarters = computed(() =>
    [1, 2, 3, 4].map(number => {
      const rows = this.rows().filter(({ year, seqNum }) => year === this.year() && seqNum === number);
      const canUpdate = !!this.send() && rows.some(({ year }) => hasBegun(year, number, today()));
      return { number, rows, canUpdate, budgeted: totalOf(rows, 'budgetedAmount') };
    }),
  );

  protected selectQuarter(quarter: number) {
    this.openQuarter.update(open => (open === quarter ? undefined : quarter));
  }

  protected editedSpentAmount(row: BudgetRow) {
    return this.typed()[this.keyOf(row)] ?? row.spentAmount;
  }

  protected type(row: BudgetRow, amount?: string) {
    this.typed.update(typed => ({ ...typed, [this.keyOf(row)]: amount }));
  }

  protected async update(rows: BudgetRow[]) {
    if (!(await this.reusableUtils.yesOrNo('updateBudgetAlert')) || !(await this.reusableUtils.areYouSure())) return;
    const typed = Object.fromEntries(rows.map(row => [this.keyOf(row), this.typed()[this.keyOf(row)]]));
    await this.reusableUtils.during(async () => this.send()?.(typed, rows[0]));
    rows.forEach(row => this.type(row, undefined));
  }
}

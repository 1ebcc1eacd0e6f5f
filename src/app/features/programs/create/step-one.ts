import { Component, computed, inject, input, model, output } from '@angular/core';
import { addIcons } from '@core/ionic';
import { trashOutline } from 'ionicons/icons';
import { dayOf, latestDay, today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import { changedRow, withoutRow } from '@core/values/rows';
import { StepIndicator } from '@ui/forms/step-indicator';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import { AmountPipe, dayPattern } from '../display';
import type { Program, ProgramTemplate } from '../program.records';
import { areFilled, type BudgetDraft, newBudget, type PlanDraft, totalOf, validateDates, withinDates } from './drafts.rules';
import { ListHead } from './list-head';
import { PeriodFields } from './period-fields';
import { firstFields, hasTexts, named } from './template.rules';

addIcons({ trashOutline });

/** Texts, dates and budgets of a new program or initiative. */
@Component({
  selector: 'step-one',
  imports: [pageParts, AmountPipe, FormRow, ListHead, PeriodFields, StepIndicator, TemplateForm, TextInput],
  templateUrl: './step-one.html',
  styles: ':host { display: contents; }',
})
export class StepOne {
  readonly template = input.required<ProgramTemplate>();
  readonly draft = model.required<PlanDraft>();
  /** That of an initiative. */
  readonly program = input<Program>();
  readonly next = output();

  protected readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly totalOf = totalOf;
  /** While a date is typed, it passes through others. */
  protected readonly withinDates = withinDates;
  protected readonly fields = computed(() => firstFields(this.template(), this.program() ? 'initiative' : 'program'));
  /** It is a mark only: nobody has to have a budget. */
  protected readonly marksBudgets = computed(
    () => !this.program() || named(this.template()).some(field => field.fieldName === 'budgets' && field.isMandatory),
  );
  protected readonly days = computed(() => ({
    pattern: dayPattern,
    min: dayOf(this.program()?.plannedStartDate) ?? today(),
    max: dayOf(this.program()?.plannedEndDate) ?? latestDay(),
  }));
  protected readonly enableNext = computed(() => {
    const { name, description, strategicObjective } = this.draft();
    // A program needs all three, whatever its template shows.
    return this.program() ? hasTexts(this.draft(), this.template()) : areFilled(name, description, strategicObjective);
  });

  protected addBudgets() {
    this.setBudgets(budgets => [...budgets, newBudget(budgets)]);
  }

  protected changeBudget(budget: BudgetDraft, change: Partial<BudgetDraft>) {
    this.setBudgets(budgets => changedRow(budgets, budget, change));
  }

  protected deleteBudget(budget: BudgetDraft) {
    this.setBudgets(budgets => withoutRow(budgets, budget));
  }

  protected goOn(form: TemplateForm<PlanDraft>) {
    const problems = validateDates(this.draft(), this.program());
    // A toast for each would hide the form.
    const message = problems.map(problem => this.reusableUtils.getTranslatedString(problem)).join(' ');
    if (message) this.reusableUtils.showToast(message);
    if (form.isComplete() && !problems.length) this.next.emit();
  }

  private setBudgets(change: (budgets: BudgetDraft[]) => BudgetDraft[]) {
    this.draft.update(draft => ({ ...draft, budgets: change(draft.budgets) }));
  }
}

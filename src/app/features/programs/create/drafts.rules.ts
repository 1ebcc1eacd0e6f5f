import { dayOf } from '@core/dates/days';
import type { Attachment } from '@core/records/attachment';
import { isSame } from '@core/values/likeness';
import { sum } from '@core/values/numbers';
import { withChange } from '@core/values/rows';
import type { Problems } from '@ui/forms/form.rules';
import { withSizes } from '../comments/uploads.rules';
import { type Dates, keyOf, periodsBetween, type PeriodValues, within, yearsOf } from '../periods.rules';
import type {
  BudgetType,
  Deliverable,
  MilestoneToCreate,
  PlanToCreate,
  ProgramMember,
  Risk,
  WorkToCreate,
} from '../program.records';

export interface BudgetDraft {
  id: number;
  name: string;
  budgetType: BudgetType;
  amounts: PeriodValues;
}

/** A program or an initiative while it is being described, under the names of the template's fields. */
export interface PlanDraft extends WorkToCreate {
  strategicObjective: string;
  budgets: BudgetDraft[];
  keyDeliverables: Deliverable[];
  employeesToBeOwners: ProgramMember[];
  employeesToBeMembers?: ProgramMember[];
  risks: Risk[];
  /** What else the company's template asks for. */
  [further: string]: unknown;
}

export interface MilestoneDraft extends WorkToCreate {
  planned: PeriodValues;
  attachments: Attachment[];
  [further: string]: unknown;
}

export const newPlan = (today: string): PlanDraft => ({
  name: '',
  description: '',
  strategicObjective: '',
  plannedStartDate: today,
  plannedEndDate: today,
  budgets: [],
  keyDeliverables: [],
  employeesToBeOwners: [],
  risks: [],
});

export const areFilled = (...texts: (string | undefined)[]) => texts.every(text => !!text?.trim());

export function newBudget(present: BudgetDraft[]): BudgetDraft {
  let id = 1;
  while (present.some(budget => isSame(budget.id, id))) id++;
  return { id, name: '', budgetType: present[0]?.budgetType === 'CAPEX' ? 'OPEX' : 'CAPEX', amounts: {} };
}

export const totalOf = ({ amounts }: BudgetDraft) => sum(Object.values(amounts).map(Number));

export function withinDates(draft: PlanDraft): PlanDraft {
  const quarters = periodsBetween(draft, 'quarter');
  // A tap that leaves a field comes here before its own click, which still means the budget as it was.
  return { ...draft, budgets: draft.budgets.map(budget => withChange(budget, { amounts: within(budget.amounts, quarters) })) };
}

/** Text keys of all that keeps the first step from being left. */
export function validateDates(draft: Dates & Pick<PlanDraft, 'budgets'>, program?: Dates): string[] {
  const { plannedStartDate: start, plannedEndDate: end, budgets } = draft;
  const isOutside = (day: string) =>
    !!program && (day < (dayOf(program.plannedStartDate) ?? day) || day > (dayOf(program.plannedEndDate) ?? day));
  const problems = [
    (isOutside(start) || isOutside(end)) && 'initiativeDateshouldNotExceedProgramDates',
    end < start && 'StartDateshouldbelessthanEndDate',
    !areFilled(...budgets.map(({ name }) => name)) && 'PleaseEnterMandatorydetails!',
  ].filter(problem => problem !== false);
  return program ? problems : problems.slice(0, 1);
}

export function listProblems({ keyDeliverables, risks }: PlanDraft): Problems {
  const unless = (isWhole: boolean) => (isWhole ? undefined : { text: 'fillInOrRemove' });
  return {
    keyDeliverables: unless(areFilled(...keyDeliverables.map(({ keyDeliverable }) => keyDeliverable))),
    risks: unless(areFilled(...risks.map(({ description }) => description))),
  };
}

export function planToCreate(draft: PlanDraft): PlanToCreate {
  const { budgets, keyDeliverables, employeesToBeOwners, employeesToBeMembers, risks, ...firstStep } = draft;
  const quarters = periodsBetween(draft, 'quarter');
  const byQuarter = (amounts: PeriodValues) =>
    quarters.map(quarter => ({ seqNum: quarter.number, year: quarter.year, budgetedAmount: amounts[keyOf(quarter)] ?? '' }));
  return {
    ...firstStep,
    status: 'DRAFT',
    budgetBreakdown: { budgets: budgets.map(({ amounts, ...budget }) => ({ ...budget, budgetPeriods: byQuarter(amounts) })) },
    keyDeliverables,
    employeesToBeOwners: employeesToBeOwners.map(({ id }) => id),
    employeesToBeMembers: employeesToBeMembers?.map(({ id }) => id),
    risks,
  };
}

/** Text key of the first thing that is wrong with the planned values: every month has one, they never fall, and reach 100. */
export function plannedProblem(draft: Dates & Pick<MilestoneDraft, 'planned'>): string | undefined {
  const typed = periodsBetween(draft, 'month').map(month => draft.planned[keyOf(month)]);
  const values = typed.map(Number);
  if (!areFilled(...typed)) return 'PleaseEnterMandatorydetails!';
  if (values.some((value, index) => value < values[index - 1])) return 'plannedValuesShouldBeIncremental';
  return values.includes(100) ? undefined : 'plannedValueShouldBe100';
}

export function milestoneToCreate({ planned, ...fields }: MilestoneDraft): MilestoneToCreate {
  const months = periodsBetween(fields, 'month');
  const milestoneProgress = yearsOf(months).map(year => ({
    year,
    monthlyProgresses: months
      .filter(month => month.year === year)
      .map(month => ({ month: month.number, planned: Number(planned[keyOf(month)]) })),
  }));
  return { ...fields, milestoneProgress, attachments: withSizes(fields.attachments) };
}

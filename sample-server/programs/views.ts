/*
 * Turns kept programs, initiatives and milestones into the records that the client gets, cut to
 * what the asker may see and do. `workOf` gives the fields that all three share, `planOf` adds
 * those of programs and initiatives, and the exported functions put status, progress, money and
 * rights on top. Later spreads override earlier ones, so their order decides which status is
 * shown. Kept objects are only read here.
 */
import type { FastifyRequest } from 'fastify';
import { formatDay } from '../../src/app/core/dates/days';
import type {
  Budget,
  BudgetPeriod,
  Initiative,
  Milestone,
  PagedResult,
  Plan,
  Program,
} from '../../src/app/features/programs/program.records';
import { rounded, sum } from '../shared/numbers';
import { card } from '../shared/people';
import { askedPage } from '../shared/routes';
import { dayIn } from '../shared/time';
import { isAdmin, isPartOf, leadsInitiative, leadsProgram, mayView, worksOn } from './access';
import { type KeptInitiative, type KeptMilestone, type KeptProgram, monthOf } from './plans.state';
import { type AnyWork, courseOf, progressOf, reached, standingOf } from './progress';

/**
 * Without a filter everything is wanted. Otherwise the statuses come as one text, separated by
 * commas, and a whole entry must match.
 */
const isWanted = ({ values }: FastifyRequest, status = '') => !values.statuses || values.statuses.split(',').includes(status);

/**
 * Takes finished records, not kept ones, because `programOf` and `initiativeOf` may replace the
 * status by DRAFT and the filter has to go by what is shown.
 */
export const pageByStatus = <T extends Plan>(request: FastifyRequest, plans: T[]): PagedResult<T> =>
  askedPage(
    request,
    plans.filter(({ status }) => isWanted(request, status)),
  );

/**
 * Filters before the records are made, since `milestoneOf` blanks the status that the filter
 * needs.
 */
export const pageOfMilestones = (request: FastifyRequest, { milestones }: KeptInitiative): PagedResult<Milestone> =>
  askedPage(
    request,
    milestones.filter(one => isWanted(request, courseOf(one).status)).map(one => milestoneOf(request, one)),
  );

/** As people read them: one list shows them as they come. */
const written = (day?: string) => day && formatDay(day, 'DD-MMM-YYYY');

/**
 * Names its fields one by one, which keeps links such as that from a milestone to its initiative
 * out of the answer.
 */
function workOf(work: AnyWork) {
  const { id, name, description, plannedStartDate, plannedEndDate } = work;
  const { status, actualStartDate, actualEndDate } = courseOf(work);
  return {
    ...{ id, name, description, plannedStartDate, plannedEndDate, status },
    actualStartDate: written(actualStartDate),
    actualEndDate: written(actualEndDate),
  };
}

function planOf(plan: KeptProgram | KeptInitiative): Plan {
  const { strategicObjective, keyDeliverables, risks, owners } = plan;
  return { ...workOf(plan), strategicObjective, keyDeliverables, risks, owners: owners.map(card) };
}

/**
 * Null or undefined means that nothing has been recorded, which is not the same as 0.
 */
type Spent = (budget: Budget, period: BudgetPeriod) => number | null | undefined;

const withSpent = (budgets: Required<Budget>[], spent: Spent): Budget[] =>
  budgets.map(budget => ({
    ...budget,
    budgetPeriods: budget.budgetPeriods.map(period => {
      const spentAmount = spent(budget, period) ?? undefined;
      // Of 100 budgeted, 120 spent gives -20 and 0 spent gives 100. With nothing recorded there is
      // no variance either.
      const variance = spentAmount === undefined ? undefined : rounded(period.budgetedAmount - spentAmount);
      return { ...period, spentAmount, variance };
    }),
  }));

/** A program has spent what its initiatives have, in that quarter and of that type. */
const spentBy =
  ({ initiatives }: KeptProgram): Spent =>
  ({ budgetType }, { year, seqNum }) => {
    // Matched by type, year and quarter, as ids of periods are only unique within their budget.
    // The empty list drops periods without an amount but keeps a 0.
    const amounts = initiatives
      .flatMap(({ budgets }) => budgets.filter(budget => budget.budgetType === budgetType))
      .flatMap(({ budgetPeriods }) => budgetPeriods.filter(period => period.year === year && period.seqNum === seqNum))
      .flatMap(({ spentAmount }) => spentAmount ?? []);
    // 400 in one initiative and nothing in another make 400. If none has recorded anything, the
    // result stays undefined, so that no variance is shown.
    return amounts.length ? sum(amounts) : undefined;
  };

export function programOf({ world, user }: FastifyRequest, program: KeptProgram): Program {
  const now = monthOf(dayIn(world));
  const { budgetBreakdownId: id, budgets, isDraft, wasPublished } = program;
  const overallBudget = sum(budgets.flatMap(budget => budget.budgetPeriods).map(period => period.budgetedAmount));
  // While it is being reworked, it stays in everybody else's list as what it was.
  const showsAsDraft = isDraft && (isAdmin(user) || !wasPublished);
  // The draft status must follow `planOf` to replace the one from there. Whoever may not view the
  // program gets the record without the keys for progress and budget. The current figures stop at
  // this month, the overall ones have no last month.
  return {
    ...planOf(program),
    ...(showsAsDraft && { status: 'DRAFT' }),
    currentPlanned: reached(program, 'planned', now),
    currentActual: reached(program, 'actuals', now),
    overallPlanned: reached(program, 'planned', Infinity),
    overallActual: reached(program, 'actuals', Infinity),
    isPartOfProgram: isPartOf(user, program),
    canViewProgram: mayView(user, program),
    ...(mayView(user, program) && {
      programProgress: progressOf(program),
      budgetBreakdown: { id, overallBudget, budgets: withSpent(budgets, spentBy(program)) },
    }),
  };
}

export function initiativeOf({ world, user }: FastifyRequest, initiative: KeptInitiative): Initiative {
  const today = dayIn(world);
  const { program, weightage, members, budgetBreakdownId: id, budgets } = initiative;
  const [choosesOwners, leads] = [leadsProgram(user, program), leadsInitiative(user, initiative)];
  // Goes by `wasPublished` and not by `isDraft`, so an initiative keeps its real status while its
  // program is being reworked. Unlike in `programOf`, the overall figures here stop at this month.
  // Spent amounts can be entered under the same condition on the program that `recordSpent`
  // checks.
  return {
    ...planOf(initiative),
    ...(!program.wasPublished && { status: 'DRAFT' }),
    ...standingOf(initiative, today),
    weightage,
    members: members.map(card),
    progress: progressOf(initiative),
    overallPlanned: reached(initiative, 'planned', monthOf(today)),
    overallActual: reached(initiative, 'actuals', monthOf(today)),
    budgetBreakdown: { id, budgets: withSpent(budgets, (_, period) => period.spentAmount) },
    canAddInitiativeOwner: choosesOwners,
    canRemoveInitiativeOwner: choosesOwners,
    canAddInitiativeMember: leads,
    canRemoveInitiativeMember: leads,
    canUpdateBudgetSpent: leads && !program.isDraft,
  };
}

export function milestoneOf({ user }: FastifyRequest, milestone: KeptMilestone): Milestone {
  const { initiative, weightage, startedOn, endedOn } = milestone;
  // The program and the start are tested as in `recordActual`, so nobody is offered an entry that
  // would be refused for them. Once the milestone has ended, `canEditActual` goes while
  // `canUpdateActual` stays, which leaves room for corrections.
  const reports = !!startedOn && worksOn(user, initiative) && !initiative.program.isDraft;
  return {
    ...workOf(milestone),
    // The dates say it.
    status: undefined,
    weightage,
    milestoneProgress: progressOf(milestone),
    canEditActual: reports && !endedOn,
    canUpdateActual: reports,
  };
}

/*
 * Fills a world with sample programs by running the steps that the routes use too. seedPlans
 * creates a program with its initiatives, publishes it unless it is a draft, then adds milestones
 * with their reports and the money spent. Spans in the samples are months counted from the current
 * one, so the plans move along with the world's clock. Reports on past months go through atEndOf,
 * which hands them to world.earlier.
 */
import dayjs from 'dayjs';
import type { BudgetToCreate, PlanToCreate } from '../../src/app/features/programs/program.records';
import { pdf } from '../shared/pdf';
import { dayIn } from '../shared/time';
import type { World } from '../shared/world';
import { type KeptInitiative, type KeptMilestone, type Month, monthAt, monthOf, yearAndMonth } from './plans.state';
import { type SampleMilestone, type SampleProgram, samplePrograms, type Span } from './sample-plans';
import {
  attach,
  createInitiative,
  createMilestone,
  createProgram,
  publish,
  recordActual,
  recordSpent,
  remark,
  start,
} from './steps';

export function seedPlans(world: World) {
  for (const sample of samplePrograms) {
    const program = createProgram(world, planOf(world, sample));
    const initiatives = sample.initiatives.map(({ weightage, members, milestones, ...own }) => {
      // What the initiative's sample leaves out comes from the program. The budget is a share by
      // weightage: 25 of 200,000 gives 50,000.
      const plan = planOf(world, { ...sample, ...own, budget: (sample.budget * weightage) / 100 });
      const keyDeliverables = milestones.length ? milestones.map(([name]) => ({ keyDeliverable: name })) : plan.keyDeliverables;
      return createInitiative(world, program, {
        ...plan,
        keyDeliverables,
        weightage,
        employeesToBeMembers: idsOf(world, members),
      });
    });
    if (sample.stage !== 'draft') publish(program);
    initiatives.forEach((initiative, index) => {
      for (const milestone of sample.initiatives[index].milestones) workOn(world, initiative, milestone);
      if (sample.stage !== 'draft') spend(world, initiative);
    });
    // Comes after publish, so that the program is a draft that had already been published.
    if (sample.stage === 'reworked') program.isDraft = true;
  }
}

const thisMonth = (world: World) => monthOf(dayIn(world));
const idsOf = (world: World, names: string[]) => names.map(name => world.who(name).id);

/**
 * Both ends count: the span [-2, 1] gives four months, from two months ago to the next one.
 */
function monthsIn(world: World, [first, last]: Span): Month[] {
  return Array.from({ length: last - first + 1 }, (_, index) => thisMonth(world) + first + index);
}

function datesOf(world: World, [first, last]: Span) {
  const month = (from: number) => dayjs(world.now()).startOf('month').add(from, 'month');
  return {
    plannedStartDate: month(first).format('YYYY-MM-DD'),
    plannedEndDate: month(last).endOf('month').format('YYYY-MM-DD'),
  };
}

function planOf(world: World, sample: SampleProgram): PlanToCreate {
  const { name, description, objective, risk, span, budget, owners, initiatives } = sample;
  // Months count from 0 within a year, so March 2025 is 24302 and falls in quarter 8100, which is
  // year 2025 and seqNum 1. April falls in 8101, seqNum 2. The Set keeps one entry for each
  // quarter.
  const quarters = [...new Set(monthsIn(world, span).map(month => Math.floor(month / 3)))];
  // Each quarter gets the full amount, not a part of it, as text with two decimals.
  const periods = (amount: number) =>
    quarters.map(quarter => ({ year: Math.floor(quarter / 4), seqNum: (quarter % 4) + 1, budgetedAmount: amount.toFixed(2) }));
  const budgets: BudgetToCreate[] = [
    { id: 1, name: 'Investments', budgetType: 'CAPEX', budgetPeriods: periods(budget) },
    { id: 2, name: 'Running costs', budgetType: 'OPEX', budgetPeriods: periods(budget / 7) },
  ];
  return {
    name,
    description,
    strategicObjective: objective,
    status: 'DRAFT',
    ...datesOf(world, span),
    budgetBreakdown: { budgets },
    keyDeliverables: initiatives.map(initiative => ({ keyDeliverable: initiative.name })),
    employeesToBeOwners: idsOf(world, owners),
    risks: [{ description: risk[0], mitigationPlan: risk[1], probability: 'MEDIUM', impact: 'HIGH' }],
  };
}

/** Takes a step at the end of a month that is over. */
function atEndOf(world: World, at: Month, step: () => void) {
  const { year, month } = yearAndMonth(at);
  // Hands over how long ago the 27th at 15:00 was, a day that even February has. Date counts
  // months from 0, hence month - 1.
  world.earlier(world.now() - new Date(year, month - 1, 27, 15).getTime(), step);
}

function workOn(world: World, initiative: KeptInitiative, [name, description, weightage, span, pace]: SampleMilestone) {
  const months = monthsIn(world, span);
  // The plan adds up over the months and ends at 100: three months give 33, 67 and 100.
  const milestoneProgress = months.map((at, index) => {
    const { year, month } = yearAndMonth(at);
    return { year, monthlyProgresses: [{ month, planned: Math.round((100 * (index + 1)) / months.length) }] };
  });
  const sent = { name, description, weightage, ...datesOf(world, span), milestoneProgress, attachments: [] };
  const milestone = createMilestone(world, initiative.owners[0], initiative, sent);
  // Without a pace, the milestone is planned but not started, and has no reports.
  if (!pace) return;

  start(world, milestone, milestone.plannedStartDate);
  for (const month of months.filter(one => one < thisMonth(world)))
    atEndOf(world, month, () => {
      // A plan of 67 at a pace of 0.8 gives 54, which report then calls 13 points behind.
      const actual = Math.round(milestone.planned.get(month)! * pace);
      // Has to come before report, which reads the month's figure from actuals.
      recordActual(world, milestone, { ...yearAndMonth(month), actual: String(actual) });
      report(world, milestone, month);
    });
}

function report(world: World, milestone: KeptMilestone, month: Month) {
  const { name, initiative, planned, actuals, comments } = milestone;
  const behind = planned.get(month)! - actuals.get(month)!;
  const [text, answer] = behind
    ? [`We are ${behind} points behind the plan: two of us had to help out elsewhere.`, 'I can take some of it on next week.']
    : ['Everything planned for this month is done.', 'Good work, everybody.'];
  // The first owner writes the comment and the first member the reply, so an initiative with past
  // reports needs one of each.
  const [[owner], [member]] = [initiative.owners, initiative.members];
  comments.push({ ...remark(world, owner, text), month, replies: [remark(world, member, answer)] });
  attach(world, owner, milestone, [{ docName: 'Status report.pdf', document: pdf([name, text]) }], month);
}

/** Quarters that are over have been settled. */
function spend(world: World, initiative: KeptInitiative) {
  // A quarter counts once its last month, seqNum * 3, lies before this one: the first quarter is
  // settled from April on.
  const amounts = initiative.budgets.flatMap(({ id: budgetId, budgetPeriods }) =>
    budgetPeriods
      .filter(({ year, seqNum }) => monthAt(year, seqNum * 3) < thisMonth(world))
      .map(({ id, seqNum, budgetedAmount }) => {
        // The share grows from 87 % in the first quarter to 108 % in the fourth, so 10,000 becomes
        // 8,700 or 10,800.
        const spentAmount = Math.round(budgetedAmount * (0.8 + seqNum * 0.07));
        return { budgetId, budgetPeriodId: id, budgetedAmount, spentAmount, variance: null };
      }),
  );
  recordSpent(world, initiative, amounts);
}

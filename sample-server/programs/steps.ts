/*
 * Checks what people send about programs, initiatives and milestones, and applies it to the
 * objects kept in the world. Creation runs from the outside in: `newWork` settles texts and dates,
 * `newPlan` adds aims, owners and budgets, and the exported functions hang the result into its
 * parent. After that the order matters: a program is published, then a milestone is started, then
 * actuals are recorded. Kept objects are changed in place, so the checks come before the change
 * and a refusal leaves them as they were.
 */
import dayjs from 'dayjs';
import type {
  MilestoneToCreate,
  MonthActual,
  PlanToCreate,
  SpentAmounts,
  WorkChanges,
  WorkToCreate,
} from '../../src/app/features/programs/program.records';
import { files, type Upload } from '../shared/files';
import type { SamplePerson } from '../shared/people';
import { dayIn, isoDay } from '../shared/time';
import { found, need, type World } from '../shared/world';
import {
  type KeptInitiative,
  type KeptMilestone,
  type KeptPlan,
  type KeptProgram,
  keptPrograms,
  type KeptWork,
  type Month,
  monthAt,
  monthOf,
  monthsOf,
  type Remark,
  weightOf,
} from './plans.state';

const lastDayOfCorrections = 15;
const mostOwnFiles = 5;

/**
 * Passes only text that `isoDay` gives back unchanged. The comparisons of days in `newWork` and
 * `start` work on plain strings and rely on this one form.
 */
const isDay = (text: string) => isoDay(text) === text;
/**
 * Digits only, as a number or as text: 55 and '55' pass, while 5.5, -1, a missing value and NaN do
 * not.
 */
const isPercent = (value: unknown) => /^\d+$/.test(String(value)) && Number(value) <= 100;

function amountOf(sent: string | number): number {
  // Text that is no number becomes NaN, and NaN >= 0 is false, so it is refused here as well.
  need(Number(sent) >= 0, 'An amount is a number, and not below 0');
  return Number(sent);
}

export function textsOf({ name, description }: WorkChanges) {
  need(name?.trim() && description?.trim(), 'Please give a name and a description');
  return { name: name.trim(), description: description.trim() };
}

export function aimsOf({ strategicObjective, keyDeliverables }: WorkChanges) {
  need(strategicObjective?.trim(), 'Please give the strategic objective');
  need(keyDeliverables?.length && keyDeliverables.every(one => one.keyDeliverable?.trim()), 'Please name the key deliverables');
  return { strategicObjective: strategicObjective!.trim(), keyDeliverables };
}

/**
 * `others` must not contain the work that is being weighed, or its old share would count twice.
 * Beside 60 and 25 there are 15 left: 15 is accepted, 16 is refused.
 */
export function weightageBeside(others: { weightage: number }[], weightage?: number): number {
  const left = 100 - weightOf(others);
  need(isPercent(weightage), 'The weightage is a whole number from 0 to 100');
  need(Number(weightage) <= left, `The weightages cannot add up to more than 100: ${left} is left`);
  return Number(weightage);
}

/**
 * An id that is sent twice counts once, at its first place: [3, 5, 3] gives two people.
 */
export const peopleOf = (world: World, ids: number[] = []) => [...new Set(ids)].map(id => world.person(id));

function newWork(world: World, sent: WorkToCreate, parent?: KeptWork): KeptWork {
  const { plannedStartDate: start, plannedEndDate: end } = sent;
  // A start and an end on the same day are fine.
  need(isDay(start) && isDay(end) && start <= end, 'Please give a start, and an end that is not before it');
  if (parent)
    need(start >= parent.plannedStartDate && end <= parent.plannedEndDate, `The dates must lie within those of ${parent.name}`);
  return { id: world.newId(), ...textsOf(sent), plannedStartDate: start, plannedEndDate: end };
}

function newPlan(world: World, sent: PlanToCreate, parent?: KeptWork): KeptPlan {
  const budgets = (sent.budgetBreakdown?.budgets ?? []).map(({ name, budgetType, budgetPeriods }) => {
    need(name?.trim(), 'Every budget needs a name');
    // Periods are numbered from 1 within their budget, so a period id means nothing without its
    // budget. `recordSpent` therefore looks up both.
    const periods = budgetPeriods.map(({ year, seqNum, budgetedAmount }, index) => {
      return { id: index + 1, year, seqNum, budgetedAmount: amountOf(budgetedAmount) };
    });
    return { id: world.newId(), name: name.trim(), budgetType, budgetPeriods: periods };
  });
  const owners = peopleOf(world, sent.employeesToBeOwners);
  need(owners.length, 'Please choose an owner');
  const { risks = [] } = sent;
  return { ...newWork(world, sent, parent), ...aimsOf(sent), risks, owners, budgetBreakdownId: world.newId(), budgets };
}

export function createProgram(world: World, sent: PlanToCreate): KeptProgram {
  const program = { ...newPlan(world, sent), isDraft: true, wasPublished: false, initiatives: [] };
  // The newest program goes to the front of the list.
  keptPrograms(world).unshift(program);
  return program;
}

export function createInitiative(world: World, program: KeptProgram, sent: PlanToCreate): KeptInitiative {
  const weightage = weightageBeside(program.initiatives, sent.weightage);
  const members = peopleOf(world, sent.employeesToBeMembers);
  // The initiative points to its program and the program lists the initiative. Such a circle
  // cannot be turned into JSON, so the views pick fields instead of passing kept objects on.
  const initiative = { ...newPlan(world, sent, program), program, weightage, members, milestones: [] };
  program.initiatives.push(initiative);
  return initiative;
}

export function publish(program: KeptProgram) {
  const weight = weightOf(program.initiatives);
  // While drafting, a lower sum is fine, and `weightageBeside` prevents a higher one. A program
  // without initiatives has 0 and is refused.
  need(weight === 100, `The weightages of the initiatives add up to ${weight}. To publish, they must add up to 100.`);
  program.isDraft = false;
  program.wasPublished = true;
}

export function createMilestone(world: World, by: SamplePerson, initiative: KeptInitiative, sent: MilestoneToCreate) {
  const work = newWork(world, sent, initiative);
  const given = new Map(
    (sent.milestoneProgress ?? []).flatMap(({ year, monthlyProgresses = [] }) =>
      monthlyProgresses.map(({ month, planned }) => [monthAt(year, month), planned] as const),
    ),
  );
  // Goes by the months of the milestone, not by those sent: a month outside its dates is dropped,
  // and one that was left out becomes NaN, which `isPercent` refuses below.
  const planned = new Map(monthsOf(work).map(month => [month, Number(given.get(month))]));
  const values = [...planned.values()];
  // Equal neighbours pass, a step back does not: 20, 20, 60, 100 is a plan, 30, 20, 100 is not.
  const rises = values.every((value, index) => isPercent(value) && value >= (values[index - 1] ?? 0));
  need(rises && values.at(-1) === 100, 'The plan must rise to 100, with a value for every month');

  const weightage = weightageBeside(initiative.milestones, sent.weightage);
  const milestone: KeptMilestone = {
    ...work,
    initiative,
    weightage,
    planned,
    actuals: new Map(),
    attachments: [],
    comments: [],
  };
  // Comes before the push, so that a milestone with too many files is refused before its
  // initiative knows it.
  attach(world, by, milestone, sent.attachments ?? []);
  initiative.milestones.push(milestone);
  return milestone;
}

export function start(world: World, milestone: KeptMilestone, day: string) {
  need(!milestone.initiative.program.isDraft, 'Please publish the program first');
  need(!milestone.startedOn, 'This milestone has already been started');
  need(isDay(day) && day <= dayIn(world), 'A milestone cannot be started in the future');
  milestone.startedOn = day;
}

export function monthIn(milestone: KeptMilestone, year: number | string, month: number | string): Month {
  need(milestone.planned.has(monthAt(year, month)), 'The milestone has no such month');
  return monthAt(year, month);
}

export function recordActual(world: World, milestone: KeptMilestone, { year, month, actual }: MonthActual) {
  const [at, today] = [monthIn(milestone, year, month), dayIn(world)];
  need(milestone.startedOn && !milestone.initiative.program.isDraft, 'This milestone is not under way');
  need(isPercent(actual), 'An actual is a whole number from 0 to 100');
  need(at <= monthOf(today), 'This month has not begun yet');
  // Last month can be corrected up to and including the 15th of this one; from the 16th on it is
  // closed.
  const mayCorrect = at === monthOf(today) - 1 && dayjs(today).date() <= lastDayOfCorrections;
  // A month without a value above 0 can still be filled in, however long ago it was. Once this
  // month has one, it is closed too, as corrections are for last month.
  need(!milestone.actuals.get(at) || mayCorrect, 'This month is closed');

  milestone.actuals.set(at, Number(actual));
  // The first day on which a month stands at 100 is kept through later entries. If a correction
  // takes the only 100 down to 90, the milestone is open again.
  milestone.endedOn = [...milestone.actuals.values()].includes(100) ? (milestone.endedOn ?? today) : undefined;
}

export function recordSpent(world: World, { program, budgets }: KeptInitiative, sent: SpentAmounts['budgetPeriodBreakdowns']) {
  need(!program.isDraft, 'Please publish the program first');
  // Every row is checked before the first is written, so one bad row does not leave half of them
  // saved.
  const changes = sent.map(({ budgetId, budgetPeriodId, budgetedAmount, spentAmount }) => {
    const period = found(budgets.find(({ id }) => id === budgetId)?.budgetPeriods.find(({ id }) => id === budgetPeriodId));
    // The first month of the quarter: 1 gives month 1, 3 gives month 7.
    need(monthAt(period.year, period.seqNum * 3 - 2) <= monthOf(dayIn(world)), 'This quarter has not begun yet');
    return { period, budgetedAmount: amountOf(budgetedAmount), spentAmount: spentAmount && amountOf(spentAmount) };
  });
  // Both amounts are overwritten, so a row without a spent amount clears the one that was there.
  for (const { period, ...amounts } of changes) Object.assign(period, amounts);
}

export function attach(world: World, by: SamplePerson, milestone: KeptMilestone, uploads: Upload[], month?: Month) {
  const own = milestone.attachments.filter(one => one.month === undefined);
  // The limit is for files of the milestone itself; those that belong to a month are not counted.
  // With three kept, two more fit and three do not.
  need(month || own.length + uploads.length <= mostOwnFiles, `A milestone can have ${mostOwnFiles} files`);
  const kept = files(world).keepAll(uploads);
  milestone.attachments.push(...kept.map(file => ({ file, by, month })));
}

export function wordsOf(text?: string): string {
  need(text?.trim(), 'Please write something');
  return text!.trim();
}

export const remark = (world: World, by: SamplePerson, text?: string): Remark => ({
  id: world.newId(),
  text: wordsOf(text),
  by,
  createdOn: world.now(),
});

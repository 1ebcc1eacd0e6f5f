/*
 * Takes a goal sheet from stage to stage and tells the people concerned. The usual way is
 * openSheet, submit, approve, verify and publish, shortened where there is no supervisor or no
 * verifier; sending back, revert and reopen lead backwards. Each of these steps goes through move,
 * which clears the to-dos of the sheet, sets the stage and adds to the history. A step must
 * therefore raise its new to-do after move, or it would be settled at once. Once goals are
 * published, askForActuals and recordActual open and close the to-do for entering results.
 */
import dayjs from 'dayjs';
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import { threads } from '../hub/threads';
import { todos } from '../hub/todos';
import { card, type SamplePerson } from '../shared/people';
import { dateText } from '../shared/programs';
import { hrOf, mayRead, supervisorOf, verifierOf } from '../shared/rights';
import type { World } from '../shared/world';
import { leadsWorkOf, recipientsOf } from './cascade';
import { type GoalProgram, monthId } from './catalogue';
import { skillsOnOffer } from './goal-programs';
import { type Actual, goals, type Sheet, type Stage, type StoredKpi } from './goals.state';
import { periodAt } from './scores';

/**
 * To-dos that put a sheet before the supervisor: after submission, after HR's revert and after the
 * verifier has sent it back.
 */
export const approvalTypes: string[] = [
  todoTypes.APPROVE_SCORECARD,
  todoTypes.HR_REVERT_APPROVE_SCORECARD,
  todoTypes.VERIFIER_REJECTED_TO_APPROVER,
];
/**
 * The same for the verifier.
 */
export const verificationTypes: string[] = [todoTypes.VERIFY_SCORECARD, todoTypes.HR_REVERT_VERIFY_SCORECARD];

export const sheetCards = todos<Sheet>({
  shows: ({ id, program }) => ({
    scorecardId: id,
    programId: program.programId,
    programName: program.programName,
    startDate: dateText(program.startDate),
    endDate: dateText(program.endDate),
  }),
  merged: { types: [...approvalTypes, ...verificationTypes], person: ({ owner }) => owner },
});

export const sheetNews = threads<Sheet>();

/** Whoever had the sheet is done with it. */
function move(world: World, sheet: Sheet, stage: Stage, by: SamplePerson, status: string, comments?: string) {
  // No type is given, unlike in askToPush and recordActual, so this is not limited to one kind of
  // to-do.
  sheetCards(world).settle(sheet);
  // Runs before sendBackToOwner tells its own news, so a new rejection replaces the old one
  // instead of being withdrawn with it.
  sheetNews(world).withdraw(sheet, knowTypes.SCORECARD_REJECTED_INFO);
  // Goals that have gone back are approved once more, and their owner is told then.
  if (stage !== 'approved' && stage !== 'published') sheetNews(world).withdraw(sheet, knowTypes.APPROVE_SCORECARD_EMPINFO);
  // Has to be set before the loop below, which reads the stage of this sheet as well.
  sheet.stage = stage;
  // Just one entry per move: scorecardOf takes the last one to show who sent a sheet back and why.
  sheet.history.push({ by, status, comments, on: world.now() });
  for (const other of goals(world).sheets) {
    const isPublished = other.stage === 'published' && other.program.programId === sheet.program.programId;
    // The sheet itself is included because its own request to share was settled above and may
    // still be due. The others are published sheets of the same program whose owners lead this
    // owner's work, as this move may change whom they can share with.
    if (isPublished && (other === sheet || leadsWorkOf(world, other.owner, sheet.owner))) askToPush(world, other);
  }
}

/** A supervisor is asked to share their goals for as long as somebody of the team is setting theirs. */
function askToPush(world: World, sheet: Sheet) {
  const [{ owner }, type] = [sheet, todoTypes.PUSH_KPI_WIDGET];
  // Both a team and at least one recipient are needed; a length of 0 on either side withdraws the
  // request.
  const isAsked = world.teamOf(owner).length && recipientsOf(world, sheet).length;
  if (isAsked) sheetCards(world).raise(type, owner, sheet, { employee: card(owner) });
  else sheetCards(world).settle(sheet, { type });
}

/**
 * The name in the reference can differ from the person who acts: verify passes the verifier as
 * actor and names the supervisor. The result is the thread that publish keeps on the sheet.
 */
function tellOwner(world: World, sheet: Sheet, type: string, by: SamplePerson, named = sheet.owner) {
  const reference = { scorecardId: sheet.id, scorecardName: sheet.program.programName, employeeName: named.displayName };
  const thread = { type, employee: card(by), subEmployee: card(by), reference };
  return sheetNews(world).tell([sheet.owner], sheet, thread, person => mayRead(world, person, sheet.owner));
}

/** HR gives somebody an empty sheet to fill. */
export function openSheet(world: World, owner: SamplePerson, program: GoalProgram): Sheet {
  const skills = (program.competencyEnabled ? skillsOnOffer : []).map(([type, competencyName, description], index) => {
    // This one skill is chosen from the start and cannot be deselected; the others start unchosen.
    const isFixed = competencyName === 'Customer focus';
    const ids = { competencySkillId: index + 1, employeeCompetencyId: world.newId() };
    return { ...ids, type, competencyName, description, applicable: isFixed, canDelete: !isFixed };
  });
  const sheet: Sheet = { id: world.newId(), owner, program, stage: 'setting', kpis: [], skills, history: [] };
  goals(world).sheets.push(sheet);
  // The stage is already 'setting'; move is called for the first history entry and for the
  // leaders' requests. The sheet is in the list by then, so its loop sees it.
  move(world, sheet, 'setting', hrOf(world, owner), 'created');
  sheetCards(world).raise(todoTypes.UPDATE_SCORECARD, owner, sheet, { isHRCreated: true });
  return sheet;
}

export function submit(world: World, sheet: Sheet) {
  const supervisor = supervisorOf(world, sheet.owner);
  move(world, sheet, 'submitted', sheet.owner, 'goalsSubmitted');
  sheet.submittedOn = world.now();
  // Without a supervisor nobody can approve, so the goals are published at once in the owner's
  // name, and verification is skipped too.
  if (supervisor) sheetCards(world).raise(todoTypes.APPROVE_SCORECARD, supervisor, sheet);
  else publish(world, sheet, sheet.owner);
}

export function approve(world: World, sheet: Sheet, comment: string) {
  const [supervisor, verifier] = [supervisorOf(world, sheet.owner)!, verifierOf(world, sheet.owner)];
  move(world, sheet, 'approved', supervisor, 'approved', comment);
  // Clears the traces of the round: KPIs rejected or edited before now count as approved, and
  // onSheet no longer marks them as edited.
  for (const kpi of sheet.kpis) Object.assign(kpi, { decision: 'APPROVED', edits: [] });
  tellOwner(world, sheet, knowTypes.APPROVE_SCORECARD_EMPINFO, supervisor);
  // Without a verifier the supervisor's approval publishes the goals directly.
  if (verifier) sheetCards(world).raise(todoTypes.VERIFY_SCORECARD, verifier, sheet);
  else publish(world, sheet, supervisor);
}

export function verify(world: World, sheet: Sheet, comment: string) {
  const [supervisor, verifier] = [supervisorOf(world, sheet.owner)!, verifierOf(world, sheet.owner)!];
  // The stage remains 'approved'. This move settles the verifier's to-do and records the
  // verification, and publish then adds a second entry.
  move(world, sheet, 'approved', verifier, 'goalsVerified', comment);
  tellOwner(world, sheet, knowTypes.VERIFY_SCORECARD_EMPINFO, verifier, supervisor);
  publish(world, sheet, supervisor);
}

function publish(world: World, sheet: Sheet, by: SamplePerson) {
  const { program } = sheet;
  move(world, sheet, 'published', by, 'published');
  sheet.threadId = tellOwner(world, sheet, knowTypes.SCORECARD_PUBLISHED, by);
  // Actuals are asked for only if the program starts in the present calendar year.
  if (dayjs(world.now()).isSame(program.startDate, 'year')) askForActuals(world, sheet);
}

export function sendBackToOwner(world: World, sheet: Sheet, by: SamplePerson, comment: string) {
  move(world, sheet, 'sentBack', by, 'sentBack', comment);
  sheetCards(world).raise(todoTypes.UPDATE_REJECTED_SCORECARD, sheet.owner, sheet, { employee: card(by) });
  tellOwner(world, sheet, knowTypes.SCORECARD_REJECTED_INFO, by);
}

export function sendBackToApprover(world: World, sheet: Sheet, by: SamplePerson, comment: string) {
  // The history status is the same as when goals go back to their owner; only the stage 'returned'
  // tells the two apart. The owner gets no news of it.
  move(world, sheet, 'returned', by, 'sentBack', comment);
  const supervisor = supervisorOf(world, sheet.owner)!;
  sheetCards(world).raise(todoTypes.VERIFIER_REJECTED_TO_APPROVER, supervisor, sheet, { subEmployee: card(by) });
}

/** HR has a step taken once more. */
export function revert(world: World, sheet: Sheet, stage: 'sentBack' | 'submitted' | 'approved', comment: string) {
  const { owner } = sheet;
  // The whole table is built whichever stage is wanted, so a missing supervisor or verifier
  // matters only when that row is picked.
  const [type, to] = (
    {
      sentBack: [todoTypes.HR_REVERT_UPDATE_SCORECARD, owner],
      submitted: [todoTypes.HR_REVERT_APPROVE_SCORECARD, supervisorOf(world, owner)!],
      approved: [todoTypes.HR_REVERT_VERIFY_SCORECARD, verifierOf(world, owner)!],
    } as const
  )[stage];
  move(world, sheet, stage, hrOf(world, owner), 'sentBack', comment);
  sheetCards(world).raise(type, to, sheet, { isHRCreated: true });
}

/** The owner wants to change goals that are published. They have to be approved again. */
export function reopen(world: World, sheet: Sheet) {
  move(world, sheet, 'setting', sheet.owner, 'goalsReopened');
  // A review state takes precedence over the stage in scorecardOf, so left in place it would hide
  // that the goals are being set again.
  sheet.reviewState = undefined;
  sheetCards(world).raise(todoTypes.UPDATE_SCORECARD, sheet.owner, sheet, { employee: card(sheet.owner) });
}

/** The month that it is, or the nearest one of the program. */
export function presentMonth(world: World, { program }: Sheet) {
  // For a program from January to December, a date in the following February gives December, and
  // one in the previous November gives January.
  const now = dayjs(world.now());
  return now.isAfter(program.endDate)
    ? dayjs(program.endDate)
    : now.isBefore(program.startDate)
      ? dayjs(program.startDate)
      : now;
}

export function askForActuals(world: World, sheet: Sheet) {
  const currentMonth = presentMonth(world, sheet).format('MMMM YYYY');
  sheetCards(world).raise(todoTypes.UPDATE_PERFORMANCE, sheet.owner, sheet, { employee: card(sheet.owner), currentMonth });
}

/** With the last actual that the present month asks for, its to-do is done. */
export function recordActual(world: World, sheet: Sheet, kpi: StoredKpi, periodId: number, actual: Omit<Actual, 'id'>) {
  // Correcting an actual keeps its id; only the first entry for a period draws a new one.
  kpi.actuals.set(periodId, { ...actual, id: kpi.actuals.get(periodId)?.id ?? world.newId() });
  const month = monthId(presentMonth(world, sheet));
  // Having an entry is enough, so a null value counts as recorded. Groups and system KPIs never
  // keep the to-do open, as nothing is entered for them.
  const isOpen = (one: StoredKpi) => !one.isGroupKpi && !one.isSystemKpi && !one.actuals.has(periodAt(sheet, one, month));
  if (!sheet.kpis.some(isOpen)) sheetCards(world).settle(sheet, { type: todoTypes.UPDATE_PERFORMANCE });
}

/*
 * Fills the sample world with goal sheets by playing the steps of the process at earlier moments,
 * instead of writing finished records. Everybody gets sheets for two past years and the running
 * one, agreed on and filled with actuals, and one for next year that stops where planning says.
 * The steps change the sheet in place and build on one another, so their order matters. Pushed
 * KPIs follow once all those sheets exist.
 */
import dayjs from 'dayjs';
import { knowTypes } from '../../src/app/core/records/type-codes';
import type { CascadeAction } from '../../src/app/features/goals/goal.records';
import { files } from '../shared/files';
import { pdf } from '../shared/pdf';
import type { SamplePerson } from '../shared/people';
import { thisYear } from '../shared/programs';
import { supervisorOf, verifierOf } from '../shared/rights';
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { cascaded, cascadeFormOf } from './cascade';
import { type GoalProgram, monthId } from './catalogue';
import { developmentGoals, growthGoals } from './goal-programs';
import { goals, type Sheet, type StoredKpi } from './goals.state';
import { addAllKpis, addDevelopmentGoals, addFirstKpis } from './sample-kpis';
import { periodAt } from './scores';
import {
  approve,
  askForActuals,
  openSheet,
  revert,
  sendBackToApprover,
  sendBackToOwner,
  sheetNews,
  submit,
  verify,
} from './steps';

/**
 * Steps such as submit fit this shape as they are. The wrappers below add what other steps need: a
 * comment, a stage or the person who decides.
 */
type Step = (world: World, sheet: Sheet) => void;

const approved: Step = (world, sheet) => approve(world, sheet, 'Ambitious, and within reach.');
const verified: Step = (world, sheet) => verify(world, sheet, 'In line with the rest of the company.');
const returned: Step = (world, sheet) =>
  sendBackToApprover(
    world,
    sheet,
    verifierOf(world, sheet.owner)!,
    'The targets are those of last year. Are they meant to be?',
  );
const revertedTo =
  (stage: Parameters<typeof revert>[2]): Step =>
  (world, sheet) =>
    revert(world, sheet, stage, 'The budget has changed. Please look at the targets once more.');

/**
 * All KPIs are approved first and the last one is then turned down, so the owner gets back a sheet
 * with both kinds of decision. It needs an owner with a supervisor.
 */
const lastKpiRefused: Step = (world, sheet) => {
  for (const kpi of sheet.kpis) kpi.decision = 'APPROVED';
  Object.assign(sheet.kpis.at(-1)!, { decision: 'REJECTED', rejection: 'How will we know that you have got there?' });
  sendBackToOwner(world, sheet, supervisorOf(world, sheet.owner)!, 'Nearly there. Please sharpen the last goal.');
};

const lastKpiMended: Step = (world, sheet) =>
  goals(world).changeKpi(sheet.kpis.at(-1)!, { kpiName: 'Talks given to other teams' }, sheet.owner);

/** How far people are with next year's goals. Those who are not named are through. */
const planning: Record<string, Step[]> = {
  'Jonas Felber': [],
  'Sanna Virtanen': [addFirstKpis],
  'Kofi Mensah': [addFirstKpis],
  'Nurul Hassan': [],
  'Priya Raman': [addAllKpis, submit],
  'Tomasz Wilk': [addAllKpis, submit, lastKpiRefused, lastKpiMended, submit],
  'Aiko Morita': [addAllKpis, submit, approved, returned],
  'Lena Okafor': [addAllKpis, submit, approved, revertedTo('submitted')],
  'Mateo Ruiz': [addAllKpis, submit, approved],
  'Helena Brandt': [addAllKpis, submit, revertedTo('sentBack')],
  'Omar Khalil': [addAllKpis, submit],
  'Ines Moreau': [addAllKpis, submit, approved],
  'Daniel Kim': [addAllKpis, submit, approved],
  'Marko Jović': [addAllKpis, submit, approved, revertedTo('approved')],
  'Arjun Mehta': [addAllKpis, submit, approved],
};

/**
 * Without a supervisor there is nobody to approve, so the steps end with submit.
 */
const toTheEnd = ({ supervisorId }: SamplePerson, fill: Step) =>
  supervisorId ? [fill, submit, approved, verified] : [fill, submit];

/** Opens a sheet, and takes one step a day until the last, which was that long ago. */
function play(world: World, person: SamplePerson, program: GoalProgram, steps: Step[], ago: number): Sheet {
  // With four steps and an ago of 2 hours, the sheet is opened 4 days and 2 hours ago, the first
  // step follows 3 days and 2 hours ago, and the last 2 hours ago. Without steps it is just opened
  // that long ago.
  const sheet = world.earlier(ago + steps.length * day, () => openSheet(world, person, program));
  steps.forEach((step, index) => world.earlier(ago + (steps.length - 1 - index) * day, () => step(world, sheet)));
  return sheet;
}

/** A sheet that was agreed on before its year began, with the actuals of the months that are over. */
function agreed(world: World, person: SamplePerson, program: GoalProgram, fill: Step): Sheet {
  // For a program that starts on 1 January, the last step falls on 18 December of the year before.
  const ago = world.now() - dayjs(program.startDate).subtract(14, 'day').valueOf();
  const sheet = play(world, person, program, toTheEnd(person, fill), ago);
  // The approval and verification are long past by now, so their news is taken back.
  for (const type of [knowTypes.APPROVE_SCORECARD_EMPINFO, knowTypes.VERIFY_SCORECARD_EMPINFO])
    sheetNews(world).withdraw(sheet, type);
  for (const kpi of sheet.kpis) fillActuals(world, sheet, kpi);
  return sheet;
}

function fillActuals(world: World, sheet: Sheet, kpi: StoredKpi) {
  const [month, place] = [monthId(world.now()), sheet.kpis.indexOf(kpi)];
  const put = (periodId: number, value: number | string, docName?: string) => {
    const document = docName ? files(world).keep({ docName, document: pdf([kpi.kpiName, `Done on ${value}.`]) }) : undefined;
    // Written straight into the map and not through recordActual, so nothing else that step does
    // happens here.
    kpi.actuals.set(periodId, { id: world.newId(), value, document });
  };
  for (const { periodId, target } of kpi.targetDataList ?? []) {
    // Between 0.55 and 1.09 of the target, worked out from ids so that it varies without chance.
    // Owner 3, period 202603 and the first KPI give 0.55 + 0.12 + 0.08 = 0.75.
    const share = 0.55 + ((sheet.owner.id * 17) % 39) / 100 + ((periodId + place * 5) % 9) / 50;
    // On scale 2 less is better, so the share is turned round: at 0.75 a target of 60 becomes 80,
    // which is worse, where another scale would give 45.
    const value = Number(target) * (kpi.masterScaleId === 2 ? 1 / share : share);
    // Only periods that are over get a value. In March the period 202603 is still left open.
    if (periodId < month) put(periodId, kpi.targetAddsUp ? Math.round(value) : Number(value.toFixed(1)));
  }
  const once = periodAt(sheet, kpi, month);
  // What follows is for KPIs without targets per period: they get one actual, and only once their
  // period has ended.
  if (once >= month || kpi.targetDataList || kpi.isGroupKpi) return;
  // Finished 0 to 11 days after the target day, depending on the owner's id. It comes with a
  // document, which growthGoals makes mandatory for an initiative.
  if (kpi.kpiType === 'INITIATIVE')
    put(
      once,
      dayjs(kpi.target)
        .add(sheet.owner.id % 12, 'day')
        .format('YYYY-MM-DD'),
      'Sign-off.pdf',
    );
  else put(once, kpi.target!);
}

/** The supervisor has pushed one of their KPIs to somebody. */
function pushed(world: World, name: string, { programId }: GoalProgram, kpiName: string, action: CascadeAction) {
  const sheetOf = (person: SamplePerson) =>
    goals(world)
      .sheetsOf(person)
      .find(({ program }) => program.programId === programId)!;
  const sheet = sheetOf(world.who(name));
  // offeredKpi demands that the supervisor's sheet is published by now, and the name must match a
  // KPI on it exactly.
  const kpi = sheetOf(supervisorOf(world, sheet.owner)!).kpis.find(one => one.kpiName === kpiName)!;
  // The form that the page would show is sent back as the body, with only the weightage changed.
  const { fields } = cascaded(world, sheet, kpi.id, action, { ...cascadeFormOf(world, sheet, kpi, action), weightage: 15 });
  goals(world).addKpi(sheet, { ...fields, isPushed: true });
}

/** Two years that are over, one that runs, and the next one being planned. */
export function seedGoals(world: World) {
  const year = thisYear(world);
  const { employee, manager } = world.signIns;
  const [pastYears, present, next] = [[year - 2, year - 1].map(growthGoals), growthGoals(year), growthGoals(year + 1)];

  for (const person of world.people) {
    for (const program of pastYears) agreed(world, person, program, addAllKpis);
    const running = agreed(world, person, present, addAllKpis);
    // Asked 9 hours ago, but never before this month began: at 3 in the morning on the first day
    // it is 3 hours ago.
    world.earlier(Math.min(9 * hour, world.now() - dayjs(world.now()).startOf('month').valueOf()), () =>
      askForActuals(world, running),
    );
    // An empty list in planning counts as named, so that sheet is opened and left bare. The last
    // step lies 2 to 32 hours back, depending on the id: person 10 gives 2 + 3 * 5 = 17 hours.
    play(world, person, next, planning[person.displayName] ?? toTheEnd(person, addAllKpis), (2 + (person.id % 7) * 5) * hour);
  }

  // This has to wait for the loop, since the supervisor's sheet may be played after that of the
  // subordinate.
  pushed(world, 'Sanna Virtanen', next, 'Handovers on the promised day', 'OWN');
  pushed(world, 'Kofi Mensah', next, 'Security certificate', 'SHARE');

  askForActuals(world, agreed(world, employee, developmentGoals(year), addDevelopmentGoals));
  play(world, employee, developmentGoals(year + 1), [addDevelopmentGoals, submit, lastKpiRefused], 8 * hour);
  play(world, manager, developmentGoals(year + 1), [], 2 * day);
}

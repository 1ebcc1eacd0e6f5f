/*
 * Moves a review from stage to stage and keeps its to-dos, news and history in line with that. The
 * stations table says who holds each stage and which to-do they get, while the plan of the review
 * sets the order. Each move first leaves the old stage, which settles its to-dos and writes the
 * history, and then enters the new one. That order matters, because leave reads the stage and
 * holder that enter overwrites. openReview starts the journey, passOn takes it forward and
 * sendBack returns it to the employee or a supervisor.
 */
import dayjs from 'dayjs';
import type { ScorecardState } from '../../src/app/core/records/scorecard';
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import type { Sheet } from '../goals/goals.state';
import type { NewThread } from '../hub/hub.state';
import { threads } from '../hub/threads';
import { todos } from '../hub/todos';
import { card, type SamplePerson } from '../shared/people';
import { dateText } from '../shared/programs';
import { hrOf, mayRead, supervisorOf, thirdLevelOf, verifierOf } from '../shared/rights';
import { asText } from '../shared/markup';
import type { World } from '../shared/world';
import { closeQuestions } from './kpi-feedback';
import { planOf } from './plans';
import { type AnswerSheet, type Review, reviewedSheetOf, reviews, type Stage } from './reviews.state';

interface Station {
  /** The to-do, and the one for whoever gets the review back. */
  type: string;
  /**
   * Only the self-review and the supervisor's review have one, as sendBack leads nowhere else.
   */
  typeWhenBack?: string;
  /**
   * May find nobody, in which case passOn skips the station.
   */
  holder(world: World, owner: SamplePerson): SamplePerson | undefined;
  state: ScorecardState;
  /** What the history says of whoever passes it on. */
  passed: string;
}

const stations: Record<Exclude<Stage, 'done'>, Station> = {
  self: {
    type: todoTypes.SUBMIT_SCORECARD_REVIEW,
    typeWhenBack: todoTypes.REJECT_SCORECARD_REVIEW,
    holder: (_, owner) => owner,
    state: 'SUBMIT_SCORECARD_REVIEW',
    passed: 'selfReviewSubmitted',
  },
  review: {
    type: todoTypes.APPROVE_SCORECARD_REVIEW,
    typeWhenBack: todoTypes.REJECT_APPROVE_SCORECARD_REVIEW,
    holder: supervisorOf,
    state: 'SUBMIT_REVIEW',
    passed: 'reviewApproved',
  },
  hr: { type: todoTypes.HR_VERIFY_SCORECARD_REVIEW, holder: hrOf, state: 'HR_VERIFICATION', passed: 'reviewCalibrated' },
  verification: {
    type: todoTypes.VERIFY_SCORECARD_REVIEW,
    holder: verifierOf,
    state: 'PENDING_REVIEW_VERIFICATION',
    passed: 'reviewVerified',
  },
  lastWord: {
    type: todoTypes.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW,
    holder: thirdLevelOf,
    state: 'PENDING_REVIEW_APPROVAL',
    passed: 'reviewPublished',
  },
  acknowledgement: {
    type: todoTypes.SCORECARD_ACKNOWLEDGEMENT,
    holder: (_, owner) => owner,
    state: 'PENDING_ACKNOWLEDGE',
    passed: 'reviewAcknowledged',
  },
};

export const stateOf = ({ stage }: Review) => (stage === 'done' ? 'REVIEW_COMPLETED' : stations[stage].state);

/**
 * The month is a number such as 202402, which gives 2024-02-29.
 */
export const lastDayOf = ({ month }: Pick<Review, 'month'>) => dayjs(`${month}01`).endOf('month').format('YYYY-MM-DD');

/**
 * Shared by the to-do cards and the news. The end date is that of the month under review, not that
 * of the program.
 */
const aboutIt = (review: Review) => ({
  scorecardId: review.sheet.id,
  programId: review.sheet.program.programId,
  programName: review.sheet.program.programName,
  startDate: dateText(review.sheet.program.startDate),
  endDate: dateText(lastDayOf(review)),
  isFinal: review.isFinal,
});

const { review: reviewing, hr, verification, lastWord } = stations;

export const reviewCards = todos<Review>({
  shows: aboutIt,
  merged: {
    types: [reviewing.type, reviewing.typeWhenBack!, hr.type, verification.type, lastWord.type],
    person: ({ sheet }) => sheet.owner,
  },
});

export const reviewNews = threads<Review>();

/**
 * Without a receiver the list is empty. The news is spread last, so it can replace the standard
 * reference with its own.
 */
function tell(world: World, review: Review, to: SamplePerson | undefined, news: NewThread) {
  const { owner } = review.sheet;
  const reference = { ...aboutIt(review), employeeName: owner.displayName, createdOn: world.now() };
  return reviewNews(world).tell(to ? [to] : [], review, { reference, ...news }, person => mayRead(world, person, owner));
}

/** Whoever has the review is done with it. */
function leave(world: World, review: Review, status: string, comments?: string) {
  // A review may have come here for the first time or been sent back, so to-dos of both types are
  // settled. Stations without a second type fall back to the first.
  const { type, typeWhenBack = type } = stations[review.stage as keyof typeof stations];
  for (const one of [type, typeWhenBack]) reviewCards(world).settle(review, { type: one });
  reviewNews(world).withdraw(review, knowTypes.THIRD_LEVEL_REVIEW_EMPINFO);
  review.sheet.history.push({ by: review.holder!, status, comments: comments && asText(comments), on: world.now() });
}

function enter(review: Review, stage: Stage, holder?: SamplePerson, sentBack?: Review['sentBack']) {
  // Set before stateOf is called below, which reads the new stage. Without a sentBack argument the
  // note of an earlier return is cleared.
  Object.assign(review, { stage, holder, sentBack, isTouched: false });
  // Goals can be changed until the self-review is in.
  review.sheet.reviewState = stage === 'self' ? undefined : stateOf(review);
  // Whoever gets the review again can change their answers again, until passOn hands them in.
  for (const sheet of review.answerSheets)
    if (sheet.by === holder && (stage === 'self' || stage === 'review')) sheet.isHandedIn = false;
}

/** HR asks the owner of a published sheet to look back on it, until the end of a month. */
export function openReview(world: World, sheet: Sheet, month: number): Review {
  // A review is final if fewer than three whole months remain after it. With a program that ends
  // on 2024-12-31, month 202410 leaves two and is final, while 202409 leaves three and is not. The
  // stage is set here directly, without enter, as there is nothing to leave or reopen yet.
  const review: Review = {
    ...{ id: world.newId(), snapshotId: world.newId(), sheet, month, plan: planOf(sheet) },
    isFinal: dayjs(sheet.program.endDate).diff(lastDayOf({ month }), 'month') < 3,
    ...{ stage: 'self', holder: sheet.owner, isTouched: false },
    ...{ remarks: new Map(), skills: new Map(), answerSheets: [], kpiFeedback: [] },
  };
  reviews(world).all.push(review);
  reviewCards(world).raise(stations.self.type, sheet.owner, review, { isHRCreated: true });
  return review;
}

/** The answers of whoever has the review, if they are asked any questions. */
export function answerSheetOf(world: World, review: Review): AnswerSheet | undefined {
  const { stage, holder, plan, answerSheets } = review;
  const asked = ({ self: 'employee', review: 'reviewer', hr: 'hr' } as const)[stage as string];
  // Reviewers and HR are asked only if noneCanReview is explicitly false; a missing setting means
  // no questions.
  const isAsked = stage === 'self' ? plan.settings.selfReviewRequired : plan.settings.noneCanReview === false;
  if (!asked || !isAsked) return undefined;
  // Matched by person and role, so somebody who is both reviewer and HR has two sheets. A sheet is
  // created on the first call and found again after the review was sent back.
  const present = answerSheets.find(sheet => sheet.by === holder && sheet.asked === asked);
  if (present) return present;
  answerSheets.push({ id: world.newId(), by: holder!, asked, answers: new Map(), meetingDate: world.now(), isHandedIn: false });
  return answerSheets.at(-1);
}

/** Submits, approves, verifies, publishes or acknowledges: whichever the one who has it is there for. */
export function passOn(world: World, review: Review, comment?: string) {
  const { stage, sheet, plan } = review;
  if (stage === 'done') return;
  // Kept now, because enter replaces the holder and the later messages still name who passed the
  // review on.
  const by = review.holder!;
  // A sheet that was opened but never answered does not count as handed in.
  for (const answers of review.answerSheets) if (answers.by === by && answers.answers.size) answers.isHandedIn = true;
  leave(world, review, stations[stage].passed, comment);
  tellOfStep(world, review, by);

  // The self-review comes before the steps of the plan, so it starts at 0. With the steps review,
  // hr, acknowledgement, a review at hr has index 1 and goes on from index 2, the acknowledgement.
  const ahead = plan.steps.slice(stage === 'self' ? 0 : plan.steps.indexOf(stage) + 1);
  const next = ahead.find(step => stations[step].holder(world, sheet.owner));
  // With no station left the review is done: it has no holder, and no new to-do is raised.
  if (!next) return enter(review, 'done');
  enter(review, next, stations[next].holder(world, sheet.owner));
  if (next === 'acknowledgement') publish(world, review, by);
  if (next === 'lastWord')
    tell(world, review, review.holder, { type: knowTypes.THIRD_LEVEL_REVIEW_EMPINFO, employee: card(sheet.owner) });
  reviewCards(world).raise(
    stations[next].type,
    review.holder!,
    review,
    next === 'acknowledgement' ? { employee: card(by) } : {},
  );
}

/**
 * Runs before enter, so the stage tested here is the one just completed.
 */
function tellOfStep(world: World, review: Review, by: SamplePerson) {
  const { owner } = review.sheet;
  const people = { employee: card(owner), subEmployee: card(by) };
  // Handing in again after a return replaces the earlier time.
  if (review.stage === 'self') review.submittedOn = world.now();
  if (review.stage === 'verification') tell(world, review, owner, { type: knowTypes.VERIFY_REVIEW_EMPINFO, ...people });
  if (review.stage === 'acknowledgement')
    tell(world, review, supervisorOf(world, owner), { type: knowTypes.SCORECARD_ACKNOWLEDGED_INFO, employee: card(owner) });
  if (review.stage !== 'review') return;
  tell(world, review, owner, { type: knowTypes.APPROVE_REVIEW_EMPINFO, ...people });
  // Once the employee has given their view, a second approval after a return does not ask for it
  // again.
  if (!review.satisfaction)
    reviewCards(world).raise(todoTypes.APPRAISAL_SATISFACTION, owner, review, { employee: card(owner) });
}

/** From now on the corrections count wherever the sheet is shown. */
function publish(world: World, review: Review, by: SamplePerson) {
  const { sheet } = review;
  // Worked out before the actuals of the sheet are replaced below.
  const { kpis } = reviewedSheetOf(review);
  // Each KPI is copied too. A copy of the sheet alone would share its KPIs, and the next line
  // would then change the actuals in this snapshot as well.
  review.beforePublishing = { ...sheet, kpis: sheet.kpis.map(kpi => ({ ...kpi })) };
  // KPIs are matched by position, so the reviewed sheet has to keep their order and number.
  sheet.kpis.forEach((kpi, index) => (kpi.actuals = kpis[index].actuals));
  closeQuestions(world, review);
  const people = { employee: card(sheet.owner), subEmployee: card(by) };
  review.threadId = tell(world, review, sheet.owner, { type: knowTypes.PUBLISHED_SCORECARD_REVIEW, ...people });
}

/** To the employee, or to one of their supervisors. From there it takes the whole way again. */
export function sendBack(world: World, review: Review, to: SamplePerson, comment: string) {
  const by = review.holder!;
  // Anybody but the owner is taken for a supervisor.
  const stage = to === review.sheet.owner ? 'self' : 'review';
  leave(world, review, 'sentBack', comment);
  for (const type of [knowTypes.APPROVE_REVIEW_EMPINFO, knowTypes.VERIFY_REVIEW_EMPINFO])
    reviewNews(world).withdraw(review, type);
  enter(review, stage, to, { by, comment });
  // The stage can only be self or review here, and both have a type for returns.
  reviewCards(world).raise(stations[stage].typeWhenBack!, to, review, { subEmployee: card(by) });
}

/** The employee's view of how they were reviewed. */
export function sayHowItWas(world: World, review: Review, satisfaction: NonNullable<Review['satisfaction']>) {
  review.satisfaction = satisfaction;
  reviewCards(world).settle(review, { type: todoTypes.APPRAISAL_SATISFACTION });
}

/*
 * Turns reviews into the records that the pages show: the details of a review, a row in a
 * supervisor's list, the questions with their answers, and the rated competencies. The overall
 * score joins the KPI score with the average of the supervisor's stars. Who is looking matters,
 * because the owner gets neither those stars nor a score that includes them before publication.
 * Competencies can also be shown for a sheet that has no review yet.
 */
import dayjs from 'dayjs';
import type { SkillType } from '../../src/app/core/records/scorecard';
import type {
  CompetencyRatings,
  PerformanceReviewInfo,
  QuestionCategory,
  ReviewQuestionSet,
  ReviewSubordinate,
} from '../../src/app/features/reviews/review.records';
import { periodsOf, strategies } from '../goals/catalogue';
import type { Sheet } from '../goals/goals.state';
import { colourOf, scoreOf, sum } from '../goals/scores';
import type { Asked } from '../hub/todos';
import { card, type SamplePerson } from '../shared/people';
import { dateText } from '../shared/programs';
import { secondarySupervisorsOf, supervisorOf, verifierOf } from '../shared/rights';
import type { World } from '../shared/world';
import { reviewedKpis, shownSheetOf } from './kpi-views';
import { categoriesFor } from './questions';
import { type AnswerSheet, isPublished, type Review, skillRemarks, type SkillRemarks } from './reviews.state';
import { lastDayOf, stateOf } from './steps';

/** Competencies make up this much of the overall score, once the supervisor has rated them. */
const shareOfCompetencies = 0.2;
/**
 * Puts stars on the same scale as the KPI score: four stars count as 80.
 */
const percentPerStar = 20;

/**
 * Missing stars are handed on as they are, so colourOf sees undefined and not NaN.
 */
const starColour = (stars?: number) => colourOf(stars && stars * percentPerStar);

/**
 * Months are numbers such as 202403, so comparing them follows the calendar. A review up to 202403
 * leaves out 202404 and later.
 */
export const monthsOf = ({ sheet, month }: Review) =>
  periodsOf(sheet.program, 'MONTHLY').flatMap(({ periodId }) => (periodId <= month ? periodId : []));

export const ratedSkills = ({ skills }: Sheet) => skills.filter(({ applicable }) => applicable);

/** The supervisor's stars are not for the employee before the review is published. */
const seesSupervisors = (review: Review, user: SamplePerson) => user !== review.sheet.owner || isPublished(review);

/**
 * Averages only the skills that the supervisor has rated: 4, 5 and one unrated give 9 / 2 = 4.5,
 * not 3. Without a single rating, or for an owner who may not see them yet, there is no score.
 */
function competencyScore(review: Review, user: SamplePerson): number | undefined {
  if (!seesSupervisors(review, user)) return undefined;
  const stars = ratedSkills(review.sheet).flatMap(
    skill => skillRemarks(review, skill.employeeCompetencyId).supervisorRating ?? [],
  );
  return stars.length ? Number((sum(stars) / stars.length).toFixed(1)) : undefined;
}

/**
 * Corrections made in the review reach the score through the sheet it is shown with, so callers
 * should not score review.sheet instead.
 */
export const reviewScore = (review: Review, month = review.month) => scoreOf(shownSheetOf(review), month);

/**
 * A KPI score of 80 with 4.5 stars gives 80 * 0.8 + 90 * 0.2 = 82. Without visible stars the KPI
 * score stands alone at 80, so the owner may see another figure than the supervisor until
 * publication. Without a KPI score there is none at all, whatever the stars.
 */
export function overallScoreOf(review: Review, user: SamplePerson): number | undefined {
  const [score, stars] = [reviewScore(review), competencyScore(review, user)];
  if (score === undefined || !stars) return score;
  return Math.round(score * (1 - shareOfCompetencies) + stars * percentPerStar * shareOfCompetencies);
}

export const labelOf = ({ isFinal }: Review) => (isFinal ? 'Year-end review' : 'Interim review');

/**
 * The order of the spreads below counts, since later entries win: the plan's settings override the
 * program's fields, and the end of the month under review replaces the program's end date.
 */
export function reviewInfoOf(world: World, review: Review, user: SamplePerson): PerformanceReviewInfo {
  const { sheet, stage, sentBack, isFinal } = review;
  const { owner, program } = sheet;
  const [score, overallScore] = [reviewScore(review), overallScoreOf(review, user)];
  // Reviewing and rejecting are offered only to the present holder. HR can review but not reject,
  // and the verifier and the third level can reject but not review.
  const isTheirs = review.holder === user;
  // Leaves out roles that nobody fills, so each list in the hierarchy may be empty.
  const cards = (...people: (SamplePerson | undefined)[]) => people.flatMap(person => (person ? card(person) : []));
  return {
    ...{ ...program, perspectiveList: undefined },
    ...review.plan.settings,
    ...{ scorecardId: sheet.id, snapshotId: review.snapshotId, reviewHistoryId: review.id, strategyId: strategies[0].id },
    ...{ isFinal, state: stateOf(review), reviewLabel: labelOf(review), endDate: lastDayOf(review) },
    ...{ score, scoreColor: colourOf(score), overallScoreInfo: { overallScore, scoreColor: colourOf(overallScore) } },
    months: monthsOf(review).map(key => ({ key, value: dayjs(`${key}01`).format('MMMM YYYY'), checked: key === review.month })),
    perspectiveList: reviewedKpis(world, review, user),
    // Where nobody is asked questions, there are no answers to read either.
    noneCanReview: review.plan.settings.noneCanReview ?? true,
    canReview: isTheirs && review.plan.settings.noneCanReview === false && (stage === 'review' || stage === 'hr'),
    canRejectReview: isTheirs && ['review', 'verification', 'lastWord'].includes(stage),
    verifierName: stage === 'review' ? sentBack?.by.displayName : undefined,
    comments: sentBack?.comment,
    reportingHierarchy: {
      USER: cards(owner),
      PRIMARY_SUPERVISOR: cards(supervisorOf(world, owner)),
      SECONDARY_SUPERVISOR: cards(...secondarySupervisorsOf(world, owner)),
      VERIFIER: cards(verifierOf(world, owner)),
    },
  };
}

/**
 * The threadId is that of the to-do, not the one that publishing stores on the review.
 * valueUpdated tells whether the present holder has changed anything, as each new stage resets
 * isTouched.
 */
export function subordinateOf({ record: review, threadId }: Asked<Review>): ReviewSubordinate {
  const { owner, program, id } = review.sheet;
  return {
    ...card(owner),
    ...{ employeeId: owner.id, empCode: owner.employeeCode, businessName: owner.department },
    ...{ threadId, scorecardId: id, scorecardName: program.programName, programId: program.programId },
    submissionDate: review.submittedOn,
    valueUpdated: review.isTouched,
  };
}

export function questionSetOf(
  review: Review,
  { id, by, asked, answers, meetingDate, isHandedIn }: AnswerSheet,
): ReviewQuestionSet {
  // Goes only to questions that already carry a normalisedScore. A review without a score counts
  // as 0 here.
  const levelled = { 'Before levelling': reviewScore(review) ?? 0, 'Company average': 82 };
  // Calls itself for subcategories at any depth. Each question is copied before its answer is laid
  // over it, so the shared catalogue stays unchanged, and an unanswered question keeps just its
  // own fields.
  const answered = (category: QuestionCategory): QuestionCategory => ({
    name: category.name,
    subCategoryList: category.subCategoryList?.map(answered),
    questionMetaData: category.questionMetaData?.map(question => ({
      ...question,
      ...answers.get(question.id),
      normalisedScore: question.normalisedScore && levelled,
    })),
  });
  return {
    ...{ feedbackId: id, meetingDate: dateText(meetingDate), isCommentEditable: !isHandedIn },
    ...{ reviewerId: by.id, reviewerName: by.displayName, reviewerImageUrl: card(by).imageUrl },
    questionsList: categoriesFor(asked, review.plan.settings.templateType).map(answered),
  };
}

/** The chosen skills of a sheet, with what its review has said of them so far. */
export function competenciesOf(sheet: Sheet, review: Review | undefined, user: SamplePerson): CompetencyRatings {
  const items = (wanted: SkillType) =>
    ratedSkills(sheet)
      .filter(({ type }) => type === wanted)
      .map(({ employeeCompetencyId, competencyName, applicable }) => {
        // The document is taken out of the remarks so that only its id and name are sent, not its
        // content.
        const { document, ...said }: SkillRemarks = review ? skillRemarks(review, employeeCompetencyId) : {};
        // Has to be spread after the remarks below, which hold the stored rating; the other way
        // round, that rating would overwrite the undefined meant for the owner.
        const supervisorRating = review && seesSupervisors(review, user) ? said.supervisorRating : undefined;
        return {
          ...{ employeeCompetencyId, competencyName, applicable, ...said, supervisorRating },
          ...{ scoreColor: starColour(said.employeeRating), supervisorScoreColor: starColour(supervisorRating) },
          ...{ docId: document?.id, docName: document?.docName },
        };
      });
  const finalScore = review && competencyScore(review, user);
  return { behaviour: items('BEHAVIOUR'), technical: items('TECHNICAL'), finalScore, scoreColor: starColour(finalScore) };
}

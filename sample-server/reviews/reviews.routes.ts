/*
 * Serves a review from its card in the list to the decision that moves it on. Reading routes work
 * out for whom the review is shown and cut the answer to fit; changing routes first require that
 * the caller holds it. Scores and answers are saved piece by piece, and completeness is checked
 * when the review is submitted or approved. Only then does it pass to the next stage, or back with
 * a comment.
 */
import type { FastifyInstance } from 'fastify';
import { performancePaths as paths } from '../../src/app/features/reviews/performance.paths';
import { colourOf, periodAt } from '../goals/scores';
import { allow, secondarySupervisorsOf, supervisorOf } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { found, need, Refusal, type World } from '../shared/world';
import { held, reviewBehind, reviewOfScorecard, reviewOfSnapshot, viewerOf } from './access';
import { lacksComments, openQuestion } from './completeness';
import { feedbackCards } from './kpi-feedback';
import { reviewedKpis, takesValues } from './kpi-views';
import { categoriesFor, questionsIn } from './questions';
import { isPublished, type Review, reviews } from './reviews.state';
import { saveScore } from './scoring';
import { answerSheetOf, passOn, reviewCards, sendBack } from './steps';
import { monthsOf, overallScoreOf, questionSetOf, reviewInfoOf, reviewScore, subordinateOf } from './views';

export function reviewRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);

  read(paths.subordinates, request => {
    const { world, user } = request;
    const { threadGroupId } = request.values;
    // Both kinds of card arrive at the same path, so the group's id decides which store is asked.
    const cards = feedbackCards(world).has(threadGroupId) ? feedbackCards : reviewCards;
    return cards(world)
      .rowsOf(user, threadGroupId)
      .filter(({ isSettled }) => !isSettled)
      .map(row => ({ ...subordinateOf(row), ...(cards === feedbackCards && { valueUpdated: false }) }));
  });
  for (const path of [paths.review, paths.ownReview])
    read(path, request => {
      const { threadId, threadGroupId } = request.values;
      const review = reviewBehind(request, threadId ?? threadGroupId);
      const viewer = viewerOf(request, review);
      // Results of 360 degree feedback are shared on their own, and not with a review.
      return { ...reviewInfoOf(request.world, review, viewer), ...(viewer !== request.user && { competencyRequired: false }) };
    });
  read(paths.periodKpis, request => {
    const review = reviewOfSnapshot(request);
    // The key must be one of the review's months. Any other gives undefined, and the rows then
    // fall back to the review's last month.
    const month = monthsOf(review).find(key => key === numberIn(request, 'periodKey'));
    const score = reviewScore(review, month);
    return {
      perspectiveMobileList: reviewedKpis(request.world, review, viewerOf(request, review), month),
      score,
      scoreColor: colourOf(score),
    };
  });

  post(paths.saveScore, (request, { snapshotId, mobileKpiScoreHolder: row }) => {
    const review = held(request, reviewOfSnapshot(request, snapshotId));
    // A request without a row has no KPI id, so it is refused here before anything is saved.
    saveScore(request.world, review, found(review.sheet.kpis.find(({ id }) => id === row?.kpiId)), row);
    // Both scores are taken after saving, so that they include the new value.
    const [score, overallScore] = [reviewScore(review), overallScoreOf(review, request.user)];
    return { scorecardScore: score, scorecardColor: colourOf(score), overallScore, overallScoreColor: colourOf(overallScore) };
  });

  read(paths.ownQuestions, request => {
    const review = held(request, reviewOfScorecard(request));
    const answers = answerSheetOf(request.world, review);
    return answers ? questionSetOf(review, answers) : null;
  });
  read(paths.reviewersAnswers, request => {
    const review = reviewOfScorecard(request);
    const isAsOwner = viewerOf(request, review) === review.sheet.owner;
    // What HR notes for the next level is not for the employee; the supervisor's answers are, once they are published.
    const isForOwner = (asked: string) => asked === 'employee' || (asked === 'reviewer' && isPublished(review));
    return review.answerSheets
      .filter(({ isHandedIn, asked }) => isHandedIn && (!isAsOwner || isForOwner(asked)))
      .map(answers => questionSetOf(review, answers));
  });
  post(paths.saveAnswers, (request, { responseAnswer = [], meetingDate }) => {
    const { reviewHistoryId, feedbackId } = request.values;
    const review = held(request, reviews(request.world).by('id', reviewHistoryId));
    const sheet = answerSheetOf(request.world, review);
    // The sheet is the one due at the present stage. If there is none, its missing id equals no
    // number and the request is refused.
    allow(sheet?.id === Number(feedbackId), 'These questions are not for you');
    const questions = questionsIn(categoriesFor(sheet.asked, review.plan.settings.templateType));
    for (const { questionId, comments, questionOptionId } of responseAnswer) {
      const { id, questionOptionCat } = found(questions.find(question => question.id === Number(questionId)));
      // The option is sought among this question's own, so an id from another question is stored
      // as no choice.
      const optionId = questionOptionCat?.questionOption?.find(option => option.id === Number(questionOptionId))?.id;
      // An answer replaces the earlier one whole: sending only a comment drops the option chosen
      // before.
      sheet.answers.set(id, { comments: comments ?? undefined, optionId });
    }
    // Noon keeps the day what it is in any time zone.
    if (meetingDate) sheet.meetingDate = meetingDate + noon;
    review.isTouched = true;
    return sheet.id;
  });

  post(paths.submitOwnReview, (request, { comments }) => {
    const review = held(request, reviewOfSnapshot(request));
    allow(review.stage === 'self', 'This review has been submitted');
    // System and group KPIs take no values from the employee, so they cannot hold up the
    // submission.
    const open = review.sheet.kpis.filter(takesValues);
    // What counts is an entry for the period that the review's month falls in, so an actual of 0
    // is enough.
    if (open.some(kpi => !kpi.actuals.has(periodAt(review.sheet, kpi, review.month))))
      throw new Refusal(400, 'Every KPI needs an actual');
    // This is told as an unsuccessful result with a message, unlike the refusals around it.
    if (lacksComments(review, 'comments')) return { success: false, message: 'Every KPI needs a comment' };
    needsAnswers(request.world, review);
    // The comment is checked while the arguments are worked out, so a blank one stops the request
    // before the review moves.
    passOn(request.world, review, needsComment(comments));
    return { success: true };
  });
  post(paths.decide, (request, { snapshotId, rejectTo, comments, scorecardReviewId }) => {
    const { world } = request;
    const review = held(request, reviewOfSnapshot(request, snapshotId));
    const { stage } = review;
    const isApproved = request.values.approve === 'true';
    // A self-review is not decided here, and an acknowledgement can be given but not declined.
    allow(stage !== 'self' && (isApproved || stage !== 'acknowledgement'), 'There is no such decision to take');
    // Sending back at acknowledgement has been refused above, so the comment is there whenever
    // sendBack needs it.
    const comment = stage === 'acknowledgement' ? undefined : needsComment(comments);
    const answers = stage === 'review' ? answerSheetOf(world, review) : undefined;
    // Only the supervisor's stage has answers to compare. An id from another answer sheet is
    // refused before anything moves.
    if (answers && answers.id !== scorecardReviewId) throw new Refusal(400, 'A supervisor’s decision names their answers');
    if (!isApproved) sendBack(world, review, recipient(world, review, rejectTo), comment!);
    else {
      // Completeness is asked for on approval only; a supervisor may send a review back with their
      // part unfinished.
      if (stage === 'review' && lacksComments(review, 'supComments')) throw new Refusal(400, 'Every KPI needs your comment');
      if (stage === 'review') needsAnswers(world, review);
      passOn(world, review, comment);
    }
    return { success: true };
  });
}

const noon = 12 * 60 * 60 * 1000;

/**
 * Anything but text counts as missing, and so does text made of spaces. What is returned has its
 * outer spaces removed.
 */
function needsComment(comments: unknown): string {
  if (typeof comments !== 'string' || !comments.trim()) throw new Refusal(400, 'A comment is needed');
  return comments.trim();
}

function needsAnswers(world: World, review: Review) {
  const open = openQuestion(world, review);
  if (open) throw new Refusal(400, `Please answer: ${open.heading}`);
}

/** The employee, unless somebody behind the supervisors names one of those. */
function recipient(world: World, { sheet: { owner }, stage }: Review, id = owner.id) {
  // At the first stage behind the employee, the employee is the only one to go back to. A person
  // may lack a supervisor, hence the cautious look at the id below.
  const supervisors = stage === 'review' ? [] : [supervisorOf(world, owner), ...secondarySupervisorsOf(world, owner)];
  const person = [owner, ...supervisors].find(one => one?.id === id);
  need(person, 'The review cannot go back to this person');
  return person;
}

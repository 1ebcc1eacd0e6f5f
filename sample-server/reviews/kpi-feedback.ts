/*
 * Keeps the questions that colleagues have yet to answer, one for each pairing of colleague and
 * KPI, next to the cards that remind them. Asking adds questions and raises cards; an answer moves
 * from the open set into the review and is told to the employee as news. Closing a review drops
 * what is left, so questions and cards have to be changed together.
 */
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import type { StoredKpi } from '../goals/goals.state';
import { threads } from '../hub/threads';
import { todos } from '../hub/todos';
import { card, type SamplePerson } from '../shared/people';
import { state, type World } from '../shared/world';
import type { KpiFeedback, Review } from './reviews.state';

/** A colleague's view of one KPI, which has been asked for and not yet given. */
interface Question {
  review: Review;
  kpi: StoredKpi;
  to: SamplePerson;
}

const questions = state(() => new Set<Question>());

/**
 * The result is a fresh array in the order of asking, so the newest question stands last.
 */
export const questionsTo = (world: World, person: SamplePerson) => [...questions(world)].filter(({ to }) => to === person);

/** A card leads to the KPIs of one program only. */
export const feedbackCards = todos<Review>({
  shows: ({ sheet: { program } }) => ({ programId: program.programId, programName: program.programName }),
  merged: {
    types: [todoTypes.KPI_REVIEW_FEEDBACK],
    person: ({ sheet }) => sheet.owner,
    per: ({ sheet }) => sheet.program.programId,
  },
});

const feedbackNews = threads<KpiFeedback>();

export function askColleagues(world: World, review: Review, by: SamplePerson, kpis: StoredKpi[], colleagues: SamplePerson[]) {
  // A KPI that is still open for a colleague is not asked twice. Of three KPIs with one open, two
  // are added.
  for (const to of colleagues)
    for (const kpi of kpis) if (!questionsTo(world, to).some(one => one.kpi === kpi)) questions(world).add({ review, kpi, to });
  feedbackCards(world).raise(todoTypes.KPI_REVIEW_FEEDBACK, colleagues, review, { subEmployee: card(by) });
}

/** What has not been answered by the time a review is published is no longer asked. */
export function closeQuestions(world: World, review: Review) {
  // A Set may lose the current entry during its own loop without skipping others.
  for (const question of questions(world)) if (question.review === review) questions(world).delete(question);
  feedbackCards(world).settle(review);
}

export function giveFeedback(world: World, question: Question, said: Omit<KpiFeedback, 'id' | 'kpi' | 'by'>) {
  const { review, kpi, to: by } = question;
  const feedback = { ...said, id: world.newId(), kpi, by };
  review.kpiFeedback.push(feedback);
  questions(world).delete(question);
  // The answered question must be gone before this check. With two KPIs asked, the first answer
  // leaves the card and the second settles it.
  if (!questionsTo(world, by).some(one => one.review === review)) feedbackCards(world).settle(review, { by });
  const news = { type: knowTypes.EMPLOYEE_KPI_REVIEW_FEEDBACK, employee: card(by), referenceId: feedback.id };
  feedbackNews(world).tell([review.sheet.owner], feedback, { ...news, actionList: ['LIKE', 'COMMENT'] });
}

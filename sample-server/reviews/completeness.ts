/*
 * Finds what is still missing in a review: comments on KPIs and answers to mandatory questions.
 */
import type { World } from '../shared/world';
import { takesValues } from './kpi-views';
import { categoriesFor, questionsIn } from './questions';
import { remarksOn, type Review } from './reviews.state';
import { answerSheetOf } from './steps';

/**
 * KPIs that take no values or have zero weightage need no comment.
 */
export const lacksComments = (review: Review, field: 'comments' | 'supComments') =>
  !!review.plan.settings.isCommentsMandatory &&
  review.sheet.kpis.some(kpi => takesValues(kpi) && !kpi.isZeroWeightageKpi && !remarksOn(review, kpi)[field]);

/** The first mandatory question that whoever has the review has not answered. */
export function openQuestion(world: World, review: Review) {
  const sheet = answerSheetOf(world, review);
  if (!sheet) return undefined;
  // A comment or a chosen option is enough, whichever kind of question it is.
  const isAnswered = (id: number) => sheet.answers.get(id)?.comments || sheet.answers.get(id)?.optionId;
  const questions = questionsIn(categoriesFor(sheet.asked, review.plan.settings.templateType));
  return questions.find(({ id, mandatory }) => mandatory && !isAnswered(id));
}

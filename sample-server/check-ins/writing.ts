import type {
  CheckInAnswer,
  CheckInFieldOption,
  CheckInFormField,
  CheckInSubmission,
  UsefulnessAnswer,
} from '../../src/app/features/check-ins/check-in.records';
import { files } from '../shared/files';
import { need, type World } from '../shared/world';
import { type CheckIn, isByOwner } from './check-ins.state';

const mostFiles = 5;

/** Ticked options come in their own order, joined by ",", and a name may hold a comma itself. */
function tickedIn(options: CheckInFieldOption[], text: string): CheckInFieldOption[] {
  let rest = `${text},`;
  const ticked = options.filter(({ name }) => {
    const isTicked = rest.startsWith(`${name},`);
    if (isTicked) rest = rest.slice(name.length + 1);
    return isTicked;
  });
  return rest ? [] : ticked;
}

/** An answer that is written freely stands for every option. */
function followUpsTo({ title, fieldType, menu }: CheckInFormField, text: string): CheckInFormField[] {
  const options = menu ?? [];
  if (!text || !options.length) return [];
  const named = fieldType === 'checkbox' ? tickedIn(options, text) : options.filter(({ name }) => name === text);
  const chosen = fieldType === 'text' || fieldType === 'date' ? options : named;
  need(chosen.length, `"${title}" has no answer "${text}"`);
  return chosen.flatMap(({ followUpQuestionEnable, childField }) => (followUpQuestionEnable && childField) || []);
}

/** One record for each reason: "yes" or "no", and under the last one words. */
function hasReason(feedbackResponse: string | null | undefined): boolean {
  const { Other: words, ...reasons } = Object.assign({}, ...JSON.parse(feedbackResponse || '[]')) as Record<string, string>;
  return !!words?.trim() || Object.values(reasons).includes('yes');
}

/** Keeps the answers to what was asked, and nothing else. */
function checkedAnswers({ plan }: CheckIn, sent: CheckInAnswer[]): CheckInAnswer[] {
  const answerTo = (field: CheckInFormField) => sent.find(({ formId }) => formId === field.id);
  const textOf = (field: CheckInFormField) => String(answerTo(field)?.supValue ?? '').trim();
  const followUps = plan.fields.flatMap(field => followUpsTo(field, textOf(field)));
  const asked = [...plan.fields, ...followUps];
  for (const field of asked) need(textOf(field) || !field.isMandatory, `"${field.title}" needs an answer`);
  for (const field of plan.fields.filter(one => one.fieldType === 'text' && textOf(one)))
    need(textOf(field).length >= plan.charLimit, `The answer to "${field.title}" is too short`);
  return asked.flatMap(field => answerTo(field) ?? []);
}

/** The owner's two ratings, as far as the plan asks for them. */
export function checkedRatings({ plan }: CheckIn, rating?: number | null, sent: UsefulnessAnswer = {}) {
  const { feedbackStarRating, feedbackResponse } = sent;
  if (plan.ratingRequired) need([1, 2, 3, 4, 5].includes(rating ?? 0), 'The progress needs one to five stars');
  if (!plan.isFeedbackQstForSubEnabled) return { rating: rating || undefined };
  need([1, 2, 3].includes(feedbackStarRating ?? 0), 'The usefulness needs one to three stars');
  need(feedbackStarRating !== 1 || hasReason(feedbackResponse), 'One star needs a reason');
  return { rating: rating || undefined, usefulness: { feedbackStarRating, feedbackResponse } };
}

function filesAfter(world: World, checkIn: CheckIn, changes: CheckInSubmission['checkInAttachments']) {
  const kept = checkIn.files.filter(({ id }) => !changes.some(change => 'docId' in change && change.docId === id));
  const added = changes.filter(change => 'docName' in change);
  need(kept.length + added.length <= mostFiles, `A check-in takes ${mostFiles} files at the most`);
  return [...kept, ...added.map(file => files(world).keep(file))];
}

/** Takes what the author has written, for a draft and for good. */
export function keep(world: World, checkIn: CheckIn, sent: Partial<CheckInSubmission>, rating?: number) {
  const { locateMe, allowAttachments } = checkIn.plan;
  Object.assign(checkIn, {
    answers: checkedAnswers(checkIn, sent.checkInDetailsDataList ?? []),
    ...(isByOwner(checkIn) && checkedRatings(checkIn, rating, sent)),
    files: allowAttachments ? filesAfter(world, checkIn, sent.checkInAttachments ?? []) : [],
    location: locateMe ? (sent.location ?? 'NIL') : null,
    comment: sent.userComment ?? undefined,
  });
}

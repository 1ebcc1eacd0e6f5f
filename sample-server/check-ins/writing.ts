import { chosenOptions, followUpsOf } from '../../src/app/features/check-ins/answers/answers.rules';
import type {
  CheckInAnswer,
  CheckInFormField,
  CheckInSubmission,
  UsefulnessAnswer,
} from '../../src/app/features/check-ins/check-in.records';
import { readUsefulness, validateFeedBackRating } from '../../src/app/features/check-ins/usefulness/usefulness.rules';
import { files } from '../shared/files';
import { need, type World } from '../shared/world';
import { type CheckIn, isByOwner } from './check-ins.state';

const mostFiles = 5;

/** Keeps the answers to what was asked, and nothing else. */
function checkedAnswers({ plan }: CheckIn, sent: CheckInAnswer[]): CheckInAnswer[] {
  const answerTo = (field: CheckInFormField) => sent.find(({ formId }) => formId === field.id);
  const textOf = (field: CheckInFormField) => String(answerTo(field)?.supValue ?? '').trim();
  const followUps = plan.fields.flatMap(field => chosenOptions(field, textOf(field)).flatMap(followUpsOf));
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
  need(!validateFeedBackRating(readUsefulness(sent)), 'One star needs a reason');
  return { rating: rating || undefined, usefulness: { feedbackStarRating, feedbackResponse } };
}

function filesAfter(world: World, checkIn: CheckIn, changes: CheckInSubmission['checkInAttachments']) {
  const kept = checkIn.files.filter(({ id }) => !changes.some(change => 'docId' in change && change.docId === id));
  const added = changes.filter(change => 'docName' in change);
  need(kept.length + added.length <= mostFiles, `A check-in takes ${mostFiles} files at the most`);
  return [...kept, ...added.map(file => files(world).keep(file))];
}

/** Takes what the author has written, for a draft and for good. */
export function write(world: World, checkIn: CheckIn, sent: Partial<CheckInSubmission>, rating?: number) {
  const { locateMe, allowAttachments } = checkIn.plan;
  Object.assign(checkIn, {
    answers: checkedAnswers(checkIn, sent.checkInDetailsDataList ?? []),
    ...(isByOwner(checkIn) && checkedRatings(checkIn, rating, sent)),
    files: allowAttachments ? filesAfter(world, checkIn, sent.checkInAttachments ?? []) : [],
    location: locateMe ? (sent.location ?? 'NIL') : null,
    comment: sent.userComment ?? undefined,
  });
}

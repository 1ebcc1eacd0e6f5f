import type { Attachment } from '@core/records/attachment';
import type {
  CheckInAnswer,
  CheckInFieldOption,
  CheckInFormField,
  CheckInReviewOwner,
  CheckInTemplate,
  StoredAttachment,
} from '../check-in.records';

export const fieldsOf = (template?: CheckInTemplate | null) => (template?.fields ?? []).filter(Boolean);

export const optionsOf = (field: CheckInFormField) => (field.menu ?? []).filter(Boolean);

export const followUpsOf = (option: CheckInFieldOption) =>
  option.followUpQuestionEnable ? (option.childField ?? []).filter(Boolean) : [];

export const filesOf = (entries?: StoredAttachment[] | null): Attachment[] =>
  (entries ?? []).flatMap(entry => entry?.attachment ?? []);

export const idOf = (field: CheckInFormField) => String(field.id ?? field.title);

export const idOfAnswer = (answer: CheckInAnswer) => String(answer.formId ?? answer.title);

/** It comes as a figure, or as a text with one. */
export const needsRating = ({ ratingRequired }: Pick<CheckInReviewOwner, 'ratingRequired'>) => Number(ratingRequired ?? 0) > 0;

const isFreeAnswer = ({ fieldType }: CheckInFormField) => fieldType === 'text' || fieldType === 'date';

/** A name may hold a comma itself, so the text is searched for names, the longest first, and not cut at its commas. */
function tickedOptions(options: CheckInFieldOption[], answer: string) {
  let rest = `,${answer},`;
  const ticked = new Set<CheckInFieldOption>();
  for (const option of [...options].sort((a, b) => String(b.name).length - String(a.name).length)) {
    if (!rest.includes(`,${option.name},`)) continue;
    ticked.add(option);
    rest = rest.replace(`,${option.name},`, ',');
  }
  return options.filter(option => ticked.has(option));
}

/** Options of a text or a date only carry follow-ups: any answer chooses them all. */
export function chosenOptions(field: CheckInFormField, answer = ''): CheckInFieldOption[] {
  const options = optionsOf(field);
  if (!answer.trim()) return [];
  if (isFreeAnswer(field)) return options;
  return field.fieldType === 'checkbox' ? tickedOptions(options, answer) : options.filter(({ name }) => name === answer);
}

/** "2024-3-5" becomes "2024-03-05". */
export function padDate(text: string): string {
  const parts = text.split('-');
  return parts.length === 3 ? parts.map(part => part.padStart(2, '0')).join('-') : text;
}

/** A question with its answer, to be read. */
export interface AnswerCard {
  number: string;
  title: string;
  isMandatory: boolean;
  isFollowUp: boolean;
  answer: string;
  isUnanswered: boolean;
  otherOptions?: string[];
}

const answerOf = (field: CheckInFormField) => String(field.checkInDetailsData?.supValue ?? '');

function shownAnswer(field: CheckInFormField): string {
  const answer = answerOf(field);
  if (field.fieldType === 'date') return padDate(answer);
  if (field.fieldType !== 'checkbox') return answer;
  const names = chosenOptions(field, answer).map(({ name }) => name);
  // What the template offers no more is still what was answered.
  return names.join(',').length === answer.length ? names.join(' · ') : answer;
}

const card = (field: CheckInFormField, ...places: number[]): AnswerCard => ({
  number: places.map(place => `${place + 1}.`).join(''),
  title: field.title,
  isMandatory: !!field.isMandatory,
  isFollowUp: places.length > 1,
  answer: shownAnswer(field),
  isUnanswered: places.length > 1 ? !field.checkInDetailsData : !answerOf(field),
});

function otherOptions(field: CheckInFormField): string[] | undefined {
  const answer = answerOf(field);
  if (!answer || isFreeAnswer(field) || !optionsOf(field).length) return undefined;
  const chosen = chosenOptions(field, answer);
  return optionsOf(field).flatMap(option => (chosen.includes(option) ? [] : option.name));
}

/** Not every question brings its answer. The list of answers has them all. */
function withAnswer(field: CheckInFormField, answers: CheckInAnswer[]): CheckInFormField {
  const own = field.checkInDetailsData ?? answers.find(answer => idOfAnswer(answer) === idOf(field));
  const options = optionsOf(field).map(option => ({
    ...option,
    childField: option.childField?.filter(Boolean).map(child => withAnswer(child, answers)),
  }));
  return { ...field, checkInDetailsData: own, menu: options };
}

/** For a review: the follow-ups that were asked, answered or not, and what else could have been chosen. */
export function cardsToReview(template?: CheckInTemplate | null, answers?: CheckInAnswer[] | null): AnswerCard[] {
  const withOthers = (field: CheckInFormField, ...places: number[]) => ({
    ...card(field, ...places),
    otherOptions: otherOptions(field),
  });
  const fields = fieldsOf(template).map(field => withAnswer(field, (answers ?? []).filter(Boolean)));
  return fields.flatMap((field, place) => {
    const options = isFreeAnswer(field) ? optionsOf(field) : chosenOptions(field, answerOf(field));
    const followUps = options.flatMap(option => followUpsOf(option).map((child, at) => withOthers(child, place, at)));
    return [withOthers(field, place), ...followUps];
  });
}

/** Once published: the follow-ups that were answered, numbered by their option. */
export function publishedCards(template?: CheckInTemplate | null): AnswerCard[] {
  const isAnswered = (field: CheckInFormField) => (field.checkInDetailsData?.supValue ?? null) !== null;
  return fieldsOf(template).flatMap((field, place) => [
    card(field, place),
    ...optionsOf(field).flatMap((option, at) =>
      followUpsOf(option)
        .filter(isAnswered)
        .map(child => card(child, place, at)),
    ),
  ]);
}

import type { FeedbackAnswer, FeedbackQuestion, InviteeResponse, QuestionOption } from '@core/records/feedback';
import { isMarked, isSame } from '@core/values/likeness';

export type AnswerStatus = 'ANSWERED' | 'YET_TO_ANSWER' | 'NOT_ANSWERED';
export type AnswerChange = Partial<FeedbackAnswer>;

const optionsOf = (question: FeedbackQuestion) => question.questionOptionCat?.questionOption ?? [];

/** The options that are steps of a scale; of a range, its bands. */
export const stepsOf = (question: FeedbackQuestion) => optionsOf(question).filter(({ isNA }) => !isNA);

export const notApplicableOf = (question: FeedbackQuestion) => optionsOf(question).find(({ isNA }) => isNA);

export const answerTo = (question: FeedbackQuestion, colleague: InviteeResponse) =>
  colleague.responseAnswerList.find(({ questionId }) => isSame(questionId, question.id));

/** What is sent, and what is checked before, goes by the type that an answer itself has. */
export function withTypes(colleague: InviteeResponse, questions: FeedbackQuestion[]): InviteeResponse {
  const withType = (answer: FeedbackAnswer): FeedbackAnswer => {
    const question = questions.find(({ id }) => isSame(id, answer.questionId));
    // It is sent as the chosen option alone.
    const isNA = isMarked(answer.isNA) || isSame(question && notApplicableOf(question)?.id, answer.questionOptionId);
    return {
      ...answer,
      type: question?.type,
      isNA: isNA || undefined,
      reasonLabel: isMarked(answer.reasonLabel),
      // A score that was cleared on an earlier day is a gap like any other, and does not stop a draft.
      ...(answer.marks === '' && { marks: null }),
    };
  };
  return {
    ...colleague,
    responseCommentList: colleague.responseCommentList ?? [],
    responseAnswerList: (colleague.responseAnswerList ?? []).map(withType),
  };
}

export function bandOf(question: FeedbackQuestion, marks: FeedbackAnswer['marks']): QuestionOption | undefined {
  if (!/^-?\d+(\.\d{0,2})?$/.test(String(marks)) || isOutOfRange(question, marks)) return undefined;
  const score = Number(marks);
  return stepsOf(question).findLast(
    band => score === Number(band.marks) || (score > band.marks && score < (band.toPoint ?? 0)),
  );
}

/** The lower end of the top band is the highest score. */
export function rangeOf(question: FeedbackQuestion) {
  const bands = stepsOf(question);
  return { min: bands.at(0)?.marks ?? 0, max: bands.at(-1)?.marks ?? 0 };
}

export function isOutOfRange(question: FeedbackQuestion, marks: FeedbackAnswer['marks']): boolean {
  const { min, max } = rangeOf(question);
  const score = parseFloat(String(marks));
  return score < min || score > max;
}

export const scored = (question: FeedbackQuestion, marks: string | number): AnswerChange => ({
  isNA: undefined,
  marks,
  questionOptionId: bandOf(question, marks)?.id ?? null,
});

export function markedNotApplicable(question: FeedbackQuestion, isNA: boolean): AnswerChange {
  const option = isNA ? notApplicableOf(question) : undefined;
  const change = { isNA, questionOptionId: option?.id ?? null };
  return question.type === 'RANGE_SCORING' ? { ...change, marks: option?.marks ?? '' } : change;
}

export function written(question: FeedbackQuestion, reasonDescription: string): AnswerChange {
  if (question.type !== 'OPEN_ENDED_QUESTION') return { reasonDescription };
  return { reasonDescription, questionOptionId: reasonDescription ? (optionsOf(question).at(0)?.id ?? null) : null };
}

const hasOption = ({ questionOptionId }: FeedbackAnswer) => (questionOptionId ?? null) !== null;

/** Where "not applicable" was taken back there is no score yet: a gap like any other. */
const awaitsScore = ({ isNA, marks }: FeedbackAnswer) => isNA === false && marks === '';

/** The field was emptied, or holds what is no score. Not even a draft goes out with that. */
export const hasBadScore = (answer: FeedbackAnswer, question: FeedbackQuestion) =>
  question.type === 'RANGE_SCORING' &&
  !answer.isNA &&
  !awaitsScore(answer) &&
  typeof answer.marks === 'string' &&
  !bandOf(question, answer.marks);

/** Nobody is asked to choose where there is nothing to choose from. */
export const lacksOption = (answer: FeedbackAnswer, question: FeedbackQuestion) =>
  answer.type !== 'OPEN_ENDED_QUESTION' && !hasOption(answer) && optionsOf(question).length > 0;

export const lacksReason = ({ type, reasonLabel, reasonDescription }: FeedbackAnswer) =>
  type !== 'OPEN_ENDED_QUESTION' && !!reasonLabel && !reasonDescription?.trim();

/** The first question that keeps the answers from being saved. */
export function firstProblem(questions: FeedbackQuestion[], colleagues: InviteeResponse[], mode: 'save' | 'saveNext') {
  const isWrong = (answer: FeedbackAnswer, question: FeedbackQuestion) =>
    hasBadScore(answer, question) || (mode === 'saveNext' && (lacksOption(answer, question) || lacksReason(answer)));
  return questions.find(question => answersTo(question, colleagues).some(answer => isWrong(answer, question)));
}

const answersTo = (question: FeedbackQuestion, colleagues: InviteeResponse[]) =>
  colleagues.flatMap(colleague => answerTo(question, colleague) ?? []);

/** Over all colleagues; nothing when it is asked about none of them. */
export function getQuestionStatus(question: FeedbackQuestion, colleagues: InviteeResponse[]): AnswerStatus | undefined {
  const answers = answersTo(question, colleagues);
  const isOpenEnded = question.type === 'OPEN_ENDED_QUESTION';
  const isGiven = (answer: FeedbackAnswer) =>
    hasOption(answer) && (!(isOpenEnded || answer.reasonLabel) || !!answer.reasonDescription);
  if (!answers.length) return undefined;
  if (answers.every(isGiven)) return 'ANSWERED';
  return isOpenEnded ? 'NOT_ANSWERED' : 'YET_TO_ANSWER';
}

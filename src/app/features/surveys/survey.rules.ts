import type { Answer, EmployeeChoice, Question, SurveyQuestionnaire, SurveyResponse } from './survey.records';

/** An answer while it is given. */
export interface Reply extends Pick<Answer, 'id' | 'questionId' | 'questionOptionId' | 'ratingNum'> {
  /** Texts of options, in the order in which they were ticked. */
  ticked?: string[];
  reasonDescription: string;
}

export interface SurveyDraft {
  replies: Reply[];
  comment: string;
}

export const longestText = 500;

export const questionsOf = (survey?: SurveyQuestionnaire | null) => survey?.questionCategory?.questionMetaData ?? [];

export const optionsOf = (question?: Question) => question?.questionOptionCat?.questionOption ?? [];

export function repliesOf(survey?: SurveyQuestionnaire | null): Reply[] {
  const questions = questionsOf(survey);
  return (survey?.responseAnswerList ?? []).map(({ questionOptionValue, reasonDescription, ...answer }, place) => ({
    ...answer,
    ticked: questionOptionValue ? tickedIn(questionOptionValue, questions[place]) : undefined,
    reasonDescription: reasonDescription ?? '',
  }));
}

export const draftOf = (survey?: SurveyQuestionnaire | null): SurveyDraft => ({
  replies: repliesOf(survey),
  comment: survey?.responseCommentList?.[0]?.comment ?? '',
});

/** An option may hold commas itself, so the longest run of pieces that is an option counts as one. */
function tickedIn(joined: string, question?: Question): string[] {
  const known = new Set(optionsOf(question).map(({ option }) => option));
  const pieces = joined.split(',');
  const ticked: string[] = [];
  while (pieces.length) {
    let length = pieces.length;
    while (length > 1 && !known.has(pieces.slice(0, length).join(','))) length--;
    ticked.push(pieces.splice(0, length).join(','));
  }
  return ticked;
}

/** A question without a type never has to be answered, and nobody can choose where there are no options. */
export function isMissing(question: Question, reply?: Reply): boolean {
  const { type, mandatory } = question;
  if (!type || !mandatory || !reply) return false;
  if (type === 'TEXT' || type === 'EMPLOYEE_SELECTOR') return !reply.reasonDescription.trim();
  if (!optionsOf(question).length) return false;
  if (type === 'MA_MULTIPLE_CHOICE_QUESTIONS') return !reply.ticked?.length;
  return ['', '-1'].includes(String(reply.questionOptionId ?? ''));
}

export const getPayload = (survey: SurveyQuestionnaire, { replies, comment }: SurveyDraft): SurveyResponse => ({
  questionnaireResponseId: survey.questionnaireResponseId,
  responseAnswerList: replies.map(({ id, questionId, questionOptionId = null, ticked, reasonDescription }) => ({
    id,
    questionId,
    questionOptionId,
    ...(ticked && { questionOptionValue: ticked.join(',') }),
    ...(reasonDescription && { reasonDescription }),
  })),
  invitationId: survey.invitationId,
  responseCommentList: comment ? [{ comment }] : [],
});

export function getEmpName(choice: string): string {
  try {
    return (JSON.parse(choice) as EmployeeChoice).itemName ?? '';
  } catch {
    return '';
  }
}

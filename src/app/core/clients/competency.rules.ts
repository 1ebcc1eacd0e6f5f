import type { FeedbackAnswer, FeedbackComment, InviteeResponse, QuestionnaireResponse } from '../records/feedback';
import { isSame } from '../values/likeness';

const sentAnswer = ({ id, questionId, questionOptionId, reasonDescription }: FeedbackAnswer) => ({
  id,
  questionId,
  questionOptionId: questionOptionId ?? null,
  reasonDescription,
});

const isOpen = ({ type, questionOptionId }: FeedbackAnswer) =>
  type !== 'OPEN_ENDED_QUESTION' && (questionOptionId ?? null) === null;

/**
 * The answers about several colleagues as they are sent. A draft may have gaps; going on to the comments
 * ("saveNext") needs every closed question answered, otherwise there is nothing to send.
 */
export function getPayload(entries: InviteeResponse[], mode: 'save' | 'saveNext'): QuestionnaireResponse[] {
  if (mode === 'saveNext' && entries.some(entry => entry.responseAnswerList.some(isOpen))) return [];
  return entries.map(({ questionnaireResponseId, responseCommentList, responseAnswerList }) => ({
    questionnaireResponseId,
    responseCommentList,
    responseAnswerList: responseAnswerList.map(answer =>
      answer.type === 'RANGE_SCORING' ? { ...sentAnswer(answer), marks: answer.marks } : sentAnswer(answer),
    ),
  }));
}

/** The comments about one colleague, with the answers given before. The server keeps their marks. */
export function getPayloadProvideFeedbackComments(
  responseCommentList: FeedbackComment[],
  entries: InviteeResponse[],
  { employeeId }: { employeeId: number },
): QuestionnaireResponse {
  const entry = entries.findLast(one => isSame(one.employeeId, employeeId));
  if (!entry) return { responseCommentList };
  const { questionnaireResponseId, responseAnswerList } = entry;
  return { questionnaireResponseId, responseCommentList, responseAnswerList: responseAnswerList.map(sentAnswer) };
}

/** What a program shows of its results; `setting` is its `showConfigForScoreCommentChart`. */
export const showScore = (setting: string | undefined) => !!setting?.includes('SCORE');
export const showGraph = (setting: string | undefined) => !!setting?.includes('CHART');
export const showComments = (setting: string | undefined) => !!setting?.includes('COMMENT');

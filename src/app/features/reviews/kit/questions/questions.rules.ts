import { plainText } from '@core/display/display.rules';
import { isQualitative } from '@core/records/scorecard';
import type { QuestionCategory, ResponseAnswer, ReviewQuestion, ReviewQuestionSet } from '../../review.records';
import type { Obstacle } from '../obstacles.rules';
import { isTemplate, type Review, type Role } from '../review.rules';

/** The option "Select". */
export const noOption = '-1';

/** The server may send it as a number. */
const isNone = (optionId: Answer['optionId']) => !optionId || String(optionId) === noOption;

export interface Answer {
  comments?: string | null;
  optionId?: number | typeof noOption | null;
}

/** What the user has changed, by question. It lies over what is saved, so that no reload takes it away. */
export type Typed = Record<number, Answer>;

/** Whose questions they are; "earlier" are those of others as the supervisor reads them. */
export type Place = Role | 'earlier';

interface QuestionRow {
  /** "label" is a question that takes no answer here, "given" one whose answer stands. */
  kind: 'category' | 'subCategory' | 'caption' | 'choice' | 'text' | 'scores' | 'label' | 'given';
  text?: string;
  question?: ReviewQuestion;
}

const isChoice = ({ type }: ReviewQuestion) => type === 'MULTIPLE_CHOICE_QUESTIONS';
const isWritten = ({ type }: ReviewQuestion) => type === 'DESCRIPTIVE';
const goesByPlace = (review: Review) => isTemplate(review, 'CREVAN_PARENT');

const inOrder = (questions: ReviewQuestion[] | undefined): QuestionRow[] =>
  (questions ?? [])
    .filter(question => isChoice(question) || isWritten(question))
    .map(question => ({ kind: isChoice(question) ? 'choice' : 'text', question }));

const choicesFirst = (questions: ReviewQuestion[], caption?: string): QuestionRow[] => [
  ...inOrder(questions.filter(isChoice)),
  ...(caption ? [{ kind: 'caption' as const, text: caption }] : []),
  ...inOrder(questions.filter(isWritten)),
];

/** A summary, which stands once it was handed in, a plan, and scores. */
function byPlace(questions: ReviewQuestion[], isHandedIn: boolean): QuestionRow[] {
  const kinds = [isHandedIn && questions[0]?.comments ? 'given' : 'text', 'text', 'scores'] as const;
  return kinds.flatMap((kind, place) => {
    const question = questions.at(place);
    return question && isWritten(question) ? [{ kind, question }] : [];
  });
}

function ownRows(questions: ReviewQuestion[], review: Review, place: Place, isHandedIn: boolean): QuestionRow[] {
  const caption = (text: string) => (isTemplate(review, 'KVT_PARENT') ? text : undefined);
  if (place === 'earlier') return choicesFirst(questions);
  if (place === 'reviewer')
    return goesByPlace(review)
      ? byPlace(questions, isHandedIn)
      : choicesFirst(questions, caption('publish-performance-review'));
  if (place === 'hr')
    return [
      ...choicesFirst(questions, caption('review-performance-review-label')),
      ...(goesByPlace(review) ? byPlace(questions, isHandedIn) : []),
    ];
  if (place === 'employee' && goesByPlace(review))
    return questions.map((question, index) => ({ kind: index === 0 && isWritten(question) ? 'text' : 'label', question }));
  return inOrder(questions);
}

/** A set of questions as it stands on the screen: a list of rows for each category. */
export function questionRows(set: ReviewQuestionSet | undefined, review: Review, place: Place): QuestionRow[][] {
  const title = (kind: QuestionRow['kind'], { name }: QuestionCategory) => (name ? [{ kind, text: name }] : []);
  return (set?.questionsList ?? []).map(category => [
    ...title('category', category),
    ...(category.subCategoryList ?? []).flatMap(sub => [...title('subCategory', sub), ...inOrder(sub.questionMetaData)]),
    ...ownRows(category.questionMetaData ?? [], review, place, set?.isCommentEditable === false),
  ]);
}

export const answerTo = (question: ReviewQuestion, typed: Typed = {}): Answer => ({
  comments: question.comments,
  optionId: question.optionId,
  ...typed[question.id],
});

const questionsOf = ({ questionsList }: ReviewQuestionSet) =>
  (questionsList ?? [])
    .flatMap(category => [category, ...(category.subCategoryList ?? [])])
    .flatMap(({ questionMetaData }) => questionMetaData ?? []);

/** What is saved, as if it were typed. */
export const savedAnswers = (set: ReviewQuestionSet): Typed =>
  Object.fromEntries(questionsOf(set).map(question => [question.id, answerTo(question)]));

/** The answers as they are sent, with what stands for "Select". */
export function answersOf(
  set: ReviewQuestionSet,
  review: Review,
  typed: Typed,
  none: null | typeof noOption,
): ResponseAnswer[] {
  const isSent = (question: ReviewQuestion) =>
    !goesByPlace(review) || set.questionsList?.[0].questionMetaData?.includes(question) || question.id in typed;
  return questionsOf(set)
    .filter(isSent)
    .map(question => {
      const { comments, optionId } = answerTo(question, typed);
      const questionOptionId = isNone(optionId) ? none : optionId;
      return { questionId: String(question.id), comments, ...(optionId && { questionOptionId }) };
    });
}

/** The text key with which some templates ask the employee for every answer. */
function demandForAll(review: Review, place: Place): string | undefined {
  if (place !== 'employee') return undefined;
  if (isTemplate(review, 'VESMONT_REVIEW_TEMPLATE')) return 'Fillmanadatoryfeild';
  return isQualitative(review) || isTemplate(review, 'KVT_PARENT', 'TZE_PARENT') ? 'mandatoryFields' : undefined;
}

export const isMandatory = (question: ReviewQuestion, review: Review, place: Place) =>
  !!(question.mandatory || demandForAll(review, place) || (review.isFinal && isQualitative(review) && !goesByPlace(review)));

export const questionElement = ({ id }: ReviewQuestion) => `question_${id}`;

export function missingAnswer(
  set: ReviewQuestionSet | undefined,
  review: Review,
  typed: Typed,
  place: Place,
): Obstacle | undefined {
  const questions = questionRows(set, review, place)
    .flat()
    .flatMap(({ kind, question }) => (kind === 'choice' || kind === 'text' ? [question!] : []));
  const isAnswered = (question: ReviewQuestion) => {
    const { comments, optionId } = answerTo(question, typed);
    return isChoice(question) ? !isNone(optionId) : !['', 'null', 'undefined'].includes(comments ?? '');
  };
  const unanswered = questions.filter(question => isMandatory(question, review, place) && !isAnswered(question));
  const open = [...new Set(unanswered)];
  if (!open.length) return undefined;
  const isTakenBack = place !== 'employee' && open.some(({ id }) => typed[id]?.optionId === noOption);
  const text = isTakenBack ? 'Please select mandatory fields.' : (demandForAll(review, place) ?? 'mandatoryFields');
  const values = { question: plainText(open[0].heading) };
  return { text, values, segment: 'comments', at: open.map(questionElement), lack: 'answerMissing' };
}

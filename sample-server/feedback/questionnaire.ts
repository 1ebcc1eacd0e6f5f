/*
 * Holds the fixed questionnaire and the rules for reading an answer to it. The questions are built
 * once when the module loads, and an answer points back by question id and option id, which
 * questionOf and optionOf look up and scoreOf turns into a number. An id that changes here
 * therefore cuts stored answers off from their question.
 */
import type { CommentCategory, FeedbackAnswer, FeedbackQuestion, QuestionOption } from '../../src/app/core/records/feedback';

export interface Question extends FeedbackQuestion {
  questionOptionCat: { questionOption: QuestionOption[] };
  /** Where its answers count, and what the chart calls it there. */
  scores?: { category: string; title: string };
  needsReason?: boolean;
}

export const maxScore = 5;
export const commentsTitleId = 1;

const often = ['Rarely', 'Sometimes', 'Often', 'Nearly always', 'Always'];
const levels = ['Starting', 'Growing', 'Solid', 'Strong', 'Role model'];
const colours = ['#F22B43', '#F5A623', '#3A83FF', '#40C956', '#8258E0'];

/**
 * Option ids grow out of the question id: question 3 has 30 to 34, plus 39 for the option without
 * a score. They stay unique only with at most nine labels, and a label past the fifth would have
 * no colour. With five labels toPoint runs 2, 3, 4, 5, 5, as the last step cannot go past
 * maxScore.
 */
function optionsOf(questionId: number, labels: string[], mayNotApply: boolean) {
  const steps = labels.map((option, index) => ({
    id: questionId * 10 + index,
    option,
    marks: index + 1,
    toPoint: Math.min(index + 2, maxScore),
    scaleColor: colours[index],
    isNA: false,
  }));
  const none = { id: questionId * 10 + 9, option: 'Cannot say', marks: 0, toPoint: 0, isNA: true };
  return { questionOption: mayNotApply ? [...steps, none] : steps };
}

/**
 * What is in more comes last and so overrides the defaults. Question 2 is the one built here
 * without a 'Cannot say'.
 */
const question = (
  id: number,
  type: Question['type'],
  [category, title]: [string, string],
  heading: string,
  more: Partial<Question> = {},
): Question => ({
  id,
  type,
  heading,
  reasonLabel: null,
  scores: { category, title },
  questionOptionCat: optionsOf(id, type === 'RANGE_SCORING' ? levels : often, id !== 2),
  ...more,
});

/**
 * The order counts: categories, chart spokes and comment groups all follow it. Question 7 is
 * written out because it has no scores, which keeps it out of the chart.
 */
export const questions: Question[] = [
  question(1, 'MULTIPLE_CHOICE_QUESTIONS', ['Communication', 'Listens'], 'Listens before deciding', {
    name: 'Communication',
    instructions:
      '<p>Think of the <b>last six months</b>, and of what you have seen yourself.</p>' +
      '<p>Your colleagues get averages and comments without names. Their supervisor can read each answer.</p>',
  }),
  question(2, null, ['Communication', 'Explains'], 'Explains things so that everybody can follow'),
  question(3, 'STAR_RATING', ['Teamwork', 'Helps'], 'Helps others without being asked', { name: 'Teamwork' }),
  question(4, 'STAR_RATING', ['Teamwork', 'Disagrees'], 'Disagrees openly and fairly', {
    reasonLabel: 'Give an example',
    needsReason: true,
  }),
  question(5, 'RANGE_SCORING', ['Ownership', 'Delivers'], 'Delivers what was promised', { name: 'Ownership' }),
  question(6, 'MULTIPLE_CHOICE_QUESTIONS', ['Ownership', 'Learns'], 'Learns from what went wrong', {
    reasonLabel: 'What makes you say so?',
  }),
  {
    id: 7,
    name: 'In your own words',
    type: 'OPEN_ENDED_QUESTION',
    heading: 'What should they never stop doing?',
    reasonLabel: null,
    questionOptionCat: optionsOf(7, ['Answered'], false),
  },
];

/**
 * Names each field that goes out, so scores and needsReason stay behind, and a new field has to be
 * added here as well.
 */
export const asSent = ({
  id,
  name,
  heading,
  type,
  reasonLabel,
  instructions,
  questionOptionCat,
}: Question): FeedbackQuestion => ({ id, name, heading, type, reasonLabel, instructions, questionOptionCat });

export const commentCategories: CommentCategory[] = [
  { id: 1, title: 'Strengths', default: true, responseCommentId: commentsTitleId },
  { id: 2, title: 'What to try next', default: false, responseCommentId: commentsTitleId },
];

export const questionOf = ({ questionId }: FeedbackAnswer) => questions.find(({ id }) => id === questionId)!;

export const optionOf = (answer: FeedbackAnswer) =>
  questionOf(answer).questionOptionCat.questionOption.find(({ id }) => id === answer.questionOptionId);

/** Nothing where the question was left open, or does not apply. */
export function scoreOf(answer: FeedbackAnswer): number | undefined {
  const option = optionOf(answer);
  if (!option || option.isNA) return undefined;
  // On a range the marks of the answer count, not those of the option: 3.4 stays 3.4. Missing
  // marks become 0, which store refuses.
  return answer.type === 'RANGE_SCORING' ? Number(answer.marks) : option.marks;
}

/**
 * On an answer reasonLabel is a flag, set from needsReason, not the label's text. An open question
 * passes even when empty, and 'Cannot say' counts as an answer.
 */
export const isAnswered = (answer: FeedbackAnswer) =>
  answer.type === 'OPEN_ENDED_QUESTION' || (!!optionOf(answer) && (!answer.reasonLabel || !!answer.reasonDescription?.trim()));

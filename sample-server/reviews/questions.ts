/*
 * Holds the questions that go with a review and picks the set for whoever is asked. Most templates
 * share three fixed sets, for employee, reviewer and HR, while one template has its own, which
 * varies only in length. Questions may sit in nested categories, and questionsIn lays them out
 * flat for looking up ids.
 */
import type { QuestionCategory, ReviewQuestion } from '../../src/app/features/reviews/review.records';

const written = (id: number, heading: string, mandatory = false): ReviewQuestion => ({
  id,
  heading,
  mandatory,
  type: 'DESCRIPTIVE',
});

/**
 * Option ids derive from the question's: 512 gives 5120, 5121 and 5122. They stay apart from those
 * of the next question for up to ten options.
 */
const choice = (id: number, heading: string, options: string[]): ReviewQuestion => ({
  id,
  heading,
  mandatory: true,
  type: 'MULTIPLE_CHOICE_QUESTIONS',
  questionOptionCat: { questionOption: options.map((option, index) => ({ id: id * 10 + index, option })) },
});

const levels = ['Below what was agreed', 'As agreed', 'Beyond what was agreed'];

const toEmployee: QuestionCategory[] = [
  {
    name: 'Looking back',
    questionMetaData: [written(511, 'What are you proud of?', true), choice(512, 'How do you see your results?', levels)],
  },
  {
    name: 'Looking ahead',
    subCategoryList: [{ name: 'Learning', questionMetaData: [written(513, 'What do you want to learn next?')] }],
  },
];

const toReviewer: QuestionCategory[] = [
  {
    name: 'Looking back',
    questionMetaData: [written(521, 'What went well?', true), choice(522, 'How do you see the results?', levels)],
  },
  {
    name: 'Looking ahead',
    subCategoryList: [{ name: 'Learning', questionMetaData: [written(523, 'What should they learn next?')] }],
  },
];

const toHR: QuestionCategory[] = [
  {
    name: 'Calibration',
    questionMetaData: [
      written(531, 'Remarks for the next level'),
      choice(532, 'Against people in like roles, the rating is', ['Too strict', 'In line', 'Too generous']),
    ],
  },
];

/** This template goes by place: a summary, a plan, and the scores as HR has levelled them. */
const byPlace = (asksForPlan: boolean): QuestionCategory[] => [
  {
    name: 'Summary',
    questionMetaData: [
      written(541, 'The year in a few sentences', true),
      ...(asksForPlan
        ? [written(542, 'What you have agreed on'), { ...written(543, 'Levelled scores'), normalisedScore: {} }]
        : []),
    ],
  },
];

export type Asked = 'employee' | 'reviewer' | 'hr';

/**
 * A missing or other template name falls through to the shared sets. For the template named here,
 * reviewer and HR get the same three questions, and the employee only the first.
 */
export function categoriesFor(asked: Asked, templateType?: string): QuestionCategory[] {
  if (templateType === 'CREVAN_PARENT') return byPlace(asked !== 'employee');
  return { employee: toEmployee, reviewer: toReviewer, hr: toHR }[asked];
}

/**
 * A category's own questions come before those of its subcategories, at any depth. The employee's
 * set gives 511, 512 and 513.
 */
export const questionsIn = (categories: QuestionCategory[]): ReviewQuestion[] =>
  categories.flatMap(category => [...(category.questionMetaData ?? []), ...questionsIn(category.subCategoryList ?? [])]);

import type { ReviewQuestion, ReviewQuestionSet } from '../../review.records';
import type { Review } from '../review.rules';
import { answersOf, missingAnswer, type Place, questionRows, type Typed } from './questions.rules';

const written = (id: number, more = {}): ReviewQuestion => ({ id, heading: `Q${id}`, type: 'DESCRIPTIVE', ...more });
const choice = (id: number, more = {}): ReviewQuestion => ({ ...written(id, more), type: 'MULTIPLE_CHOICE_QUESTIONS' });

const set: ReviewQuestionSet = {
  feedbackId: 1,
  questionsList: [
    {
      questionMetaData: [
        written(1, { comments: 'Saved' }),
        choice(2, { mandatory: true }),
        written(3),
        { ...written(4), type: 'SCALE' },
      ],
      subCategoryList: [{ questionMetaData: [written(5), choice(6, { optionId: 61 })] }],
    },
  ],
};

it.each<[Place, string | undefined, string]>([
  ['employee', undefined, 'text5 choice6 text1 choice2 text3'],
  ['reviewer', undefined, 'text5 choice6 choice2 text1 text3'],
  ['reviewer', 'Kvt_PARENT', 'text5 choice6 choice2 caption text1 text3'],
  ['reviewer', 'CREVAN_PARENT', 'text5 choice6 text1 scores3'],
  ['hr', 'CREVAN_PARENT', 'text5 choice6 choice2 text1 text3 text1 scores3'],
  ['employee', 'CREVAN_PARENT', 'text5 choice6 text1 label2 label3 label4'],
])('rows for the %s in template %s', (place, templateType, rows) =>
  expect(
    questionRows(set, { templateType }, place)[0]
      .map(({ kind, question }) => kind + (question?.id ?? ''))
      .join(' '),
  ).toBe(rows),
);

it('lets the summary stand once it was handed in', () => {
  const kinds = (isCommentEditable?: boolean) =>
    questionRows({ ...set, isCommentEditable }, { templateType: 'CREVAN_PARENT' }, 'reviewer')[0].map(({ kind }) => kind);
  expect([kinds(false), kinds(true), kinds()].map(all => all.at(2))).toEqual(['given', 'text', 'text']);
});

it('sends what is typed over what is saved, and "Select" in the words of each request', () => {
  const sent = (none: null | '-1', optionId: '-1' | number = '-1') =>
    answersOf(set, {}, { 2: { optionId }, 3: { comments: 'New' } }, none);
  expect(sent(null)).toEqual([
    { questionId: '1', comments: 'Saved' },
    { questionId: '2', questionOptionId: null },
    { questionId: '3', comments: 'New' },
    { questionId: '4' },
    { questionId: '5' },
    { questionId: '6', questionOptionId: 61 },
  ]);
  expect([sent('-1'), sent(null, -1)].map(all => all[1].questionOptionId)).toEqual(['-1', null]);
});

const chosen: Typed = { 2: { optionId: 21 } };

it.each<[Place, Review, Typed, string | undefined, string?]>([
  ['reviewer', {}, {}, 'mandatoryFields', 'Q2'],
  ['reviewer', {}, chosen, undefined],
  ['reviewer', {}, { 2: { optionId: '-1' } }, 'Please select mandatory fields.', 'Q2'],
  ['reviewer', {}, { ...chosen, 6: { optionId: '-1' } }, undefined],
  ['reviewer', { isFinal: true, programKpiType: 'QUALITATIVE' }, chosen, 'mandatoryFields', 'Q5'],
  ['reviewer', { templateType: 'CREVAN_PARENT' }, {}, undefined],
  ['employee', {}, chosen, undefined],
  ['employee', { templateType: 'Tze_PARENT' }, chosen, 'mandatoryFields', 'Q5'],
  ['employee', { templateType: 'VESMONT_REVIEW_TEMPLATE' }, { ...chosen, 5: { comments: ' ' } }, 'Fillmanadatoryfeild', 'Q3'],
])('what the %s still has to answer (%#)', (place, review, typed, text, question) => {
  const obstacle = missingAnswer(set, review, typed, place);
  expect([obstacle?.text, obstacle?.values?.['question']]).toEqual([text, question]);
});

it('takes no option for an answer that was taken back', () => {
  const takenBack = { feedbackId: 1, questionsList: [{ questionMetaData: [choice(1, { mandatory: true, optionId: -1 })] }] };
  expect(missingAnswer(takenBack, {}, {}, 'employee')?.values).toEqual({ question: 'Q1' });
});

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

it('sends what is typed over what is saved, and "Select" as nothing in a draft', () => {
  const sent = (isDraft: boolean) => answersOf(set, {}, { 2: { optionId: '-1' }, 3: { comments: 'New' } }, isDraft);
  expect(sent(true)).toEqual([
    { questionId: '1', comments: 'Saved' },
    { questionId: '2', questionOptionId: null },
    { questionId: '3', comments: 'New' },
    { questionId: '4' },
    { questionId: '5' },
    { questionId: '6', questionOptionId: 61 },
  ]);
  expect(sent(false)[1].questionOptionId).toBe('-1');
});

const chosen: Typed = { 2: { optionId: 21 } };

it.each<[Place, Review, Typed, string | undefined, string?]>([
  ['reviewer', {}, {}, 'mandatoryFields', 'Q2'],
  ['reviewer', {}, chosen, undefined],
  ['reviewer', {}, { ...chosen, 6: { optionId: '-1' } }, 'Please select mandatory fields.', 'Q6'],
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

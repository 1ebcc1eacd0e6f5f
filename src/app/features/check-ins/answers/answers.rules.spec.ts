import type { CheckInFormField } from '../check-in.records';
import { cardsToReview, chosenOptions, padDate, publishedCards } from './answers.rules';

const field = (fieldType: CheckInFormField['fieldType'], names: string[], supValue?: string): CheckInFormField => ({
  title: 'Question',
  fieldType,
  checkInDetailsData: supValue === undefined ? null : { supValue },
  menu: names.map(name => ({ name })),
});

describe('answers of a check-in', () => {
  it.each([
    ['checkbox', ['A', 'B', 'C'], 'A,C', ['A', 'C']],
    ['checkbox', ['Yes', 'Yes, fully'], 'Yes, fully', ['Yes, fully']],
    ['checkbox', ['Yes', 'Yes, fully'], 'Yes,Yes, fully', ['Yes', 'Yes, fully']],
    ['radio', ['Agree', 'Strongly Agree'], 'Strongly Agree', ['Strongly Agree']],
    ['text', ['A'], 'anything', ['A']],
    ['text', ['A'], ' ', []],
  ] as const)('a %s of %j answered "%s" chooses %j', (kind, names, answer, chosen) => {
    expect(chosenOptions(field(kind, [...names]), answer).map(({ name }) => name)).toEqual(chosen);
  });

  it('pads dates, and leaves what is none', () => {
    expect(['2024-3-5', '2024-03-05', '3-5', ''].map(padDate)).toEqual(['2024-03-05', '2024-03-05', '3-5', '']);
  });

  const asking = (name: string, child: CheckInFormField) => ({ name, followUpQuestionEnable: true, childField: [child] });
  const menu = [asking('A', field('text', [], '')), asking('B', field('text', []))];
  const template = { fields: [{ ...field('radio', [], 'B'), menu }] };

  it('a review shows the follow-ups of what was chosen, and the other options', () => {
    expect(cardsToReview(template)).toMatchObject([
      { number: '1.', answer: 'B', otherOptions: ['A'] },
      { number: '1.1.', isUnanswered: true, otherOptions: undefined },
    ]);
  });

  it('a review finds in the list of answers what a question does not bring', () => {
    const fields = [
      { ...field('radio', []), id: 7, menu: [asking('A', { ...field('date', []), id: '8' }), asking('B', field('text', []))] },
    ];
    const answers = [
      { formId: '7', supValue: 'A' },
      { formId: 8, supValue: '2024-3-5' },
    ];
    expect(cardsToReview({ fields }, answers)).toMatchObject([
      { answer: 'A', isUnanswered: false },
      { answer: '2024-03-05', isUnanswered: false },
    ]);
  });

  it('a published check-in shows the follow-ups that have an answer, even an empty one', () => {
    expect(publishedCards(template)).toMatchObject([{ number: '1.' }, { number: '1.1.', isUnanswered: false }]);
  });
});

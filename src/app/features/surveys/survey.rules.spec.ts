import { describe, expect, it } from 'vitest';
import type { Question } from './survey.records';
import { getEmpName, getPayload, isMissing, repliesOf, type Reply } from './survey.rules';

const ids = { id: 1, questionId: 2 };
const survey = { questionnaireResponseId: 7, invitationId: 8, responseAnswerList: [], responseCommentList: [] };

describe('surveys', () => {
  it.each([
    ['Mail,Chat', ['Mail', 'Chat']],
    ['Calls, short,Calls', ['Calls, short', 'Calls']],
    ['Gone,Mail', ['Gone', 'Mail']],
    ['', undefined],
  ])('reads the ticks in "%s"', (questionOptionValue, ticked) => {
    const questionOption = ['Mail', 'Chat', 'Calls', 'Calls, short'].map((option, id) => ({ id, option }));
    const questionCategory = { questionMetaData: [{ id: 2, questionOptionCat: { questionOption } }] };
    const [reply] = repliesOf({ ...survey, questionCategory, responseAnswerList: [{ ...ids, questionOptionValue }] });
    expect(reply.ticked).toEqual(ticked);
  });

  it.each<[Question['type'], Partial<Reply>, boolean]>([
    ['RADIO', { questionOptionId: null }, true],
    ['RADIO', { questionOptionId: 0 }, false],
    ['MULTIPLE_CHOICE_QUESTIONS', { questionOptionId: '' }, true],
    ['LIST', { questionOptionId: '-1' }, true],
    ['MA_MULTIPLE_CHOICE_QUESTIONS', { ticked: [] }, true],
    ['TEXT', { reasonDescription: '  ' }, true],
    ['EMPLOYEE_SELECTOR', {}, true],
    ['NEW_TYPE' as never, {}, true],
    ['NEW_TYPE' as never, { questionOptionId: 5 }, false],
    [undefined, {}, false],
  ])('a mandatory %s with %j is missing: %s', (type, given, missing) => {
    const reply = { ...ids, reasonDescription: '', ...given };
    const question = { id: 2, type, questionOptionCat: { questionOption: [{ id: 5, option: 'Mail' }] } };
    expect(isMissing({ ...question, mandatory: true }, reply)).toBe(missing);
    expect(isMissing(question, reply)).toBe(false);
  });

  it.each(['NEW_TYPE' as never, 'LIST', 'MA_MULTIPLE_CHOICE_QUESTIONS'] as const)('asks for no %s without options', type =>
    expect(isMissing({ id: 2, type, mandatory: true }, { ...ids, reasonDescription: '' })).toBe(false),
  );

  it('sends only what belongs to each answer', () => {
    const replies = [
      { ...ids, ticked: [], reasonDescription: '' },
      { ...ids, questionOptionId: 5, ratingNum: 2, reasonDescription: 'Why' },
    ];
    expect(getPayload(survey, { replies, comment: '' })).toStrictEqual({
      ...survey,
      responseAnswerList: [
        { ...ids, questionOptionId: null, questionOptionValue: '' },
        { ...ids, questionOptionId: 5, reasonDescription: 'Why' },
      ],
    });
  });

  it.each(['', 'null', '{}', 'Ann'])('finds no name in "%s"', text => expect(getEmpName(text)).toBe(''));
});

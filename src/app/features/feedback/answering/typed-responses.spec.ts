import { TestBed } from '@angular/core/testing';
import type { InviteeResponse } from '@core/records/feedback';
import { coreTestBed } from '../../../../test/core';
import { TypedResponses } from './typed-responses';

const read = (...options: number[]): InviteeResponse => ({
  employeeId: 1,
  questionnaireResponseId: 5,
  responseCommentList: [],
  responseAnswerList: options.map((questionOptionId, index) => ({ id: index, questionId: index, questionOptionId })),
});
const optionsOf = ({ responseAnswerList }: InviteeResponse) => responseAnswerList.map(one => one.questionOptionId);

it('what was typed outlasts the page, and gives way to the server once it was saved', async () => {
  await coreTestBed();
  const open = (colleague: InviteeResponse) => {
    const typed = TestBed.runInInjectionContext(() => new TypedResponses());
    typed.keepStored([colleague]);
    TestBed.tick();
    return typed;
  };
  const before = read(10, 20, 30);
  const first = open(before);
  first.answer(before, before.responseAnswerList[0], { questionOptionId: 11 });
  const sent = first.asTyped(before);
  first.answer(before, before.responseAnswerList[1], { questionOptionId: 21 });
  first.keepStored([sent]);
  expect(optionsOf(first.asTyped(before))).toEqual([11, 21, 30]);
  TestBed.tick();

  // Meanwhile the first and the last were answered on another phone.
  const after = read(12, 20, 32);
  expect(optionsOf(open(after).asTyped(after))).toEqual([12, 21, 32]);
});

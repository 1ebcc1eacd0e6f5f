import { ElementRef } from '@angular/core';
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

let typed: TypedResponses;

beforeEach(async () => {
  TestBed.configureTestingModule({
    providers: [{ provide: ElementRef, useValue: new ElementRef(document.createElement('div')) }],
  });
  await coreTestBed();
  typed = TestBed.runInInjectionContext(() => new TypedResponses(() => 1));
});

it('what was typed gives way to the server once it was saved, and what was typed meanwhile stays', () => {
  const before = read(10, 20, 30);
  typed.keepStored([before]);
  typed.answer(before, before.responseAnswerList[0], { questionOptionId: 11 });
  const sent = typed.asTyped(before);
  typed.answer(before, before.responseAnswerList[1], { questionOptionId: 21 });
  typed.keepStored([sent]);
  expect(optionsOf(typed.asTyped(before))).toEqual([11, 21, 30]);
  // Later the first and the last were answered on another phone.
  typed.keepStored([read(12, 20, 32)]);
  expect(optionsOf(typed.asTyped(before))).toEqual([12, 21, 32]);
});

it('comments do not go out with the answers, and are nothing to ask about once they are emptied again', () => {
  const about = read();
  const write = (comment: string) => typed.comment(about, [{ comment, queResponseCommentCategoryId: 1 }]);
  typed.keepStored([about]);
  TestBed.tick();
  write('Listens');
  expect(typed.hasAny()).toBe(true);
  expect(typed.asTyped(about).responseCommentList).toEqual([]);
  expect(typed.withComments(about).responseCommentList).toMatchObject([{ comment: 'Listens' }]);
  write('');
  expect(typed.hasAny()).toBe(false);
});

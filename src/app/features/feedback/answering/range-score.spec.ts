import { TestBed } from '@angular/core/testing';
import type { FeedbackAnswer, FeedbackQuestion } from '@core/records/feedback';
import { coreTestBed } from '../../../../test/core';
import { RangeScore } from './range-score';

const bands = [1, 2, 3].map(marks => ({ id: marks, option: '', marks, toPoint: marks + 1 }));
const question: FeedbackQuestion = { id: 1, heading: '', type: 'RANGE_SCORING', questionOptionCat: { questionOption: bands } };
const answer: FeedbackAnswer = { id: 1, questionId: 1, questionOptionId: 2, marks: 2 };

it('a score out of range gives way to the one before, but not under the fingers of whoever types', async () => {
  await coreTestBed();
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(RangeScore);
  fixture.componentRef.setInput('question', question);
  fixture.componentRef.setInput('answer', answer);
  fixture.componentInstance.score.subscribe(marks => fixture.componentRef.setInput('answer', { ...answer, marks }));
  fixture.detectChanges();
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input.control');
  field.focus();
  field.value = '7';
  field.dispatchEvent(new Event('input'));
  fixture.detectChanges();
  vi.advanceTimersByTime(10_000);
  fixture.detectChanges();
  expect(field.value).toBe('7');
  expect(field.ariaInvalid).toBe('true');

  field.blur();
  vi.advanceTimersByTime(3000);
  fixture.detectChanges();
  expect(field.value).toBe('2');
  expect(field.ariaInvalid).toBeNull();
  vi.useRealTimers();
});

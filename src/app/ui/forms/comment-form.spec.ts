import { TestBed } from '@angular/core/testing';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Failure } from '@core/server/failure';
import { coreTestBed } from '../../../test/core';
import { CommentForm } from './comment-form';

it('sends a comment once, and keeps it until that has worked', async () => {
  await coreTestBed();
  const send = vi.fn().mockRejectedValueOnce(new Failure(500)).mockResolvedValueOnce(false).mockResolvedValue(undefined);
  const done = vi.fn();
  const told = vi.spyOn(TestBed.inject(ReusableUtils), 'showToast');
  const fixture = TestBed.createComponent(CommentForm);
  const to = [{ id: 1 }, { id: 2, displayName: 'Asha' }];
  fixture.componentRef.setInput('question', { heading: 'Send back', to, send, toast: 'sentBackTo', name: 'Ben' });
  fixture.componentInstance.done.subscribe(done);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const type = (text: string) =>
    Object.assign(page.querySelector('textarea')!, { value: text }).dispatchEvent(new Event('input'));
  const tapTwice = async () => {
    [1, 2].forEach(() => page.querySelector<HTMLElement>('page-footer button')!.click());
    await new Promise(resolve => setTimeout(resolve));
    await fixture.whenStable();
  };

  type('  ');
  await tapTwice();
  expect(send).not.toHaveBeenCalled();
  expect(page.querySelector('.wrong textarea')).not.toBeNull();

  type(' Too low ');
  await fixture.whenStable();
  expect(page.querySelector('.wrong')).toBeNull();
  await tapTwice();
  await tapTwice();
  expect(done).not.toHaveBeenCalled();

  page.querySelectorAll<HTMLElement>('[type=radio]')[1].click();
  await tapTwice();
  await tapTwice();
  expect(send.mock.calls).toEqual([1, 1, 2].map(to => [' Too low ', to]));
  expect(done.mock.calls).toEqual([[' Too low ']]);
  expect(told).toHaveBeenLastCalledWith('sentBackTo', { name: 'Asha' });
});

it('calls nobody back to the field who was quicker than the page', async () => {
  await coreTestBed();
  vi.useFakeTimers();
  for (const isQuick of [true, false]) {
    const fixture = TestBed.createComponent(CommentForm);
    fixture.componentRef.setInput('question', { heading: 'Send back' });
    fixture.detectChanges();
    const send: HTMLElement = fixture.nativeElement.querySelector('page-footer button');
    if (isQuick) send.focus();
    vi.advanceTimersByTime(1000);
    expect(document.activeElement).toBe(isQuick ? send : fixture.nativeElement.querySelector('textarea'));
  }
  vi.useRealTimers();
});

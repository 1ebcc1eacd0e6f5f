import { TestBed } from '@angular/core/testing';
import { countdown } from './countdown';

it('goes by the clock, whether the app runs or not', () => {
  vi.useFakeTimers({ now: 0 });
  const left = TestBed.runInInjectionContext(() => countdown(5 * 60_000));
  const after = (seconds: number, { asleep = false } = {}) => {
    if (asleep) vi.setSystemTime(Date.now() + (seconds - 1) * 1000);
    vi.advanceTimersByTime(asleep ? 1000 : seconds * 1000);
    return left.text();
  };
  expect([left.text(), after(1), after(174), after(70, { asleep: true })]).toEqual(['5m 00s', '4m 59s', '2m 05s', '0m 55s']);
  expect([after(45), left.isOver(), after(25, { asleep: true }), left.isOver()]).toEqual(['0m 10s', false, '0m 00s', true]);
  left.restart();
  expect([left.text(), left.isOver()]).toEqual(['5m 00s', false]);
  vi.useRealTimers();
});

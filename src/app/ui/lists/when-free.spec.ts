import { whenFree } from './when-free';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('goes on after a piece of work that fails', () => {
  const next = vi.fn();
  whenFree(() => {
    throw new Error('Broken card');
  });
  whenFree(next);
  expect(() => vi.runOnlyPendingTimers()).toThrow('Broken card');
  vi.runAllTimers();
  expect(next).toHaveBeenCalledOnce();
});

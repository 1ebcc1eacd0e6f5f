import { type Failure } from './failure';
import { Http } from './http';

const second = 1000;
const megabyte = 1_000_000;

/** A line on which the answer begins after the first pause, and has a part more after each of the others. In seconds. */
function line([first, ...pauses]: number[]) {
  const after = (seconds: number, signal: AbortSignal) =>
    new Promise((go, stop) => {
      setTimeout(go, seconds * second);
      signal.addEventListener('abort', () => stop(new Error('Given up')));
    });
  vi.stubGlobal('fetch', async (_: string, { signal }: { signal: AbortSignal }) => {
    await after(first, signal);
    const parts = new ReadableStream({
      async pull(answer) {
        const pause = pauses.shift();
        if (pause === undefined) return answer.close();
        await after(pause, signal);
        answer.enqueue(new TextEncoder().encode('part '));
      },
    });
    return new Response(parts);
  });
}

describe('patience of a browser', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it.each([
    ['a long answer that keeps coming', 0, [50, 50, 50, 50], 'part part part '],
    ['an answer that breaks off', 0, [1, 50, 61], 0],
    ['no answer', 0, [61], 0],
    ['an upload over a slow line', 9, [90, 1], 'part '],
    ['an upload that never arrives', 9, [600], 0],
  ])('for %s', async (_, megabytes, pauses, outcome) => {
    line(pauses);
    const body = { document: 'x'.repeat(megabytes * megabyte) };
    const answer = new Http().send({ method: 'POST', url: '/files', body }).then(
      ({ data }) => data,
      (failure: Failure) => failure.status,
    );
    await vi.advanceTimersByTimeAsync(700 * second);
    expect(await answer).toBe(outcome);
  });
});

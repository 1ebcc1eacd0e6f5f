import { Dropped } from './failure';

/** So many slow requests may be passed at a time. More would use up the connections to the server. */
const mostPassed = 3;

/** Sends one request at a time, in the order in which they were asked for. */
export class RequestQueue {
  private last: Promise<unknown> = Promise.resolve();
  private round = 0;
  private passed = 0;

  /** With `patience`, a request that takes longer than so many ms no longer holds up those behind it. */
  constructor(private readonly patience?: number) {}

  add<T>(send: () => Promise<T>): Promise<T> {
    const { round } = this;
    const turn = this.last;
    const answer = turn.then(() => {
      if (round !== this.round) throw new Dropped();
      return send();
    });
    const settled = answer.catch(() => undefined);
    this.last = this.patience ? turn.then(() => this.untilSettledOrSlow(settled)) : settled;
    return answer;
  }

  /** Whatever still waits is never sent. A new request does not wait for the one that is under way. */
  reset() {
    this.round++;
    this.last = Promise.resolve();
  }

  private untilSettledOrSlow(settled: Promise<unknown>): Promise<void> {
    return new Promise(proceed => {
      const timer = setTimeout(() => {
        if (this.passed >= mostPassed) return;
        this.passed++;
        void settled.then(() => this.passed--);
        proceed();
      }, this.patience);
      void settled.then(() => {
        clearTimeout(timer);
        proceed();
      });
    });
  }
}

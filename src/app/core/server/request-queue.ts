import { Dropped } from './failure';

/** Sends one request at a time, in the order in which they were asked for. */
export class RequestQueue {
  private last: Promise<unknown> = Promise.resolve();
  private round = 0;

  add<T>(send: () => Promise<T>): Promise<T> {
    const { round } = this;
    const answer = this.last.then(() => {
      if (round !== this.round) throw new Dropped();
      return send();
    });
    this.last = answer.catch(() => undefined);
    return answer;
  }

  /** Whatever still waits is never sent. A new request does not wait for the one that is under way. */
  reset() {
    this.round++;
    this.last = Promise.resolve();
  }
}

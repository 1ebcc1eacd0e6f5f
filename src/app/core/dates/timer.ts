import { DestroyRef, inject } from '@angular/core';

/**
 * Debounce: does one thing a little later. To start it again takes the place of what was waiting, and it ends with its
 * component.
 */
export class Timer {
  private waiting?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  start(ms: number, act: () => void) {
    this.stop();
    this.waiting = setTimeout(act, ms);
  }

  stop() {
    clearTimeout(this.waiting);
  }
}

import { inject, Injectable } from '@angular/core';
import { Network } from '../server/network';
import { type PageName, PAGES } from './page-register';

/** Safari does not tell when it is idle, so it gets a pause, in ms. */
const pause = 300;
/** Chromium sometimes does not either, as long as nothing moves on the screen. */
const longest = 2000;

export const idle = () =>
  new Promise(done =>
    'requestIdleCallback' in window ? requestIdleCallback(done, { timeout: longest }) : setTimeout(done, pause),
  );

/** Prefetch: loads pages ahead of their tap, one at a time and while the phone has nothing else to do. */
@Injectable({ providedIn: 'root' })
export class Preloader {
  private readonly pages = inject(PAGES);
  private readonly network = inject(Network);

  async load(...pages: PageName[]): Promise<void> {
    for (const page of pages) {
      await idle();
      // A browser remembers a script that it could not get, and would not try again for the tap.
      if (!this.network.isOnline()) return;
      // Whoever opens the page is told of the failure.
      await this.pages[page]().catch(() => undefined);
    }
  }
}

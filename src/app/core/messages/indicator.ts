import { inject, Injectable } from '@angular/core';
import { Overlays } from './overlays';

/** Loading spinner above the page while something is sent or read. */
@Injectable({ providedIn: 'root' })
export class Indicator {
  private readonly overlays = inject(Overlays);
  private indicator?: { users: number; close(): void };

  /** Something runs, also while that is too short to be noticed. */
  isUp(): boolean {
    return !!this.indicator;
  }

  /** One indicator for all that runs; it goes with the last. */
  share(): () => void {
    const indicator = (this.indicator ??= { users: 0, close: this.show() });
    indicator.users++;
    return () => {
      if (--indicator.users) return;
      this.indicator = undefined;
      indicator.close();
    };
  }

  /** The indicator comes only when the work takes long enough to be noticed. */
  private show(): () => void {
    let shown: Promise<HTMLIonLoadingElement> | undefined;
    const timer = setTimeout(() => {
      shown = this.overlays.load().then(async ({ indicators }) => {
        const element = await indicators.create({ spinner: 'crescent' });
        await element.present();
        return element;
      });
    }, 250);
    return () => {
      clearTimeout(timer);
      void shown?.then(element => element.dismiss());
    };
  }
}

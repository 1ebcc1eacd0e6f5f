import { ElementRef, inject, type Signal, signal } from '@angular/core';
import { AppEvents } from '../events/app-events';

const elementOfPage = (): HTMLElement => inject(ElementRef).nativeElement;

/** For a page that starts again when the user comes back from one that lay above. To read again, it takes `returns`. */
export function onReturn(handler: () => void) {
  const page = elementOfPage();
  let wasLeft = false;
  page.addEventListener('ionViewWillLeave', () => (wasLeft = true));
  page.addEventListener('ionViewWillEnter', () => wasLeft && handler());
}

/**
 * Counts how often a page comes to the front again: from behind another page or tab, or with the app after a while. As
 * `again` of `latest` it has the page read anew each time, whenever the answer to a write got lost before its eyes, and
 * whenever the page says `again()`.
 */
export function returns(): Signal<number> & { again(): void } {
  const count = signal(0);
  const again = () => count.update(before => before + 1);
  const page = elementOfPage();
  let hasArrived = false;
  page.addEventListener('ionViewWillEnter', () => {
    if (hasArrived) again();
    hasArrived = true;
  });
  const events = inject(AppEvents);
  for (const event of ['backAfterAWhile', 'answerLost'] as const) events.on(event, () => page.checkVisibility() && again());
  return Object.assign(count.asReadonly(), { again });
}

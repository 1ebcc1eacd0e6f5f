import { DestroyRef, ElementRef, inject, type Signal, signal } from '@angular/core';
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
 * `again` of `latest` it has the page, or a part of it, read anew each time, whenever the answer to a write got lost before
 * its eyes, and whenever the page says `again()`.
 */
export function returns(): Signal<number> & { again(): void } {
  const count = signal(0);
  const again = () => count.update(before => before + 1);
  const place = elementOfPage();
  let hasArrived = false;
  // Only the page itself is told, so a part of it has to listen from above.
  const enter = ({ target }: Event) => {
    if (target !== (place.closest('.ion-page') ?? place)) return;
    if (hasArrived) again();
    hasArrived = true;
  };
  document.addEventListener('ionViewWillEnter', enter, { capture: true });
  inject(DestroyRef).onDestroy(() => document.removeEventListener('ionViewWillEnter', enter, { capture: true }));
  const events = inject(AppEvents);
  for (const event of ['backAfterAWhile', 'answerLost'] as const) events.on(event, () => place.checkVisibility() && again());
  return Object.assign(count.asReadonly(), { again });
}

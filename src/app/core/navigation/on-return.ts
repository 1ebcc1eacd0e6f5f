import { ElementRef, inject, type Signal, signal } from '@angular/core';

/** For a page: called whenever the user comes back to it from one that lay above. Its arrival does not count. */
export function onReturn(handler: () => void) {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  let wasLeft = false;
  page.addEventListener('ionViewWillLeave', () => (wasLeft = true));
  page.addEventListener('ionViewWillEnter', () => wasLeft && handler());
}

/** Counts those returns: as `again` of `latest` it has a page read anew each time. */
export function returns(): Signal<number> {
  const count = signal(0);
  onReturn(() => count.update(before => before + 1));
  return count.asReadonly();
}

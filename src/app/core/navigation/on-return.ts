import { ElementRef, inject, type Signal, signal } from '@angular/core';

/** For a page: called whenever it comes to the front again, from behind another page or tab. Its arrival does not count. */
export function onReturn(handler: () => void) {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  let hasArrived = false;
  page.addEventListener('ionViewWillEnter', () => {
    if (hasArrived) handler();
    hasArrived = true;
  });
}

/** Counts those returns: as `again` of `latest` it has a page read anew each time, and whenever the page says `again()`. */
export function returns(): Signal<number> & { again(): void } {
  const count = signal(0);
  const again = () => count.update(before => before + 1);
  onReturn(again);
  return Object.assign(count.asReadonly(), { again });
}

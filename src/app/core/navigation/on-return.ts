import { ElementRef, inject } from '@angular/core';

/** For a page: called whenever the user comes back to it from one that lay above. Its arrival does not count. */
export function onReturn(handler: () => void) {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  let wasLeft = false;
  page.addEventListener('ionViewWillLeave', () => (wasLeft = true));
  page.addEventListener('ionViewWillEnter', () => wasLeft && handler());
}

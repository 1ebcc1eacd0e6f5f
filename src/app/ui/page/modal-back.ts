import { DestroyRef, inject } from '@angular/core';

type Register = (priority: number, handler: (next: () => void) => void) => void;

/** Before what closes a modal. */
const first = 101;

/**
 * For a modal with steps; call it while that is created. The phone's back key runs this, and closes the modal only when
 * there was no way back inside it.
 */
export function onModalBack(back: () => boolean): void {
  const listen = (event: Event) => {
    const { register } = (event as CustomEvent<{ register: Register }>).detail;
    register(first, next => {
      if (!back()) next();
    });
  };
  document.addEventListener('ionBackButton', listen);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('ionBackButton', listen));
}

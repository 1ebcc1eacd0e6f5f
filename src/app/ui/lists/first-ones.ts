import { afterNextRender, computed, ElementRef, inject, Injector, type Signal, signal } from '@angular/core';

/** Names that stand side by side: the first ones, and behind them a button that counts the rest and shows some more. */
export function firstOnes<T>(all: Signal<T[]>, helping = 20) {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const injector = inject(Injector);
  const limit = signal(helping);
  const shown = computed(() => all().slice(0, limit()));
  return {
    shown,
    rest: computed(() => all().length - shown().length),
    more() {
      const place = limit();
      limit.update(count => count + helping);
      // The button gives its place to the first new one, and may be gone.
      afterNextRender(() => (element.children[place] as HTMLElement | undefined)?.focus(), { injector });
    },
  };
}

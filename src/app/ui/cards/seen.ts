import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

const waiting = new WeakMap<Element, () => void>();

/** One observer for all cards: a long feed has many. */
const observer =
  typeof IntersectionObserver === 'undefined'
    ? undefined
    : new IntersectionObserver(entries => {
        for (const { isIntersecting, target } of entries) {
          if (!isIntersecting) continue;
          observer!.unobserve(target);
          waiting.get(target)?.();
        }
      });

/** Tells once when any part of the element has come on the screen. */
@Directive({ selector: '[seen]' })
export class Seen {
  readonly seen = output();

  constructor() {
    const element: Element = inject(ElementRef).nativeElement;
    waiting.set(element, () => this.seen.emit());
    observer?.observe(element);
    inject(DestroyRef).onDestroy(() => observer?.unobserve(element));
  }
}

import { Directive, effect, ElementRef, inject, input, output } from '@angular/core';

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

/** Tells when any part of the element is on the screen, once for each thing that it shows. */
@Directive({ selector: '[seen]' })
export class Seen {
  readonly shows = input.required<unknown>();
  readonly seen = output();

  constructor() {
    const element: Element = inject(ElementRef).nativeElement;
    waiting.set(element, () => this.seen.emit());
    effect(onCleanup => {
      this.shows();
      observer?.observe(element);
      onCleanup(() => observer?.unobserve(element));
    });
  }
}

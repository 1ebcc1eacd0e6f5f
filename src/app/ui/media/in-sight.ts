import { DestroyRef, ElementRef, inject, type Signal, signal } from '@angular/core';

/** So long an element has to keep its place, in ms. */
const rest = 200;

/** True from when the component's element has come to rest on the screen until it leaves it. Call it while that is created. */
export function restsInSight(): Signal<boolean> {
  const element: Element = inject(ElementRef).nativeElement;
  const rests = signal(false);
  let timer: ReturnType<typeof setTimeout> | undefined;

  function watch(before?: number) {
    const { top } = element.getBoundingClientRect();
    if (top === before) rests.set(true);
    else timer = setTimeout(watch, rest, top);
  }

  const observer = new IntersectionObserver(entries => {
    clearTimeout(timer);
    if (entries.at(-1)!.isIntersecting) watch();
    else rests.set(false);
  });
  observer.observe(element);
  inject(DestroyRef).onDestroy(() => {
    clearTimeout(timer);
    observer.disconnect();
  });
  return rests.asReadonly();
}

import { computed, DestroyRef, inject, signal } from '@angular/core';

/** "4m 07s" */
function minutesAndSeconds(ms: number): string {
  const seconds = Math.max(0, Math.ceil(ms / 1000));
  return `${Math.floor(seconds / 60)}m ${String(seconds % 60).padStart(2, '0')}s`;
}

/** How much is left of a time. It goes by the clock, so it also runs while the phone holds the app still. */
export function countdown(duration: number) {
  const end = signal(Date.now() + duration);
  const now = signal(Date.now());
  const timer = setInterval(() => now.set(Date.now()), 1000);
  inject(DestroyRef).onDestroy(() => clearInterval(timer));
  return {
    text: computed(() => minutesAndSeconds(end() - now())),
    isOver: computed(() => now() >= end()),
    restart() {
      now.set(Date.now());
      end.set(Date.now() + duration);
    },
  };
}

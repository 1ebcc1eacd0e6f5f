import { DestroyRef, inject, type Signal, signal } from '@angular/core';
import { Capacitor } from '@capacitor/core';

const tabletScreen =
  '(min-width: 768px) and (max-width: 1024px) and (orientation: portrait), (min-width: 1024px) and (orientation: landscape)';

export const isIPad = () =>
  /iPad/.test(navigator.userAgent) || (/Mac/.test(navigator.userAgent) && navigator.maxTouchPoints > 1);

/** A browser counts as a phone as long as its window is not a tablet's. */
export function getPlatform(): 'ipad' | 'mobile' | undefined {
  if (isIPad()) return 'ipad';
  return Capacitor.isNativePlatform() || !matchMedia(tabletScreen).matches ? 'mobile' : undefined;
}

/** For a page, while it is created. Follows the window when that is turned or resized. */
export function hasTabletScreen(): Signal<boolean> {
  const screen = matchMedia(tabletScreen);
  const matches = signal(screen.matches);
  screen.onchange = () => matches.set(screen.matches);
  inject(DestroyRef).onDestroy(() => (screen.onchange = null));
  return matches.asReadonly();
}

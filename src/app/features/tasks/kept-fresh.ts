import { ElementRef, inject } from '@angular/core';
import { tellFailures } from '@core/messages/tell-failures';
import { latest, type Latest } from '@core/lists/latest';

/** Read again whenever the page comes to the front. */
function onEntering<T>(shown: Latest<T>): Latest<T> {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  page.addEventListener('ionViewWillEnter', () => shown.state() !== 'loading' && void shown.reload());
  return shown;
}

/** What a page is about, kept fresh. */
export const keptFresh = <K, T>(key: () => K, load: (key: K) => Promise<T>) => onEntering(latest(key, load));

/** What a page can do without, and has no place to say that it did not come. */
export function aside<K, T>(key: () => K, load: (key: K) => Promise<T>): Latest<T> {
  const shown = latest(key, load);
  tellFailures(shown.failure);
  return shown;
}

/** The same, kept fresh. */
export const asideKeptFresh = <K, T>(key: () => K, load: (key: K) => Promise<T>) => onEntering(aside(key, load));

/** The key of what depends on nothing. */
export const always = () => true;

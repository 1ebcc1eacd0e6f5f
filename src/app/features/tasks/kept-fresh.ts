import { ElementRef, inject } from '@angular/core';
import { tellFailures } from '@core/feedback/tell-failures';
import { latest, type Latest } from '@core/lists/latest';

/** For a page: read again whenever it comes to the front. When that fails, what is shown stays and the user is told. */
export function keptFresh<K, T>(key: () => K, load: (key: K) => Promise<T>): Latest<T> {
  const shown = latest(key, load);
  const page: HTMLElement = inject(ElementRef).nativeElement;
  page.addEventListener('ionViewWillEnter', () => shown.state() !== 'loading' && void shown.reload());
  tellFailures(() => shown.state() !== 'failed' && shown.failure());
  return shown;
}

/** What a page can do without, and has no place to say that it did not come. */
export function aside<K, T>(key: () => K, load: (key: K) => Promise<T>): Latest<T> {
  const shown = latest(key, load);
  tellFailures(shown.failure);
  return shown;
}

/** The key of what depends on nothing. */
export const always = () => true;

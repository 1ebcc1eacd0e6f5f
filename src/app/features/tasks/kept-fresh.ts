import { effect, ElementRef, inject, untracked } from '@angular/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { latest, type Latest } from '@core/lists/latest';

function tell(failure: () => unknown) {
  const reusableUtils = inject(ReusableUtils);
  effect(() => {
    const reason = failure();
    if (reason) untracked(() => reusableUtils.showHttpError(reason));
  });
}

/** For a page: read again whenever it comes to the front. When that fails, what is shown stays and the user is told. */
export function keptFresh<K, T>(key: () => K, load: (key: K) => Promise<T>): Latest<T> {
  const shown = latest(key, load);
  const page: HTMLElement = inject(ElementRef).nativeElement;
  page.addEventListener('ionViewWillEnter', () => shown.state() !== 'loading' && void shown.reload());
  tell(() => shown.state() !== 'failed' && shown.failure());
  return shown;
}

/** What a page can do without, and has no place to say that it did not come. */
export function aside<K, T>(key: () => K, load: (key: K) => Promise<T>): Latest<T> {
  const shown = latest(key, load);
  tell(shown.failure);
  return shown;
}

/** The key of what depends on nothing. */
export const always = () => true;

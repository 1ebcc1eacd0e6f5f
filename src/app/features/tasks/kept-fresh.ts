import { effect, ElementRef, inject, untracked } from '@angular/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { latest, type Latest } from '@core/lists/latest';

/** For a page: read again whenever it comes to the front. When that fails, what is shown stays and the user is told. */
export function keptFresh<K, T>(key: () => K, load: (key: K) => Promise<T>): Latest<T> {
  const shown = latest(key, load);
  const reusableUtils = inject(ReusableUtils);
  const page: HTMLElement = inject(ElementRef).nativeElement;
  page.addEventListener('ionViewWillEnter', () => shown.state() !== 'loading' && void shown.reload());
  effect(() => {
    const failure = shown.failure();
    if (failure && shown.state() !== 'failed') untracked(() => reusableUtils.showHttpError(failure));
  });
  return shown;
}

/** The key of what depends on nothing. */
export const always = () => true;

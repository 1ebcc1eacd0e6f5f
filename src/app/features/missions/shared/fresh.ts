import { effect, inject, type Signal, untracked } from '@angular/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { type Page, type PagedList, pagedList, type PagedListOptions } from '@core/lists/paged-list';

/** A list that is read at once, and again whenever `again` changes. When it does not come, the user hears why. */
export function freshList<T>(
  load: (page: number) => Promise<Page<T>>,
  again: Signal<unknown>,
  options: PagedListOptions<T>,
): PagedList<T> {
  const reusableUtils = inject(ReusableUtils);
  const list = pagedList(load, { first: 1, ...options });
  effect(() => {
    again();
    untracked(() => void list.reload());
  });
  effect(() => {
    const failure = list.failure();
    if (failure) untracked(() => reusableUtils.showHttpError(failure));
  });
  return list;
}

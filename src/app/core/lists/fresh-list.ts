import { effect, type Signal, untracked } from '@angular/core';
import type { Observable } from 'rxjs';
import { tellFailures } from '../messages/tell-failures';
import type { Page } from './page';
import { type PagedList, pagedList, type PagedListOptions } from './paged-list';

/** A list that is read at once, and again whenever `again` changes. When it does not come, the user hears why. */
export function freshList<T>(
  load: (page: number) => Promise<Page<T>> | Observable<Page<T>>,
  again: Signal<unknown>,
  options: PagedListOptions<T>,
): PagedList<T> {
  const list = pagedList(load, { first: 1, ...options });
  effect(() => {
    again();
    untracked(() => void list.reload());
  });
  tellFailures(list.failure);
  return list;
}

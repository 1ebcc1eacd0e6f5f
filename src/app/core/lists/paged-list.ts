import { DestroyRef, inject, type Signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { Page } from './page';
import { type ListState, type PagedListOptions, Paging } from './paging';
import { refreshing } from './refreshing';

export type { ListState, PagedListOptions };

export interface PagedList<T> {
  items: Signal<T[]>;
  state: Signal<ListState>;
  /** Is there another page? */
  more: Signal<boolean>;
  /** The last page did not come, not even as it was stored; `next` asks for it again. */
  stalled: Signal<boolean>;
  /** Why the server's answer to the last read did not come. */
  failure: Signal<unknown>;
  search(text: string): void;
  /** The search that `items` belong to: until there is an answer, the one before. */
  shownSearch: Signal<string>;
  /** Loads the next page. Resolves when it is there, or is not to be had. */
  next(): Promise<void>;
  /** Starts again at the first page; what is shown stays until that has come. */
  reload(): Promise<void>;
  /**
   * Pull to refresh: reads the beginning again, so many pages of it at the most, and puts it in place at once: whoever has
   * scrolled down stays where they are. Rejects when the server does not answer; what is shown stays then.
   */
  refresh(most?: number): Promise<void>;
  /** Changes or, with nothing given back, removes rows that are shown. */
  change(row: (item: T) => T | undefined): void;
}

const searchPause = 400;

/**
 * Pagination: a list that comes in pages. The loader may give a page twice, as it was stored and as it is: the second takes
 * the place of the first. No race: answers to an older search are dropped.
 */
export function pagedList<T>(
  load: (page: number, search: string) => Promise<Page<T>> | Observable<Page<T>>,
  options: PagedListOptions<T> = {},
): PagedList<T> {
  const paging = new Paging(load, options);
  const refreshStart = options.id && !options.olderInFront && refreshing(paging, options.id);
  let pause: ReturnType<typeof setTimeout> | undefined;
  let lastStart = 0;
  /** Runs ahead of the search of the list while somebody types. */
  let typed = '';

  function restart(): Promise<void> {
    lastStart = Date.now();
    paging.search = typed;
    return paging.restart();
  }

  inject(DestroyRef, { optional: true })?.onDestroy(() => {
    clearTimeout(pause);
    paging.stop();
  });

  return {
    items: paging.items,
    state: paging.state.asReadonly(),
    more: paging.more.asReadonly(),
    stalled: paging.stalled.asReadonly(),
    failure: paging.failure.asReadonly(),
    shownSearch: paging.shownSearch.asReadonly(),
    search(wanted) {
      if (wanted === typed) return;
      typed = wanted;
      clearTimeout(pause);
      // Debounce: the first and the last text of a burst are searched for.
      const wait = lastStart + searchPause - Date.now();
      if (wait > 0) pause = setTimeout(restart, wait);
      else void restart();
    },
    next: () => paging.next(),
    reload: restart,
    async refresh(most = Infinity) {
      if (refreshStart && !paging.isLoading() && paging.items().length) return refreshStart(most);
      await (paging.isLoading() ? paging.loaded() : restart());
      if (paging.failure()) throw paging.failure();
    },
    change: row => paging.change(row),
  };
}

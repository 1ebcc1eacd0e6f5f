import { computed, DestroyRef, inject, type Signal, signal } from '@angular/core';
import { from, type Observable, type Subscription } from 'rxjs';
import { Dropped } from '../server/failure';

export interface Page<T> {
  items: T[];
  more: boolean;
  total?: number;
}

export type ListState = 'loading' | 'ready' | 'empty' | 'failed';

export interface PagedList<T> {
  items: Signal<T[]>;
  state: Signal<ListState>;
  total: Signal<number>;
  /** Is there another page? */
  more: Signal<boolean>;
  /** The last page did not come; `next` asks for it again. */
  stalled: Signal<boolean>;
  search(text: string): void;
  /** Loads the next page. Resolves when it is there, or is not to be had. */
  next(): Promise<void>;
  /** Starts again at the first page; what is shown stays until that has come. */
  reload(): Promise<void>;
  /** Changes or, with nothing given back, removes rows that are shown. */
  change(row: (item: T) => T | undefined): void;
}

export interface PagedListOptions<T> {
  /** Number of the first page. */
  first?: 0 | 1;
  /** Rows of one id are shown once, also when the server moves them to another page meanwhile. */
  id?: (row: T) => unknown;
  /** Later pages hold what is older, and come before what is shown. */
  olderInFront?: boolean;
}

const searchPause = 400;

/** The fields by which one answer or another tells whether there is more. */
interface AnyPage<T> {
  content?: T[];
  tasks?: T[];
  hasNextPage?: boolean;
  last?: boolean;
  totalPages?: number;
  totalElements?: number;
  totalCount?: number;
}

/** Reads a page whichever way the server tells its end. */
export function toPage<T>(answer: AnyPage<T> | undefined, page: number, first: 0 | 1 = 0): Page<T> {
  const items = answer?.content ?? answer?.tasks ?? [];
  const total = answer?.totalElements ?? answer?.totalCount;
  const read = page + 1 - first;
  const more =
    answer?.hasNextPage ??
    (answer?.last === undefined ? undefined : !answer.last) ??
    (answer?.totalPages === undefined ? undefined : read < answer.totalPages) ??
    false;
  return { items, more, total };
}

/**
 * A list that comes in pages. The loader may give a page twice, as it was stored and as it is: the second takes the
 * place of the first. Answers to an older search are dropped.
 */
export function pagedList<T>(
  load: (page: number, search: string) => Promise<Page<T>> | Observable<Page<T>>,
  { first = 0, id, olderInFront = false }: PagedListOptions<T> = {},
): PagedList<T> {
  const pages = signal<T[][]>([]);
  const state = signal<ListState>('loading');
  const total = signal(0);
  const more = signal(true);
  const stalled = signal(false);
  let text = '';
  let running: { subscription: Subscription; done: Promise<void> } | undefined;
  let pause: ReturnType<typeof setTimeout> | undefined;
  let lastSearch = 0;

  const items = computed(() => {
    const all = (olderInFront ? [...pages()].reverse() : pages()).flat();
    if (!id) return all;
    const seen = new Set<unknown>();
    return all.filter(row => !seen.has(id(row)) && seen.add(id(row)));
  });

  /** Loads the page at this place of the list; what was there before stays until it has come. */
  function loadAt(index: number): Promise<void> {
    running?.subscription.unsubscribe();
    stalled.set(false);
    if (!items().length) state.set('loading');
    let finish!: () => void;
    const done = new Promise<void>(resolve => (finish = resolve));
    const subscription = from(load(first + index, text)).subscribe({
      next: page => {
        pages.update(before => [...before.slice(0, index), page.items]);
        more.set(page.more);
        total.set(page.total ?? items().length);
        state.set(items().length ? 'ready' : 'empty');
      },
      error: failure => {
        running = undefined;
        if (!(failure instanceof Dropped)) {
          stalled.set(true);
          if (!items().length) state.set('failed');
        }
        finish();
      },
      complete: () => {
        running = undefined;
        if (state() === 'loading') state.set(items().length ? 'ready' : 'empty');
        finish();
      },
    });
    subscription.add(finish);
    running = subscription.closed ? undefined : { subscription, done };
    return done;
  }

  const restart = () => {
    lastSearch = Date.now();
    return loadAt(0);
  };

  inject(DestroyRef, { optional: true })?.onDestroy(() => {
    clearTimeout(pause);
    running?.subscription.unsubscribe();
  });

  return {
    items,
    state: state.asReadonly(),
    total: total.asReadonly(),
    more: more.asReadonly(),
    stalled: stalled.asReadonly(),
    search(wanted) {
      if (wanted === text) return;
      text = wanted;
      clearTimeout(pause);
      // The first and the last text of a burst are searched for.
      const wait = lastSearch + searchPause - Date.now();
      if (wait > 0) pause = setTimeout(restart, wait);
      else void restart();
    },
    next: () => running?.done ?? (more() ? loadAt(pages().length) : Promise.resolve()),
    reload: restart,
    change: row => pages.update(all => all.map(page => page.map(row).filter(item => item !== undefined) as T[])),
  };
}

import { computed, DestroyRef, inject, type Signal, signal } from '@angular/core';
import { defer, lastValueFrom, type Observable, type Subscription } from 'rxjs';
import { Dropped } from '../server/failure';
import { readTheSame } from '../values/likeness';
import { uniqueBy } from '../values/lists';
import type { Page } from './page';

export type ListState = 'loading' | 'ready' | 'empty' | 'failed';

export interface PagedList<T> {
  items: Signal<T[]>;
  state: Signal<ListState>;
  total: Signal<number>;
  /** Is there another page? */
  more: Signal<boolean>;
  /** The last page did not come, not even as it was stored; `next` asks for it again. */
  stalled: Signal<boolean>;
  /** Why the server's answer to the last read did not come. */
  failure: Signal<unknown>;
  search(text: string): void;
  /** Loads the next page. Resolves when it is there, or is not to be had. */
  next(): Promise<void>;
  /** Starts again at the first page; what is shown stays until that has come. */
  reload(): Promise<void>;
  /**
   * Reads the beginning again, so many pages of it at the most, and puts it in place at once: whoever has scrolled down
   * stays where they are. Rejects when the server does not answer; what is shown stays then.
   */
  refresh(most?: number): Promise<void>;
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
  /** Rows leave the server's list by being read, so what follows may have moved up as far as the first page. */
  shrinks?: () => boolean;
}

const searchPause = 400;

/**
 * A list that comes in pages. The loader may give a page twice, as it was stored and as it is: the second takes the
 * place of the first. Answers to an older search are dropped.
 */
export function pagedList<T>(
  load: (page: number, search: string) => Promise<Page<T>> | Observable<Page<T>>,
  { first = 0, id, olderInFront = false, shrinks = () => false }: PagedListOptions<T> = {},
): PagedList<T> {
  const pages = signal<T[][]>([]);
  const state = signal<ListState>('loading');
  const total = signal(0);
  const more = signal(true);
  const stalled = signal(false);
  const failure = signal<unknown>(undefined);
  /** The page to ask the server for next, counted from 0. */
  let following = 0;
  /** Rows have gone, so it may begin with some that were on the page before. */
  let movedUp = false;
  /** Goes up when the list starts again: what was under way is of no use then. */
  let round = 0;
  let text = '';
  /** The last refresh to begin. An earlier one that reads no further gives way to it. */
  let newest = { most: 0 };
  /** The search that the rows on screen belong to. */
  let shownText = '';
  let running: { subscription: Subscription; done: Promise<void> } | undefined;
  let pause: ReturnType<typeof setTimeout> | undefined;
  let lastSearch = 0;

  const items = computed(() => {
    const all = (olderInFront ? [...pages()].reverse() : pages()).flat();
    return id ? uniqueBy(all, id) : all;
  });

  const read = (page: number) => defer(() => load(first + page, text));

  /** Rows about which nothing has changed stay the objects that they are, and so are not drawn again. */
  function asShown(rows: T[]): T[] {
    if (!id) return rows;
    const shown = new Map(items().map(row => [id(row), row]));
    return rows.map(row => {
      const old = shown.get(id(row));
      return old && readTheSame(old, row) ? old : row;
    });
  }

  /** Loads a page and puts it at this place of the list, instead of what was there and behind it. */
  function loadAt(place: number, page: number): Promise<void> {
    running?.subscription.unsubscribe();
    stalled.set(false);
    failure.set(undefined);
    if (!items().length) state.set('loading');
    let hasCome = false;
    let finish!: () => void;
    const done = new Promise<void>(resolve => (finish = resolve));
    const subscription = read(page).subscribe({
      next: answer => {
        hasCome = true;
        shownText = text;
        pages.update(before => [...before.slice(0, place), asShown(answer.items)]);
        following = page + 1;
        movedUp = false;
        more.set(answer.more);
        total.set(answer.total ?? items().length);
        state.set(items().length ? 'ready' : 'empty');
      },
      error: reason => {
        running = undefined;
        // Whoever walks on to the next page would walk for ever.
        if (reason instanceof Dropped) round++;
        else {
          failure.set(reason);
          if (shownText !== text) pages.set([]);
          stalled.set(!hasCome && place > 0);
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

  async function standstill(): Promise<void> {
    while (running) await running.done;
  }

  function restart(): Promise<void> {
    round++;
    lastSearch = Date.now();
    return loadAt(0, 0);
  }

  /** When others came in front, a page may bring only what is known. Then the one behind it is read too. */
  async function next(): Promise<void> {
    if (running) return running.done;
    const mine = round;
    for (let page = shrinks() ? 0 : Math.max(0, following - Number(movedUp)); more() && !running && mine === round; page++) {
      const before = items().length;
      await loadAt(pages().length, page);
      if (failure() || items().length > before) return;
    }
  }

  async function refresh(most = Infinity): Promise<void> {
    if (!id || olderInFront || running || !items().length) {
      await (running?.done ?? restart());
      if (failure()) throw failure();
      return;
    }
    const mine = round;
    const asked = { most };
    newest = asked;
    const isLate = () => mine !== round || (newest !== asked && newest.most >= most);
    const fresh: T[] = [];
    let page = 0;
    let isLast = false;
    for (; page < Math.min(most, following) && !isLast; page++) {
      const answer = await lastValueFrom(read(page), { defaultValue: undefined });
      if (!answer || isLate()) return;
      fresh.push(...answer.items);
      total.set(answer.total ?? total());
      isLast = !answer.more;
    }
    await standstill();
    if (isLate()) return;

    const ids = items().map(id);
    const lastKnown = fresh.findLast(row => ids.includes(id(row)));
    const rest = isLast || !lastKnown ? [] : items().slice(ids.indexOf(id(lastKnown)) + 1);
    stalled.set(false);
    pages.set([asShown(fresh), rest]);
    state.set(fresh.length ? 'ready' : 'empty');
    if (rest.length) return;
    following = page;
    more.set(!isLast);
  }

  inject(DestroyRef, { optional: true })?.onDestroy(() => {
    round++;
    clearTimeout(pause);
    running?.subscription.unsubscribe();
  });

  return {
    items,
    state: state.asReadonly(),
    total: total.asReadonly(),
    more: more.asReadonly(),
    stalled: stalled.asReadonly(),
    failure: failure.asReadonly(),
    search(wanted) {
      if (wanted === text) return;
      text = wanted;
      clearTimeout(pause);
      // The first and the last text of a burst are searched for.
      const wait = lastSearch + searchPause - Date.now();
      if (wait > 0) pause = setTimeout(restart, wait);
      else void restart();
    },
    next,
    reload: restart,
    refresh,
    change(row) {
      const before = items().length;
      pages.update(all => all.map(page => page.map(row).filter(item => item !== undefined) as T[]));
      movedUp ||= items().length < before;
      if (!items().length) state.set('empty');
    },
  };
}

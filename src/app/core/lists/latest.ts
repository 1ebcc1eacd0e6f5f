import { computed, DestroyRef, effect, inject, Injector, linkedSignal, type Signal, untracked } from '@angular/core';
import { defer, type Observable, type Subscription, takeLast } from 'rxjs';
import { ReusableUtils } from '../messages/reusable-utils';
import { Dropped, isWithdrawn, unlessWords } from '../server/failure';
import { Network } from '../server/network';
import type { ListState } from './paged-list';

export interface Latest<T, Shown = T | undefined> {
  value: Signal<Shown>;
  state: Signal<ListState>;
  /** Why the server's answer to the last read did not come. */
  failure: Signal<unknown>;
  /** Reads again; what is shown stays meanwhile. Resolves when the answer is there, or is not to be had. */
  reload(): Promise<void>;
  /** After a write: shows at once what is stored now, and reads again. */
  reloadAfter(change: (shown: T) => T): Promise<void>;
}

interface LatestOptions<K, T> {
  /** For a search: the last hits stay until others have come, so that the list does not flicker. */
  keeps?: boolean;
  /** What is in hand before the first answer. */
  inHand?: (key: K) => T;
  /** Has no place on the page to say that it did not come, so the user is told. */
  isAside?: boolean;
}

interface Shown<T> {
  state: ListState;
  value?: T;
  failure?: unknown;
}

/** Some operations answer with an empty text where there is nothing. */
const isBare = (answer: unknown) => answer === undefined || answer === null || answer === '';
const isNothing = (answer: unknown) => isBare(answer) || (Array.isArray(answer) && !answer.length);

/**
 * What belongs to the present key. When that changes, the value and any answer to the one before are dropped. A change
 * of `again` only reloads: when no answer comes then, what is shown stays, and whoever is online is told. Only what the
 * server says is gone, or not for this user any more, goes from the screen.
 */
export function latest<K, T>(
  key: () => K,
  load: (key: K) => Promise<T | null | undefined> | Observable<T | null | undefined>,
  again?: Signal<unknown>,
  { keeps = false, inHand, isAside = false }: LatestOptions<K, T> = {},
): Latest<T> {
  const injector = inject(Injector);
  const present = computed(key);
  const shown = linkedSignal<K, Shown<T>>({
    source: present,
    computation: (asked, before) =>
      inHand ? { state: 'ready', value: inHand(asked) } : { state: 'loading', value: keeps ? before?.value.value : undefined },
  });
  const waiting: (() => void)[] = [];
  let running: Subscription | undefined;

  function read() {
    const asked = present();
    const change = (next: (before: Shown<T>) => Shown<T>) => Object.is(asked, untracked(present)) && shown.update(next);
    const end = (state: ListState, failure?: unknown) => {
      change(before => ({ ...before, failure, state: before.state === 'loading' ? state : before.state }));
      waiting.splice(0).forEach(resolve => resolve());
    };
    const isShown = untracked(shown).state === 'ready';
    running?.unsubscribe();
    change(({ value, state }) => ({ value, state: state === 'ready' ? state : 'loading' }));
    const answers = defer(() => load(asked));
    // A stored copy is older than what is shown.
    running = (isShown ? answers.pipe(takeLast(1)) : answers).subscribe({
      next: answer =>
        change(() => ({ value: isBare(answer) ? undefined : answer, state: isNothing(answer) ? 'empty' : 'ready' })),
      error: failure => {
        if (failure instanceof Dropped) return end('loading');
        if (isWithdrawn(failure) && !inHand) change(() => ({ state: 'loading' }));
        end('failed', failure);
        if ((isShown || isAside) && injector.get(Network).isOnline()) injector.get(ReusableUtils).showHttpError(failure);
      },
      complete: () => end('empty'),
    });
  }

  effect(() => {
    present();
    again?.();
    untracked(read);
  });
  inject(DestroyRef).onDestroy(() => {
    running?.unsubscribe();
    waiting.splice(0).forEach(resolve => resolve());
  });

  const reload = () =>
    new Promise<void>(resolve => {
      waiting.push(resolve);
      untracked(read);
    });

  return {
    value: computed(() => shown().value),
    state: computed(() => shown().state),
    failure: computed(() => shown().failure),
    reload,
    reloadAfter(change) {
      shown.update(before => (before.value === undefined ? before : { ...before, value: change(before.value) }));
      return reload();
    },
  };
}

/** The key of what depends on nothing. */
export const always = () => true;

/**
 * A record that a page was given, from a list for instance: read on arrival, and shown as it is until the answer comes.
 * Where none is given, because the page makes a new one, none is read.
 */
export const freshRecord = <T>(
  given: () => T,
  load: (given: NonNullable<T>) => Promise<T | null | undefined>,
  again?: Signal<unknown>,
) =>
  latest(given, async record => (record ? (unlessWords(await load(record)) as T) : record), again, {
    inHand: record => record,
  }) as Latest<T, T>;

/** What a page can do without, and has no place to say that it did not come: the user is told instead. */
export const aside = <K, T>(key: () => K, load: (key: K) => Promise<T> | Observable<T>, again?: Signal<unknown>) =>
  latest(key, load, again, { isAside: true });

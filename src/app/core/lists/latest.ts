import { computed, DestroyRef, effect, inject, Injector, linkedSignal, type Signal, untracked } from '@angular/core';
import { defer, type Observable, type Subscription } from 'rxjs';
import { ReusableUtils } from '../messages/reusable-utils';
import { Dropped } from '../server/failure';
import { Network } from '../server/network';
import type { ListState } from './paged-list';

export interface Latest<T> {
  value: Signal<T | undefined>;
  state: Signal<ListState>;
  /** Why the server's answer to the last read did not come. */
  failure: Signal<unknown>;
  /** Reads again; what is shown stays meanwhile. Resolves when the answer is there, or is not to be had. */
  reload(): Promise<void>;
}

interface LatestOptions {
  /** For a search: the last hits stay until others have come, so that the list does not flicker. */
  keeps?: boolean;
}

interface Shown<T> {
  state: ListState;
  value?: T;
  failure?: unknown;
}

/** An answer without a body comes as an empty text. */
const isBare = (answer: unknown) => answer === undefined || answer === null || answer === '';
const isNothing = (answer: unknown) => isBare(answer) || (Array.isArray(answer) && !answer.length);

/**
 * What belongs to the present key. When that changes, the value and any answer to the one before are dropped. A change
 * of `again` only reloads: when no answer comes then, what is shown stays, and whoever is online is told.
 */
export function latest<K, T>(
  key: () => K,
  load: (key: K) => Promise<T> | Observable<T>,
  again?: Signal<unknown>,
  { keeps = false }: LatestOptions = {},
): Latest<T> {
  const injector = inject(Injector);
  const present = computed(key);
  const shown = linkedSignal<K, Shown<T>>({
    source: present,
    computation: (_, before) => ({ state: 'loading', value: keeps ? before?.value.value : undefined }),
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
    running = defer(() => load(asked)).subscribe({
      next: answer =>
        change(() => ({ value: isBare(answer) ? undefined : answer, state: isNothing(answer) ? 'empty' : 'ready' })),
      error: failure => {
        if (failure instanceof Dropped) return end('loading');
        end('failed', failure);
        if (isShown && injector.get(Network).isOnline()) injector.get(ReusableUtils).showHttpError(failure);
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

  return {
    value: computed(() => shown().value),
    state: computed(() => shown().state),
    failure: computed(() => shown().failure),
    reload: () =>
      new Promise(resolve => {
        waiting.push(resolve);
        untracked(read);
      }),
  };
}

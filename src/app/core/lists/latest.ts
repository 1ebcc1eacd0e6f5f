import { effect, type Signal, signal, untracked } from '@angular/core';
import { from, type Observable } from 'rxjs';
import { Dropped } from '../server/failure';
import type { ListState } from './paged-list';

export interface Latest<T> {
  value: Signal<T | undefined>;
  state: Signal<ListState>;
  reload(): void;
}

/** What belongs to the present key. When that changes, the answer to the one before is dropped. */
export function latest<K, T>(key: () => K, load: (key: K) => Promise<T> | Observable<T>): Latest<T> {
  const value = signal<T | undefined>(undefined);
  const state = signal<ListState>('loading');
  const round = signal(0);

  effect(onCleanup => {
    round();
    const present = key();
    untracked(() => {
      state.set('loading');
      const subscription = from(load(present)).subscribe({
        next: answer => {
          value.set(answer);
          state.set(Array.isArray(answer) && !answer.length ? 'empty' : 'ready');
        },
        error: failure => {
          if (!(failure instanceof Dropped) && state() === 'loading') state.set('failed');
        },
        complete: () => {
          if (state() === 'loading') state.set('empty');
        },
      });
      onCleanup(() => subscription.unsubscribe());
    });
  });

  return { value: value.asReadonly(), state: state.asReadonly(), reload: () => round.update(n => n + 1) };
}

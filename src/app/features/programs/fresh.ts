import { afterNextRender, computed, effect, inject, linkedSignal, type Signal, untracked } from '@angular/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { type Page, pagedList } from '@core/lists/paged-list';
import { onReturn } from '@core/navigation/on-return';
import { unlessEmpty } from '@core/server/failure';

/** The record that a page was given, read again after a change and whenever the user comes back to the page. */
export function fresh<R extends { id: number }>(given: () => R, load: (id: number) => Promise<R>) {
  const reusableUtils = inject(ReusableUtils);
  const record = linkedSignal(given);
  let lastRead = 0;

  async function reload() {
    const mine = ++lastRead;
    try {
      const answer = unlessEmpty(await load(record().id));
      if (mine === lastRead) record.set(answer);
    } catch (failure) {
      reusableUtils.showHttpError(failure);
    }
  }

  onReturn(reload);
  return Object.assign(computed(record), { reload });
}

/** A list that fails keeps what it shows, so the reason is told beside it. */
export function tellFailures({ failure }: { failure: Signal<unknown> }) {
  const reusableUtils = inject(ReusableUtils);
  effect(() => failure() && untracked(() => reusableUtils.showHttpError(failure())));
}

/** A list of a page: read when the page arrives, and from its beginning whenever the user comes back to it. */
export function freshList<R extends { id: number }>(load: (page: number) => Promise<Page<R>>) {
  const list = pagedList(load, { first: 1, id: row => row.id });
  tellFailures(list);
  afterNextRender(list.reload);
  onReturn(list.reload);
  return list;
}

import { computed, inject, linkedSignal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { freshList } from '@core/lists/fresh-list';
import type { Page } from '@core/lists/page';
import { onReturn, returns } from '@core/navigation/on-return';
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

/** A list of a page: read when the page arrives, and from its beginning whenever the user comes back to it. */
export const listOfPage = <R extends { id: number }>(load: (page: number) => Promise<Page<R>>) =>
  freshList(load, returns(), { id: row => row.id });

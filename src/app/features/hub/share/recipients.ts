import { computed, inject, type Signal, signal } from '@angular/core';
import { catchError, combineLatest, defaultIfEmpty, map, of, take, tap } from 'rxjs';
import type { Page } from '@core/lists/paged-list';
import type { Person } from '@core/records/people';
import type { Failure } from '@core/server/failure';
import { Session } from '@core/server/session';
import { MyPeople } from '@ui/people/my-people';
import type { PeopleSource } from '@ui/people/selection.rules';
import { ShareProvider } from './share.provider';

const asPage = (items: Person[]): Page<Person> => ({ items, more: false });

/** With whom something can be shared: everybody, the user's team and groups, as far as there are any. */
export function recipients(): Signal<PeopleSource[]> {
  const shareProvider = inject(ShareProvider);
  const session = inject(Session);
  const { myTeam, group } = inject(MyPeople);
  const seeAllCheck = signal(true);
  let wasShown = false;

  // Those with whom the user shares most come first. They are asked for once: rows that move would be tapped by mistake.
  const recent = shareProvider.getRecentEmployee(0).pipe(
    take(1),
    map(({ data }) => data),
    defaultIfEmpty([]),
    catchError(() => of([])),
  );
  const seeAll: PeopleSource = {
    key: 'seeAll',
    label: 'seeAll',
    load: search => {
      const all = shareProvider.getAllEmployees(search).pipe(map(({ data }) => data));
      const found = search ? all.pipe(map(asPage)) : combineLatest([recent, all], (first, rest) => asPage([...first, ...rest]));
      return found.pipe(
        tap({
          next: () => (wasShown = true),
          // Not every company lets its people see everybody.
          error: (failure: Failure) => seeAllCheck.set(wasShown || !failure.status),
        }),
      );
    },
    selectAll: 'flag',
    allLabel: 'wholeCompany',
  };

  return computed(() => [
    ...(seeAllCheck() ? [seeAll] : []),
    ...(session.can('MY_TEAM') ? [{ ...myTeam, within: 'seeAll' }] : []),
    group,
  ]);
}

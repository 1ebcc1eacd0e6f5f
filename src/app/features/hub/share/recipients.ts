import { computed, inject, type Signal, signal } from '@angular/core';
import { map, tap } from 'rxjs';
import { onlyPage } from '@core/lists/page';
import type { Failure } from '@core/server/failure';
import { Session } from '@core/server/session';
import { MyPeople } from '@ui/people/my-people';
import type { PeopleSource } from '@ui/people/selection.rules';
import { ShareProvider } from './share.provider';

/** With whom something can be shared: everybody, the user's team and groups, as far as there are any. */
export function recipients(): Signal<PeopleSource[]> {
  const shareProvider = inject(ShareProvider);
  const session = inject(Session);
  const { myTeam, group } = inject(MyPeople);
  const seeAllCheck = signal(true);
  let wasShown = false;

  const seeAll: PeopleSource = {
    key: 'seeAll',
    label: 'seeAll',
    load: search =>
      shareProvider.getAllEmployees(search).pipe(
        map(({ data }) => onlyPage(data)),
        tap({
          next: () => (wasShown = true),
          // Not every company lets its people see everybody.
          error: (failure: Failure) => seeAllCheck.set(wasShown || !failure.status),
        }),
      ),
    selectAll: 'flag',
    allLabel: 'wholeCompany',
  };

  return computed(() => [
    ...(seeAllCheck() ? [seeAll] : []),
    ...(session.can('MY_TEAM') ? [{ ...myTeam, within: 'seeAll' }] : []),
    group,
  ]);
}

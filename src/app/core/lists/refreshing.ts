import { lastValueFrom } from 'rxjs';
import { sideBySide } from './page';
import type { Paging } from './paging';

/** Pull to refresh, without a jump: reads the pages at the beginning again, and puts them in place at once when all have come. */
export function refreshing<T>(list: Paging<T>, id: (row: T) => unknown): (most: number) => Promise<void> {
  /** The last one to begin. An earlier one that reads no further gives way to it. */
  let newest = { most: 0 };

  return async most => {
    const { round } = list;
    const asked = { most };
    newest = asked;
    const isLate = () => round !== list.round || (newest !== asked && newest.most >= most);

    const fresh: T[] = [];
    let page = 0;
    let isLast = false;
    const read = (wanted: number) => lastValueFrom(list.read(wanted), { defaultValue: undefined });
    for await (const answer of sideBySide(read, Math.min(most, list.following))) {
      if (!answer || isLate()) return;
      page++;
      fresh.push(...answer.items);
      isLast = !answer.more;
      if (isLast) break;
    }
    while (list.isLoading()) await list.loaded();
    if (isLate()) return;

    const rest = isLast ? [] : behind(fresh, list.items(), id);
    list.renew(fresh, rest);
    if (rest.length) return;
    list.following = page;
    list.more.set(!isLast);
  };
}

/** What is shown behind the last of the fresh rows that is known. */
function behind<T>(fresh: T[], shown: T[], id: (row: T) => unknown): T[] {
  const ids = shown.map(id);
  const lastKnown = fresh.findLast(row => ids.includes(id(row)));
  return lastKnown ? shown.slice(ids.indexOf(id(lastKnown)) + 1) : [];
}

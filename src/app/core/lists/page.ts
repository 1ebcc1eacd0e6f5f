import { readTheSame } from '../values/likeness';

export interface Page<T> {
  items: T[];
  more: boolean;
  total?: number;
}

type Rows<T> = (T | null)[] | null;

/** The fields by which one answer or another tells whether there is more. */
interface AnyPage<T> {
  content?: Rows<T>;
  tasks?: Rows<T>;
  dataList?: Rows<T>;
  hasNextPage?: boolean | null;
  last?: boolean | null;
  totalPages?: Count;
  totalElements?: Count;
  totalCount?: Count;
}

/** As the server sends a page of a list whose rows it counts. */
export interface CountedPage<T> {
  content: T[];
  totalPages: number;
  totalElements: number;
}

/** Counts come as numbers and as texts. */
type Count = number | string | null | undefined;
const count = (told: Count) => (told === null || told === undefined ? undefined : Number(told));

/**
 * Reads a page whichever way the server tells its end. Where it only counts the rows, `size` saves asking for an empty page
 * behind a short last one, and a hole among them counts, though it is no row. A `content` whose end is not told has more
 * behind it until a page comes empty.
 */
export function toPage<T>(answer: AnyPage<T> | null | undefined, page: number, first: 0 | 1 = 0, size?: number): Page<T> {
  const { content, tasks, dataList, hasNextPage, last, totalPages, totalElements, totalCount } = answer ?? {};
  const rows = content ?? tasks ?? dataList ?? [];
  const items = rows.filter(row => row !== null && row !== undefined);
  const [pages, total] = [count(totalPages), count(totalElements ?? totalCount)];
  const read = page + 1 - first;
  if (typeof hasNextPage === 'boolean') return { items, total, more: hasNextPage && rows.length > 0 };
  if (typeof last === 'boolean') return { items, total, more: !last && rows.length > 0 };
  if (pages !== undefined) return { items, total, more: read < pages };
  if (content && total === undefined) return { items, more: rows.length >= (size ?? 1) };
  return {
    items,
    total,
    more: rows.length > 0 && read * (size ?? rows.length) < (total ?? 0),
  };
}

/** What comes all at once. */
export const onlyPage = <T>(content?: Rows<T>): Page<T> => toPage({ content, last: true }, 0);

/** So many pages are read side by side at the most. */
const abreast = 6;

/** Pages in their order, counted from 0, but read a few at a time: the first one alone, as it often is the only one. */
export async function* sideBySide<P>(load: (page: number) => Promise<P>, most = Infinity): AsyncGenerator<P> {
  for (let page = 0, count = 1; page < most; page += count, count = Math.min(2 * count, abreast)) {
    const pages = Array.from({ length: Math.min(count, most - page) }, (_, index) => load(page + index));
    for (const answer of await Promise.allSettled(pages)) {
      // Whoever has seen the last page asks no further, and hears of no failure behind it.
      if (answer.status === 'rejected') throw answer.reason;
      yield answer.value;
    }
  }
}

/** The rows of all pages. A server that knows no pages sends the same rows again. */
export async function everyPage<T>(load: (page: number) => Promise<Page<T>>): Promise<T[]> {
  const all: T[] = [];
  let before: T[] = [];
  for await (const { items, more } of sideBySide(load)) {
    if (!items.length || readTheSame(items, before)) break;
    all.push(...items);
    if (!more) break;
    before = items;
  }
  return all;
}

/** One page of a list. Here the first is number 0, however the path that asks for it counts. */
export function pageOf<T>(rows: T[], page: number, size = 10) {
  return {
    content: rows.slice(page * size, (page + 1) * size),
    first: page === 0,
    last: (page + 1) * size >= rows.length,
  };
}

/** One page of a list whose path counts the rows, and does not say which page is the last. */
export const countedPageOf = <T>(rows: T[], page: number, size = 10) => ({
  content: pageOf(rows, page, size).content,
  totalElements: rows.length,
  totalPages: Math.max(1, Math.ceil(rows.length / size)),
});

const simple = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').trim().toLowerCase();

/** Does a search for this part find the text? Capitals and accents do not count. */
export const mentions = (text: string, part = '') => simple(text).includes(simple(part));

export function takeOut<T>(list: T[], entry: T) {
  if (list.includes(entry)) list.splice(list.indexOf(entry), 1);
}

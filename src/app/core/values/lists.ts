/** A list as the server sent it: it may be none, and may have holes. */
export const listOf = <T>(list: T[] | null | undefined): T[] => (Array.isArray(list) ? list.filter(Boolean) : []);

/** Of those with the same key, the first. */
export function uniqueBy<T>(list: T[], keyOf: (item: T) => unknown): T[] {
  const seen = new Set<unknown>();
  return list.filter(item => !seen.has(keyOf(item)) && seen.add(keyOf(item)));
}

/** Without the item where the list has it, and else with it at the end. */
export const toggled = <T>(list: T[], item: T): T[] =>
  list.includes(item) ? list.filter(other => other !== item) : [...list, item];

/** Rows without an id are passed over. */
export const idsOf = (rows: { id?: number }[] | undefined): number[] => (rows ?? []).flatMap(({ id }) => id ?? []);

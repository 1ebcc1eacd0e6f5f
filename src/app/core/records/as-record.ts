/** Some openers of a page hand over a record, others its JSON text. */
export const asRecord = <T>(value: T | string | null | undefined): T | undefined =>
  (typeof value === 'string' ? (JSON.parse(value || 'null') as T | null) : value) ?? undefined;

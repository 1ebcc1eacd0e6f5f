import { plainText } from '@core/display/display.rules';
import { contains } from '@core/values/likeness';

const textOf = (value: unknown) => plainText(String(value ?? ''));

/** Rows that hold the text in one of these fields, in any case. Blanks count, but blanks alone are no search. */
export function matching<R>(rows: R[], fields: (keyof R)[], text: string): R[] {
  if (!text.trim()) return rows;
  return rows.filter(row => fields.some(field => contains(textOf(row[field]), text)));
}

/** In the order in which the names first occur. */
export function grouped<R>(rows: R[], field: keyof R): { name: string; rows: R[] }[] {
  const names = new Set(rows.map(row => textOf(row[field])));
  return [...names].map(name => ({ name, rows: rows.filter(row => textOf(row[field]) === name) }));
}

import { plainText } from '@core/display/display.rules';
import { contains } from '@core/values/likeness';

const textOf = (value: unknown) => plainText(String(value ?? ''));

/** Rows that hold the text in one of these fields, in any case. Blanks count, but blanks alone are no search. */
export function matching<R>(rows: R[], fields: (keyof R)[], text: string): R[] {
  if (!text.trim()) return rows;
  return rows.filter(row => fields.some(field => contains(textOf(row[field]), text)));
}

const isNumber = (name: string) => /^(0|[1-9]\d*)$/.test(name);

/** In the order in which the names first occur. Those that are numbers, years for instance, can come first, counting up. */
export function grouped<R>(rows: R[], field: keyof R, numbersFirst = false): { name: string; rows: R[] }[] {
  const names = [...new Set(rows.map(row => textOf(row[field])))];
  const numbers = numbersFirst ? names.filter(isNumber).sort((a, b) => Number(a) - Number(b)) : [];
  return [...new Set([...numbers, ...names])].map(name => ({ name, rows: rows.filter(row => textOf(row[field]) === name) }));
}

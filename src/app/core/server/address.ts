/** In a query a list is one value: its entries are encoded, the commas between them are not. */
type Value = string | number | boolean | undefined | null | readonly (string | number)[];
export type Values = Record<string, Value>;

/** Fills `:name` in a path and makes a query of the rest. The one place where values are encoded. */
export function address(path: string, values: Values = {}): string {
  const rest = new Map(Object.entries(values).filter(([, value]) => value !== undefined && value !== null));
  const filled = path.replace(/:(\w+)/g, (mark, name: string) => {
    if (!rest.has(name)) return mark;
    const value = segment(String(rest.get(name)));
    rest.delete(name);
    return value;
  });
  const query = [...rest].map(([name, value]) => `${name}=${encoded(value)}`).join('&');
  return query ? `${filled}${filled.includes('?') ? '&' : '?'}${query}` : filled;
}

const encoded = (value: Value) =>
  [value]
    .flat()
    .map(part => encodeURIComponent(String(part)))
    .join();

/** Dots alone would lead to another folder, however they are written. Doubly encoded they are an id like any other. */
const segment = (value: string) => encodeURIComponent(value).replace(/^\.{1,2}$/, dots => '%252E'.repeat(dots.length));

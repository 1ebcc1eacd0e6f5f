import { between, sum } from '@core/values/numbers';

export interface Share {
  /** Percent. */
  value: number | null | undefined;
  /** Any colour of CSS; else the accent. */
  color?: string | null;
}

/** What can be drawn of a number: from 0 to 100. */
export const drawnPercent = (value: number | null | undefined) => between(Number(value) || 0, 0, 100);

/** Shares behind each other, in percent of the way round. Too much of them shrinks to fit. */
export function arcs(shares: Share[]) {
  const values = shares.map(({ value }) => drawnPercent(value));
  const scale = 100 / Math.max(100, sum(values));
  return shares
    .map(({ color }, place) => ({ color, start: sum(values.slice(0, place)) * scale, length: values[place] * scale }))
    .filter(({ length }) => length > 0);
}

import { sum } from '@core/values/numbers';
import type { DataRecord } from '../data/section.records';
import { extractMillis } from './chart-source';

const mostMissing = 4000;

/** The members of a time axis, with an empty one for each period that is missing between them. */
export function everyPeriod(records: DataRecord[]): DataRecord[] {
  const times = records.map(record => extractMillis(record) ?? NaN);
  const distances = times.slice(1).map((time, index) => time - times[index]);
  if (!distances.length || !distances.every(distance => distance > 0)) return records;
  // Months differ in length, and a year may begin or end within a week.
  const usual = distances.toSorted((a, b) => a - b)[Math.floor((distances.length - 1) / 2)];
  const missing = [0, ...distances.map(distance => Math.max(0, Math.round(distance / usual) - 1))];
  if (sum(missing) > mostMissing) return records;
  const between = (index: number) =>
    Array.from({ length: missing[index] }, (_, place): DataRecord => {
      const time = times[index] - (missing[index] - place) * usual;
      return { name: '', key: new Date(time).toISOString().slice(0, 10) };
    });
  return records.flatMap((record, index) => [...between(index), record]);
}

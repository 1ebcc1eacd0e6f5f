import type { DataRecord } from '../data/section.records';
import { extractMillis } from './chart-source';

const dayLong = 86_400_000;
const mostPeriods = 4000;

/** How the periods follow each other: by so many days or, from a month on, by so many months. */
function stepOf(times: number[]): (start: number, count: number) => number {
  const shortest = Math.min(...times.slice(1).map((time, index) => time - times[index]));
  const days = Math.round(shortest / dayLong);
  if (days < 28) return (start, count) => start + count * days * dayLong;
  const months = Math.round(days / 30.4);
  return (start, count) => {
    const date = new Date(start);
    return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + count * months, date.getUTCDate());
  };
}

/** The members of a time axis with an empty one for each period that is missing between them. */
export function everyPeriod(records: DataRecord[]): DataRecord[] {
  const times = records.map(record => extractMillis(record) ?? NaN);
  if (times.length < 3 || !times.every((time, index) => !index || time > times[index - 1])) return records;
  const step = stepOf(times);
  const filled = records.slice(0, 1);
  for (let [place, count] = [1, 1]; place < records.length && filled.length < mostPeriods; count++) {
    const time = step(times[0], count);
    // What lies between two steps takes the place of the next.
    if (times[place] <= time) filled.push(records[place++]);
    else filled.push({ key: new Date(time).toISOString().slice(0, 10), name: '' });
  }
  return filled.length < mostPeriods ? filled : records;
}

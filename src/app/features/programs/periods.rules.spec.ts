import { describe, expect, it } from 'vitest';
import { keyOf, monthAmong, periodsBetween, type PeriodUnit, within } from './periods.rules';

const between = (plannedStartDate: string, plannedEndDate: string, unit: PeriodUnit) =>
  periodsBetween({ plannedStartDate, plannedEndDate }, unit);

describe('periods between two dates', () => {
  it.each<[string, string, PeriodUnit, string]>([
    ['2024-05-15', '2025-02-20', 'quarter', '2024-2 2024-3 2024-4 2025-1'],
    ['2024-03-01', '2024-03-31', 'quarter', '2024-1'],
    ['2024-11-15', '2025-02-10', 'month', '2024-11 2024-12 2025-1 2025-2'],
    ['2024-11-15', '2024-08-10', 'month', ''],
    ['', '2024-08-10', 'month', ''],
    ['0002-01-01', '2024-08-10', 'month', ''],
  ])('%s to %s by %s', (start, end, unit, keys) => expect(between(start, end, unit).map(keyOf).join(' ')).toBe(keys));

  it('keeps what stays in range, and everything while the dates make no sense', () => {
    const values = { '2024-2': '10', '2024-3': '20' };
    expect(within(values, between('2024-07-01', '2025-01-01', 'quarter'))).toEqual({ '2024-3': '20' });
    expect(within(values, between('2025-07-01', '2024-08-01', 'quarter'))).toEqual(values);
  });
});

describe('the month of a milestone', () => {
  const year = (year: number, ...months: number[]) => ({
    year,
    monthlyProgresses: months.map(month => ({ month, planned: 0 })),
  });
  const progress = [year(2024, 12, 2), year(2025, 1, 2)];

  it.each([
    [
      { year: 2025, month: 2 },
      { year: 2025, month: 2 },
    ],
    [
      { year: 2025, month: 12 },
      { year: 2025, month: 1 },
    ],
    [{ year: 2030 }, { year: 2024, month: 2 }],
  ])('%o gives %o', (wanted, month) => expect(monthAmong(progress, wanted)).toEqual(month));

  it('is none without a plan', () => expect(monthAmong([], { year: 2025 })).toBeUndefined());
});

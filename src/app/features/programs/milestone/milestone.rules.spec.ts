import { expect, it } from 'vitest';
import { canEnterActual, startDays } from './milestone.rules';

const both = { canEditActual: true, canUpdateActual: true };

it.each([
  ['a first actual, long after', both, [2024, 3, undefined], '2025-03-20', true],
  ['0 is none', both, [2025, 3, 0], '2025-03-20', true],
  ['a month that has not begun', both, [2025, 4, undefined], '2025-03-20', false],
  ['a first actual without the right', { canUpdateActual: true }, [2025, 2, undefined], '2025-03-10', false],
  ['last month on the 15th', both, [2025, 2, 40], '2025-03-15', true],
  ['last month on the 16th', both, [2025, 2, 40], '2025-03-16', false],
  ['December in January', both, [2024, 12, 40], '2025-01-01', true],
  ['that month a year ago', both, [2024, 2, 40], '2025-03-10', false],
  ['this month again', both, [2025, 3, 40], '2025-03-10', false],
  ['a correction without the right', { canEditActual: true }, [2025, 2, 40], '2025-03-10', false],
] as const)('%s', (_, milestone, [year, month, actual], today, may) =>
  expect(canEnterActual(milestone, { year, month, actual }, today)).toBe(may),
);

it.each([
  ['2025-02-28', { min: '2025-02-28', max: '2025-05-31', startDate: '2025-02-28', isFixed: true }],
  ['2025-03-01', { min: '2025-03-01', max: '2025-03-01', startDate: '2025-03-01', isFixed: false }],
  ['2025-07-01', { min: '2025-03-01', max: '2025-05-31', startDate: '2025-05-31', isFixed: false }],
])('starting on %s', (today, days) =>
  expect(startDays({ plannedStartDate: '2025-03-01', plannedEndDate: '2025-05-31' }, today)).toEqual(days),
);

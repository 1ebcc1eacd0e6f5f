import { expect, it } from 'vitest';
import { figuresOf, statusOf } from './lists.rules';

it.each([
  [{ currentPlanned: 50, currentActual: 42.5 }, false, [85, 57.5]],
  [{ currentPlanned: 0, currentActual: 64.1 }, false, [0, 35.9]],
  [{}, false, [0, 100]],
  [{ overallPlanned: 80, overallActual: 60, currentActual: 1 }, true, [75, 20]],
])('progress and rest of %o', (program, isHistory, [progress, remaining]) =>
  expect(figuresOf(program, isHistory)).toMatchObject({ progress, remaining }),
);

it.each([
  [{ status: 'PAUSED', actualStartDate: '2025-01-01' }, 'PAUSED'],
  [{ actualStartDate: '2025-01-01', actualEndDate: '2025-02-01' }, 'COMPLETED'],
  [{ actualStartDate: '2025-01-01', actualEndDate: null }, 'INPROGRESS'],
  [{ actualStartDate: null }, 'CREATED'],
] as const)('%o is %s', (work, status) => expect(statusOf(work)).toBe(status));

import { showFigure } from './figure';

it.each([
  ['2026-09-30', '30 Sep 2026'],
  ['30-09-2026', '30 Sep 2026'],
  ['2026', '2026'],
  [7.5, '7.5'],
  [null, ''],
])('a KPI of %j shows "%s"', (value, shown) => expect(showFigure(value)).toBe(shown));

import { describe, expect, it } from 'vitest';
import type { pageSection } from '../data/section.records';
import type { IGridColumn, IGridRow } from '../thumbnails/grid.records';
import { columnsOf, parseChart, parseGrid, sheetOf, writerOf } from './export.rules';

const series = (name: string, ...values: number[]) => ({ name, data: values.map(y => ({ y })) });

describe('the rows of an export', () => {
  it('keep every series apart and in its place', () => {
    const given = [series('Sales', 1), series('Sales', 2), series('Name', 3), series('2025', 4), series(' ', 5)];
    expect(columnsOf(parseChart({ series: given }, 'Actual'))).toEqual([
      'Name',
      'Sales',
      'Sales_1',
      'Name_1',
      '2025',
      'Actual',
    ]);
  });

  it('number the points that have no category', () => {
    const rows = parseChart({ xAxis: { categories: ['May'] }, series: [series('Sales', 5, 6, 7)] }, '');
    expect(rows.map(row => row.get('Name'))).toEqual(['May', 1, 2]);
  });

  it('give each figure of a bubble a column', () => {
    const [row] = parseChart({ series: [{ name: 'Oslo', data: [{ x: 1, y: 2, z: 3 }] }] }, '');
    expect([...row].slice(1)).toEqual([
      ['Oslo x', 1],
      ['Oslo y', 2],
      ['Oslo z', 3],
    ]);
  });

  it('indent a grid by level, keep zero a number and mark what is missing', () => {
    const columns = ['Name', 'Sales', 'Sales'].map((text, index) => ({ value: { text }, index }) as IGridColumn);
    const row = { name: 'Oslo', level: 2, cols: [{ value: { text: 'Oslo' } }, { value: { text: '0 €', num: 0 } }] } as IGridRow;
    expect([...parseGrid({ columns, rows: [row] }, 'N/A')[0].values()]).toEqual(['\t\t\t\tOslo', 0, 'N/A']);
  });

  it('have the names of opened rows under the heading of names', () => {
    const columns = ['TREND', 'NAME'].map((type, index) => ({ type, value: { text: type }, index }) as IGridColumn);
    const row = { name: 'Oslo', level: 1, cols: [{ value: { text: '2%', num: 2 } }, { value: { text: 'Oslo' } }] } as IGridRow;
    expect([...parseGrid({ columns, rows: [row] }, 'N/A')[0].values()]).toEqual([2, '\t\tOslo']);
  });

  it('never hold a formula', () => {
    expect(sheetOf([new Map([['Name', '=1+1']])])[1]).toEqual([{ value: '=1+1', type: String }]);
  });
});

it.each([
  [999, false, 'phone'],
  [1000, false, 'server'],
  [5, true, 'server'],
  [19_999, false, 'server'],
  [20_000, true, 'decks'],
])('a table of %i rows (paged: %s) goes to the %s', (size, enable, writer) => {
  const section = { id: 1, config: { pagination: { enable } }, content: { response: { pageInfo: { pagination: { size } } } } };
  expect(writerOf(section as pageSection)).toBe(writer);
});

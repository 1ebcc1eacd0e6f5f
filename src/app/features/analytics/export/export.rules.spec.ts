import { describe, expect, it } from 'vitest';
import { describeChart } from '../charts/describe';
import type { pageSection } from '../data/section.records';
import { Cells, type IGridCell, type IGridColumn, type IGridRow, type MeasureRow } from '../thumbnails/grid.records';
import { columnsOf, parseChart, parseGrid, parseMeasureRows, sheetOf, writerOf } from './export.rules';

const cells = (list: IGridCell[]) => new Cells(list.length, index => list[index]);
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

  it('leave out the days that only the axis of a chart has', () => {
    const day = (name: string, key: string, actual: number) => ({
      name,
      key,
      measures: [{ value: { actual }, metadata: { msr_id: 1 } }],
    });
    const data = [day('Thu', '20240104', 5), day('Fri', '20240105', 0), day('Mon', '20240108', 7)];
    const section = {
      id: 1,
      chartType: 'line',
      config: { type: 'timeseries' },
      pageSectionComponentData: [{ id: 1, measureId: 1, metadata: { name: 'Leads' } }],
      content: { response: { data } },
    };
    const rows = parseChart(describeChart(section, { labels: {}, isPage: true }), '');
    expect(rows.map(row => [...row.values()])).toEqual([
      ['Thu', 5],
      ['Fri', 0],
      ['Mon', 7],
    ]);
  });

  it('give each bubble a row of its own, under the names of its figures', () => {
    const bubble = (name: string, x: number) => ({ name, data: [{ name, x, y: 2, z: 3 }] });
    const rows = parseChart({ series: [bubble('Oslo', 1), bubble('Rome', 4)], figureNames: ['Sales', 'Cost', 'Leads'] }, '');
    expect(columnsOf(rows)).toEqual(['Name', 'Sales', 'Cost', 'Leads']);
    expect(rows.map(row => [...row.values()])).toEqual([
      ['Oslo', 1, 2, 3],
      ['Rome', 4, 2, 3],
    ]);
  });

  it.each(['journey', 'half_gauge', 'gauge_sm'])('hold the actual of a %s, not the share of its target', chartType => {
    const response = { data: [{ measures: [{ value: { actual: 1200, status: 80 }, metadata: { msr_id: 1 } }] }] };
    const metadata = { name: 'Leads' };
    const section = { id: 1, chartType, pageSectionComponentData: [{ id: 1, measureId: 1, metadata, content: { response } }] };
    const rows = parseChart(describeChart({ ...section, content: { response } }, { labels: {} }), 'Actual');
    expect([...rows[0].values()].at(-1)).toBe(1200);
  });

  it('indent a grid by level, keep zero a number and mark what is missing', () => {
    const columns = ['Name', 'Sales', 'Sales'].map((text, index) => ({ value: { text }, index }) as IGridColumn);
    const row = {
      name: 'Oslo',
      level: 2,
      cols: cells([{ value: { text: 'Oslo' } }, { value: { text: '0 €', num: 0 } }]),
    } as IGridRow;
    expect([...parseGrid({ columns, rows: [row] }, 'N/A')[0].values()]).toEqual(['\t\t\t\tOslo', 0, 'N/A']);
  });

  it('have the names of opened rows under the heading of names', () => {
    const columns = ['TREND', 'NAME'].map((type, index) => ({ type, value: { text: type }, index }) as IGridColumn);
    const row = {
      name: 'Oslo',
      level: 1,
      cols: cells([{ value: { text: '2%', num: 2 } }, { value: { text: 'Oslo' } }]),
    } as IGridRow;
    expect([...parseGrid({ columns, rows: [row] }, 'N/A')[0].values()]).toEqual([2, '\t\tOslo']);
  });

  it('hold a figure that came as a text as a number', () => {
    const row = { name: 'Sales', level: 0, value: { actual: '1200.5', target: '0' } } as unknown as MeasureRow;
    const columns = { actual: 'actual', target: 'target', gap: 'variance' };
    expect([...parseMeasureRows([row], columns, key => key)[0].values()]).toEqual(['Sales', 1200.5, 0, 'notAvailable']);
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

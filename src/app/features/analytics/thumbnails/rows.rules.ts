import type { DrillEntry } from '../data/request.rules';
import type { DataRecord, SectionResponse } from '../data/section.records';
import { toNumber } from '../numbers.rules';
import { Cells, type IGridCell, type IGridColumn, type IGridRow, type Sort } from './grid.records';

let lastId = 0;
const noCells = new Cells(0, () => ({ value: { text: '' } }) satisfies IGridCell);

export const newRow = (name: string, parent?: IGridRow): IGridRow => ({
  id: ++lastId,
  name,
  level: parent ? parent.level + 1 : 0,
  cols: noCells,
  drill: [],
  hasDrilldown: false,
});

/** The row of a member, without its cells. Tables make thousands of them before anything shows. */
export function memberRow(record: DataRecord, parent: IGridRow | undefined, hasNextLevel: boolean): IGridRow {
  const { cid, sid, gid }: DrillEntry = parent?.drill[0] ?? record.metadata ?? {};
  const own = { cid, sid, gid, dimension: record.metadata, key: record.key };
  return Object.assign(newRow(String(record.name ?? ''), parent), {
    drill: parent ? [own, ...parent.drill] : [own],
    hasDrilldown: hasNextLevel || !!record.children?.length,
  });
}

export const pagingOf = (response: SectionResponse | undefined) => ({
  rowCount: toNumber(response?.pageInfo?.pagination?.size ?? response?.summary?.count),
  pageSize: toNumber(response?.pageInfo?.pagination?.offset),
  afterKey: response?.metadata?.after_key,
});

/** The rows on the screen: each with those under it, as far as they are open. */
export const shownRows = <R extends IGridRow>(rows: R[]): R[] =>
  rows.flatMap(row => (row.expand && row.children ? [row, ...shownRows(row.children as R[])] : [row]));

export const changeRow = <R extends IGridRow>(rows: R[], id: number, change: (row: R) => R): R[] =>
  rows.map(row =>
    row.id === id ? change(row) : row.children ? { ...row, children: changeRow(row.children as R[], id, change) } : row,
  );

export const closed = <R extends IGridRow>(row: R): R =>
  row.expand ? { ...row, expand: false, children: row.children?.map(closed) } : row;

/** Opening a row shows only the rows right under it; closing it closes all of them. */
export const toggleRow = <R extends IGridRow>(row: R): R => (row.expand ? closed(row) : { ...row, expand: true });

/** A tap on a heading: ascending, descending, as it came. */
export function sortCycle(before: Sort | undefined, column: IGridColumn): Sort | undefined {
  if (before?.column.index !== column.index) return { column, order: 'asc' };
  return before.order === 'asc' ? { column, order: 'desc' } : undefined;
}

/** Totals keep their place, and rows without a value come last either way. */
export function sortColumns(rows: IGridRow[], sort: Sort | undefined): IGridRow[] {
  const collator = new Intl.Collator(undefined, { numeric: true });
  const sign = sort?.order === 'desc' ? -1 : 1;
  const keyOf = ({ cols }: IGridRow) => {
    const value = sort && cols.at(sort.column.index)?.value;
    return value && !value.isNoData ? (value.num ?? value.val ?? value.text) : '';
  };
  const compare = (a: string | number, b: string | number) => {
    if (a === '' || b === '') return Number(a === '') - Number(b === '');
    return sign * (typeof a === 'number' && typeof b === 'number' ? a - b : collator.compare(String(a), String(b)));
  };
  const place = ({ colSumPosition }: IGridRow) => (colSumPosition === 'top' ? -1 : colSumPosition ? 1 : 0);
  const keys = new Map(rows.map(row => [row, keyOf(row)]));
  return rows.toSorted((a, b) => place(a) - place(b) || compare(keys.get(a)!, keys.get(b)!));
}

/*
 * Rows without an id, which people add, fill in and take away. What is typed makes a new object of a row, and its place is
 * soon that of the next one: a second tap on "Remove" would take that away too.
 */

const firstOf = new WeakMap<object, object>();

/** For `track`, and the same however often the row has been changed. */
export const rowKey = <Row extends object>(row: Row): object => firstOf.get(row) ?? row;

export function withChange<Row extends object>(row: Row, change: Partial<Row>): Row {
  const changed = { ...row, ...change };
  firstOf.set(changed, rowKey(row));
  return changed;
}

export const changedRow = <Row extends object>(rows: Row[], row: Row, change: Partial<Row>): Row[] =>
  rows.map(one => (rowKey(one) === rowKey(row) ? withChange(one, change) : one));

export const withoutRow = <Row extends object>(rows: Row[], row: object): Row[] =>
  rows.filter(one => rowKey(one) !== rowKey(row));

import type { IGridRow } from '../../thumbnails/grid.records';
import { changeRow, toggleRow } from '../../thumbnails/rows.rules';

/**
 * Opens or closes a row. What lies under it is fetched on the first opening, and again on the next when that failed.
 * `fetch` gives what the row gains, or nothing.
 */
export async function toggle<R extends IGridRow>(
  row: R,
  update: (change: (rows: R[]) => R[]) => void,
  fetch: () => Promise<Partial<R> | undefined>,
): Promise<void> {
  const change = (to: (before: R) => R) => update(rows => changeRow(rows, row.id, to));
  if (row.loading) return;
  if (row.children) return change(toggleRow);
  change(before => ({ ...before, loading: true }));
  const gained = await fetch();
  change(before => ({ ...before, ...gained, loading: false, expand: !!gained }));
}

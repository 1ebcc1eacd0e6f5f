import { plainText } from '@core/display/display.rules';
import type { ChartDescription, ChartPoint } from '@ui/chart/chart-description';
import type { pageSection } from '../data/section.records';
import { readConfig } from '../data/section.rules';
import type { IGridCell, IGridColumn, IGridRow, MeasureRow } from '../thumbnails/grid.records';

/** Cells by heading. Not a plain record: that would move a heading like "2025" to the front. */
export type ExportRow = Map<string, string | number | undefined>;

export interface ExportTable {
  excelData: ExportRow[];
  name: string;
}

export const exportName = ({ name, pageSectionCode }: pageSection) => name || pageSectionCode || 'widget';

export const columnsOf = (rows: ExportRow[]) => [...(rows[0]?.keys() ?? [])];

/** A heading that is taken gets a number: Sales, Sales_1. */
function distinct(headings: string[]): string[] {
  const taken = new Set<string>();
  for (const heading of headings) {
    let free = heading;
    for (let number = 1; taken.has(free); number++) free = `${heading}_${number}`;
    taken.add(free);
  }
  return [...taken];
}

function toRows(headings: string[], lines: (string | number | undefined)[][]): ExportRow[] {
  const keys = distinct(headings);
  return lines.map(cells => new Map(keys.map((key, index) => [key, cells[index]])));
}

const indented = ({ name, level }: IGridRow) => '\t\t'.repeat(level) + name;

function cellValue(cell: IGridCell | undefined, notAvailable: string) {
  if (!cell?.value) return notAvailable;
  const { plain, num, text, isMarkup } = cell.value;
  return plain ?? num ?? (isMarkup ? plainText(text) : text);
}

/** With the columns that the screen has no room for. */
export function parseGrid({ columns, rows }: { columns: IGridColumn[]; rows: IGridRow[] }, notAvailable: string): ExportRow[] {
  const names = columns.find(({ type }) => type === 'NAME') ?? columns[0];
  const lineOf = (row: IGridRow) =>
    columns.map(column => {
      const cell = row.cols[column.index];
      if (column === names && (row.level || !cell?.value)) return indented(row);
      return row.group && column !== names ? '' : cellValue(cell, notAvailable);
    });
  return toRows(
    columns.map(({ value }) => value.text),
    rows.map(lineOf),
  );
}

export function parseMeasureRows(rows: MeasureRow[], headings: string[], notAvailable: string): ExportRow[] {
  const figures = ({ value, group, isRolledUp }: MeasureRow) =>
    [value?.actual, value?.target, value?.status].map(figure => figure ?? (group || isRolledUp ? '' : notAvailable));
  return toRows(
    headings,
    rows.map(row => [indented(row), ...figures(row)]),
  );
}

/** A point that is more than one figure gets a column for each. */
function figuresOf({ x, y, z, candle }: ChartPoint, isScattered: boolean): Record<string, number | null | undefined> {
  if (candle) return { open: candle.open, high: candle.high, low: candle.low, close: candle.close };
  if (isScattered) return z === undefined ? { x, y } : { x, y, z };
  return { '': y };
}

/** `unnamed` heads the figures of a series that needs no name on the screen. */
export function parseChart({ series = [], xAxis }: Pick<ChartDescription, 'series' | 'xAxis'>, unnamed: string): ExportRow[] {
  const columns = series.flatMap(({ name, data }) => {
    const isScattered = !xAxis?.categories?.length && data[0]?.x !== undefined;
    const points = data.map(point => figuresOf(point, isScattered));
    return Object.keys(points[0] ?? {}).map(part => ({
      heading: `${name} ${part}`.trim() || unnamed,
      values: points.map(point => point[part] ?? undefined),
    }));
  });
  const length = Math.max(0, ...series.map(({ data }) => data.length));
  const nameAt = (index: number) => xAxis?.categories?.[index] ?? series[0].data[index]?.name ?? index;
  return toRows(
    ['Name', ...columns.map(({ heading }) => heading)],
    Array.from({ length }, (_, index) => [nameAt(index), ...columns.map(({ values }) => values[index])]),
  );
}

/** Who writes the workbook of a transaction table. The largest take so long that they are delivered to the decks. */
export function writerOf(section: pageSection): 'phone' | 'server' | 'decks' {
  const { pageInfo, data } = section.content?.response ?? {};
  const count = pageInfo?.pagination?.size ?? data?.length ?? 0;
  if (count >= 20_000) return 'decks';
  return count > 999 || readConfig(section).pagination?.enable ? 'server' : 'phone';
}

/** The section as a report is asked for with it: in one piece, and without the data that the server has anyway. */
export function withoutPaging(section: pageSection): pageSection {
  const config = readConfig(section);
  const metadata = JSON.stringify({ ...config, pagination: { ...config.pagination, enable: false } });
  return { ...section, metadata, config: undefined, content: undefined };
}

/** Every cell says what it is, so that a text which begins with "=" never becomes a formula. */
export function sheetOf(rows: ExportRow[]) {
  const columns = columnsOf(rows);
  const cell = (value: string | number | undefined) => {
    if (value === undefined) return null;
    return typeof value === 'number' ? { value, type: Number } : { value, type: String };
  };
  return [columns.map(cell), ...rows.map(row => columns.map(column => cell(row.get(column))))];
}

/** A file's name ends at its last slash: "Sales / cost" would lose its beginning. */
export const fileNameOf = (name: string, extension: string) => `${name.replace(/[\\/]/g, '-')}.${extension}`;

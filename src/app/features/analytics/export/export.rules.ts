import { plainText } from '@core/display/display.rules';
import type { ChartPoint } from '@ui/chart/chart-description';
import type { WidgetDescription } from '../charts/chart.records';
import type { MeasureValue, pageSection } from '../data/section.records';
import { readConfig } from '../data/section.rules';
import { toNumber } from '../numbers.rules';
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
      const cell = row.cols.at(column.index);
      if (column === names && (row.level || !cell?.value)) return indented(row);
      return row.group && column !== names ? '' : cellValue(cell, notAvailable);
    });
  return toRows(
    columns.map(({ value }) => value.text),
    rows.map(lineOf),
  );
}

/** Measures with some of their figures: `columns` has the text key of each heading. */
export function parseMeasureRows(
  rows: MeasureRow[],
  columns: Partial<Record<keyof MeasureValue, string>>,
  t: (key: string) => string,
): ExportRow[] {
  const figures = Object.keys(columns) as (keyof MeasureValue)[];
  const figuresIn = ({ value, group, isRolledUp }: MeasureRow) => {
    const missing = group || isRolledUp ? '' : t('notAvailable');
    return figures.map(figure => toNumber(value?.[figure]) ?? value?.[figure] ?? missing);
  };
  return toRows(
    ['name', ...Object.values(columns)].map(t),
    rows.map(row => [indented(row), ...figuresIn(row)]),
  );
}

/** A point that is more than one figure gets a column for each. */
function figuresOf({ y, actual = y, candle }: ChartPoint): Record<string, number | null | undefined> {
  return candle ? { open: candle.open, high: candle.high, low: candle.low, close: candle.close } : { '': actual };
}

/** `unnamed` heads the figures of a series that needs no name on the screen. */
export function parseChart(chart: Pick<WidgetDescription, 'series' | 'xAxis' | 'figureNames'>, unnamed: string): ExportRow[] {
  const { series = [], xAxis, figureNames } = chart;
  if (figureNames) return parseDots(series, figureNames);
  const columns = series.flatMap(({ name, data }) => {
    const points = data.map(figuresOf);
    return Object.keys(points[0] ?? {}).map(part => ({
      heading: `${name} ${part}`.trim() || unnamed,
      values: points.map(point => point[part] ?? undefined),
    }));
  });
  const length = Math.max(0, ...series.map(({ data }) => data.length));
  const nameAt = (index: number) => xAxis?.categories?.[index] ?? series[0].data[index]?.name ?? index;
  const lines = Array.from({ length }, (_, index) => [nameAt(index), ...columns.map(({ values }) => values[index])]);
  return toRows(
    ['Name', ...columns.map(({ heading }) => heading)],
    // A time axis has room for the days between that have no figures.
    lines.filter(line => line.some(cell => cell || cell === 0)),
  );
}

/** Dots and bubbles share no categories: each is a row under its own name. */
const parseDots = (series: WidgetDescription['series'], figureNames: string[]): ExportRow[] =>
  toRows(
    ['Name', ...figureNames],
    series.flatMap(({ data }) => data).map(({ name, x, y, z }, index) => [name || index, x, y ?? undefined, z]),
  );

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

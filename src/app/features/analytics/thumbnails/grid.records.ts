import type { DrillEntry } from '../data/request.rules';
import type { DataRecord, MeasureValue } from '../data/section.records';
import type { CellStyle, ShownMeasure } from './measures.rules';

export interface IGridColumn {
  /** "NAME", "ACTUAL", "TREND", "TARGET", "STATUS", "RATIO" or "RANK". */
  type: string;
  value: { text: string };
  /** The place of its cell in each row. */
  index: number;
  align: 'left' | 'right';
  /** In pixels; 0 hides the column. */
  width?: number;
  sortable: boolean;
  /** What the server sorts by. */
  sort_type?: string;
  metadata?: { dimHierarchyLevelId?: number; measureId?: number };
}

export interface IGridCell {
  value: {
    /** What is shown. */
    text: string;
    isMarkup?: boolean;
    /** What a workbook gets, where the text holds several values. */
    plain?: string;
    /** What is sorted by: the figure, or else the plain text. */
    num?: number;
    val?: string;
    trend?: number | null;
    trendFlag?: string;
    /** The arrow of the trend stands before the text. */
    show_trend?: boolean;
    isNoData?: boolean;
  };
  style?: CellStyle;
  /** The measure of the figure, where several stand side by side. */
  group_id?: number;
}

/** The cells of a row, each made when it is first looked at: of thousands of rows few are drawn, and a sort reads one column. */
export class Cells {
  private readonly made: IGridCell[] = [];

  constructor(
    private readonly count: number,
    private readonly make: (column: number) => IGridCell,
  ) {}

  at(column: number): IGridCell {
    return (this.made[column] ??= this.make(column));
  }

  all(): IGridCell[] {
    return Array.from({ length: this.count }, (_, column) => this.at(column));
  }
}

export interface IGridRow {
  id: number;
  name: string;
  level: number;
  cols: Cells;
  /** A heading above the rows that follow. */
  group?: boolean;
  /** A total keeps its place when the others are sorted. */
  colSumPosition?: 'top' | 'bottom';
  /** What the row stands for: its own member first, then those above it. */
  drill: DrillEntry[];
  hasDrilldown: boolean;
  /** Absent until they have been fetched. */
  children?: IGridRow[];
  expand?: boolean;
  loading?: boolean;
}

/** A row of a one-row widget or a score card. */
export interface MeasureRow extends IGridRow {
  measure?: ShownMeasure;
  value?: MeasureValue;
  /** Stands only to be opened: it has no figure, and lacks none. */
  isRolledUp?: boolean;
  /** So many of its members were asked for. */
  limit?: number;
  children?: MeasureRow[];
}

/** Two members of one level can have the same name. */
export type Category = Pick<DataRecord, 'key' | 'name'>;

export interface IGrid {
  columns: IGridColumn[];
  rows: IGridRow[];
  /** Of all pages, and of one. */
  rowCount?: number;
  pageSize?: number;
  afterKey?: unknown;
  /** The members across. */
  categories?: Category[];
}

export interface Sort {
  column: IGridColumn;
  order: 'asc' | 'desc';
}

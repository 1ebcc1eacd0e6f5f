/** How the values of a table column are written. */
export interface ValueFormat {
  /** "link", "contactNo" or "email" make a link of the value. */
  renderType?: string;
  font_format?: Partial<Record<'bold' | 'italic' | 'underline' | 'ol' | 'ul', boolean>>;
  font_color?: string;
}

/** One value of the records of a transaction table. */
export interface TableHeader {
  /** "d_" and a level, or "m_" and a measure. */
  id: string;
  title?: string;
  /** In pixels. -1: as wide as it needs, 0: hidden. */
  width?: number | string;
  /** The values of one group share a column. */
  group_id?: number;
  sortable?: boolean;
  format?: ValueFormat;
}

/** Settings of a widget that only some kinds read. */
export interface WidgetSettings {
  noteType?: string;
  cardType?: string;
  isInfoCard?: boolean;
  bgColor?: string;
  chart_summary?: { enable?: boolean; summary?: string };
  enableSameAxis?: boolean;
  enableComparision?: boolean;
  scaleType?: string;
  /** Of the header of an insight: the card shows its date. */
  dateSummary?: boolean;

  // Grids and tables.
  nameColumnLabel?: string;
  nameColumnWidth?: number;
  columnWidth?: number;
  /** Each measure unfolds into these: "actual", "target", "status", "ratio", "rank", "trend". */
  columns?: { key: string; title?: string; width?: number }[];
  header?: TableHeader[];
  /** Sorted on the phone, not by the server. */
  columnSorting?: { enable?: boolean };

  // What a designer placed among the data.
  content?: string;
  videoURL?: string;
  imageUrl?: string;
  fileURL?: string;
  textColor?: string;
}

/** Settings of one measure in a grid or a one-row widget. */
export interface RowSettings {
  columnWidth?: number;
  /** False: the row neither opens nor leads to an analysis. */
  enableDynamicActions?: boolean;
  /** Levels on which the members have no values, and those on which they have no targets. */
  dimRollupList?: number[];
  dimTargetRollupList?: number[];
  /** How many members are fetched, by level. */
  dimLimitMap?: Record<string, number>;
}

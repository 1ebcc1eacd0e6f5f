import { listOf } from '@core/values/lists';
import { answeredMeasures } from '../charts/chart-source';
import { hasXAxis } from '../data/drill.rules';
import type { DataRecord, MeasureValue, pageSection, SectionConfig } from '../data/section.records';
import { readConfig } from '../data/section.rules';
import { autoFormat, getActuasUomPosIfOnlyConfigured, toNumber } from '../numbers.rules';
import { type Category, Cells, type IGrid, type IGridCell, type IGridColumn, type IGridRow } from './grid.records';
import { type CellStyle, getGridColorInfo, measuresOf, painter, type ShownMeasure, trendText, valueOf } from './measures.rules';
import { memberRow, newRow, pagingOf } from './rows.rules';

/** The words that a grid writes itself. */
export interface GridWords {
  name: string;
  trend: string;
  total: string;
}

export interface GridOptions {
  words: GridWords;
  /** The rows can be opened. */
  hasNextLevel?: boolean;
  /** The row under which these rows stand. */
  parent?: IGridRow;
  /** The members across, where rows are added to a grid that has them already. */
  categories?: Category[];
}

/** A column, and where its cells come from. */
interface ColumnPlan {
  type: string;
  title: string;
  width?: number;
  measure?: ShownMeasure;
  /** The member across; without it the row's own figure. */
  category?: Category;
  group_id?: number;
  show_trend?: boolean;
}

/** A section of one or two dimensions as a grid. The same makes the next page, and the rows under a row. */
export function buildGrid(section: pageSection, options: GridOptions): IGrid {
  const config = readConfig(section);
  const response = section.content?.response;
  const records = listOf(response?.data).filter(({ name }) => name);
  const measures = shownMeasures(section);
  const isAcross = hasXAxis(section) || records.some(({ cols }) => cols?.length);
  const categories = isAcross ? (options.categories ?? getCategories(records, listOf(response?.col_summary))) : undefined;
  const plan = categories
    ? multipleDimensionColumns(config, measures[0], categories, options.words)
    : singleDimensionColumns(config, measures, options.words).map(column => ({ ...column, group_id: column.measure?.id }));

  const rows = rowsOf(records, plan, config, options);
  const isFirstPage = !options.parent && Number(response?.pageInfo?.pagination?.index ?? 1) === 1;
  const total = { ...response?.summary, cols: response?.col_summary };
  if (config.col_summary?.enable && isFirstPage && rows.length && (total.measures || total.cols)) {
    const row = columnSummary(total, plan, config, options.words);
    rows.splice(row.colSumPosition === 'top' ? 0 : rows.length, 0, row);
  }
  return { columns: plan.map(toColumn), rows, categories, ...pagingOf(response) };
}

/** With a measure switch, the answer tells which measure is on: by its list, or else by its figures. */
function shownMeasures(section: pageSection): ShownMeasure[] {
  const all = measuresOf(section);
  if (!readConfig(section).measureFilter) return all;
  const { measures, data } = section.content?.response ?? {};
  const listed = listOf(measures).flatMap(({ id }) => all.filter(measure => measure.id === Number(id)));
  if (listed.length) return listed;
  const answered = answeredMeasures(
    all,
    listOf(data).flatMap(record => [record, ...listOf(record.cols)]),
  );
  return answered.length ? answered : all;
}

/** Without a key on either side, the name has to do. */
const isSame = (one: Category, other: Category) =>
  one.key && other.key ? one.key === other.key : !!one.name && one.name === other.name;

function getCategories(records: DataRecord[], totals: DataRecord[]): Category[] {
  const categories: Category[] = [];
  for (const { key, name } of [...totals, ...records.flatMap(({ cols }) => listOf(cols))])
    if (name && !categories.some(category => isSame(category, { key, name }))) categories.push({ key, name });
  return categories;
}

const nameColumn = (config: SectionConfig, words: GridWords): ColumnPlan => ({
  type: 'NAME',
  title: config.nameColumnLabel || words.name,
  width: config.nameColumnWidth,
});

function singleDimensionColumns(config: SectionConfig, measures: ShownMeasure[], words: GridWords): ColumnPlan[] {
  const own = listOf(config.columns).map(({ key, title = '', width }) => ({ type: String(key).toUpperCase(), title, width }));
  if (own.length) {
    const ofMeasure = (measure: ShownMeasure) =>
      own
        .filter(({ type }) => type !== 'NAME')
        .map(column => ({ ...column, measure, title: measures.length > 1 ? `${measure.name} ${column.title}` : column.title }));
    return [own.find(({ type }) => type === 'NAME') ?? nameColumn(config, words), ...measures.flatMap(ofMeasure)];
  }
  const hasTrend = !!config.trend?.enable;
  const show_trend = hasTrend && measures.length > 1;
  return [
    ...(hasTrend && measures.length === 1 ? [{ type: 'TREND', title: words.trend, width: 150, measure: measures[0] }] : []),
    nameColumn(config, words),
    ...measures.map(measure => ({
      type: 'ACTUAL',
      title: measure.name,
      width: measure.settings.columnWidth,
      measure,
      show_trend,
    })),
  ];
}

function multipleDimensionColumns(
  config: SectionConfig,
  measure: ShownMeasure | undefined,
  categories: Category[],
  words: GridWords,
) {
  const width = config.measureFilter ? config.columnWidth : measure?.settings.columnWidth;
  const across: ColumnPlan[] = categories.map(category => ({
    type: 'ACTUAL',
    title: String(category.name),
    width,
    measure,
    category,
  }));
  const { enable, label, position } = config.row_summary ?? {};
  const total = { type: 'ACTUAL', title: label || words.total, width, measure };
  if (enable && across.length) across.splice(position === 'right' ? across.length : 0, 0, total);
  return [nameColumn(config, words), ...across];
}

const toColumn = ({ type, title, width }: ColumnPlan, index: number): IGridColumn => ({
  type,
  value: { text: title },
  index,
  align: type === 'NAME' || type === 'TREND' ? 'left' : 'right',
  width: toNumber(width) || undefined,
  sortable: true,
});

const figureOf = ({ measure, category }: ColumnPlan, record: DataRecord) =>
  measure && valueOf(measure, category ? listOf(record.cols).find(member => isSame(category, member)) : record);

function rowsOf(records: DataRecord[], plan: ColumnPlan[], config: SectionConfig, options: GridOptions): IGridRow[] {
  const across = plan.filter(({ category }) => category);
  // On a heat map all the members across share one scale. The totals beside them stay out of it.
  const painterOf = (column: ColumnPlan) => {
    const peers = across.length ? (across.includes(column) ? across : []) : [column];
    return (
      column.measure && painter(column.measure, () => peers.flatMap(peer => records.map(record => figureOf(peer, record))))
    );
  };
  const shared = across.length ? painterOf(across[0]) : undefined;
  const painters = plan.map(column => (across.includes(column) ? shared : painterOf(column)));

  return records.map(record => {
    const row = memberRow(record, options.parent, !!options.hasNextLevel);
    row.cols = new Cells(plan.length, index => cell(plan[index], record, config, painters[index]));
    const below = listOf(record.children).filter(({ name }) => name);
    if (below.length) row.children = rowsOf(below, plan, config, { ...options, parent: row });
    return row;
  });
}

function columnSummary(total: DataRecord, plan: ColumnPlan[], config: SectionConfig, words: GridWords): IGridRow {
  const name = config.col_summary?.label || words.total;
  const paint = ({ measure }: ColumnPlan) => measure && ((value?: MeasureValue) => getGridColorInfo(measure.settings, value));
  return {
    ...newRow(name),
    colSumPosition: config.col_summary?.position === 'bottom' ? 'bottom' : 'top',
    cols: new Cells(plan.length, index => cell(plan[index], { ...total, name }, config, paint(plan[index]))),
  };
}

export function createEmptyGridCell({ noDataConfig }: SectionConfig): IGridCell {
  return { value: { text: (noDataConfig?.enable && noDataConfig.noDataName) || '–', isNoData: true } };
}

function cell(
  column: ColumnPlan,
  record: DataRecord,
  config: SectionConfig,
  paint?: (value: MeasureValue) => CellStyle,
): IGridCell {
  const { type, measure, group_id, show_trend } = column;
  // Periods are sorted by their keys, not by what they are called.
  if (type === 'NAME') return { value: { text: String(record.name), val: record.metadata?.d_tim_g && record.key } };
  const value = figureOf(column, record);
  const shown = value && measure && figureText(type, value, measure);
  if (!shown?.text) return createEmptyGridCell(config);
  const { trend, trendFlag } = value!;
  const hasArrow = type === 'TREND' || (!!show_trend && toNumber(trend) !== undefined);
  return {
    value: { ...shown, trend, trendFlag, show_trend: hasArrow },
    style: type === 'ACTUAL' ? paint?.(value!) : undefined,
    group_id,
  };
}

function figureText(type: string, value: MeasureValue, { formatString, uomConfig, uom }: ShownMeasure) {
  const figure = (number: unknown, text = autoFormat(number, formatString)) => ({ text, num: toNumber(number) });
  switch (type) {
    case 'ACTUAL':
      return figure(value.actual, getActuasUomPosIfOnlyConfigured(autoFormat(value.actual, formatString), uomConfig, uom));
    case 'TARGET':
      return figure(value.target, value.text_target || undefined);
    case 'STATUS':
      return figure(value.status, value.status ? `${autoFormat(value.status)}%` : '');
    case 'TREND':
      return figure(value.trend, trendText(value.trend));
    case 'RATIO':
      return figure(value.ratio, autoFormat(value.ratio));
    case 'RANK':
      return figure(value.rank, autoFormat(value.rank));
    default:
      return undefined;
  }
}

import { escapeMarkup } from '@core/display/escape';
import { listOf } from '@core/values/lists';
import type { DataRecord, pageSection } from '../data/section.records';
import { readConfig } from '../data/section.rules';
import type { TableHeader, ValueFormat } from '../data/widget-settings.records';
import { autoFormat, getActuasUomPosIfOnlyConfigured, toNumber } from '../numbers.rules';
import { Cells, type IGrid, type IGridCell, type IGridColumn } from './grid.records';
import { measuresOf, painter } from './measures.rules';
import { newRow, pagingOf } from './rows.rules';

const FontStyleCss = {
  BOLD: 'font-weight:bold; ',
  ITALIC: 'font-style:italic; ',
  UNDERLINE: 'text-decoration:underline; ',
};

/** One value of a transaction as markup. */
export function styleSetterForDimensionValues(format: ValueFormat | undefined, text: string, href = '', logData = ''): string {
  const value = escapeMarkup(text);
  if (!format) return `<span> ${value} </span>  `;
  const { renderType, font_color, font_format } = format;
  const { bold, italic, underline, ol, ul } = font_format ?? {};
  const color = renderType !== 'link' && font_color && font_color !== '#000' && ` color:${font_color}`;
  const styles = [bold && FontStyleCss.BOLD, italic && FontStyleCss.ITALIC, underline && FontStyleCss.UNDERLINE, color];
  const style = `style="${escapeMarkup(styles.filter(Boolean).join(''))}"`;
  const target = new Map([
    ['link', `data-log="${escapeMarkup(logData)}" href="${escapeMarkup(href)}" target="_blank"`],
    ['contactNo', `href="tel:${value}"`],
    ['email', `href="mailto:${value}" target="_blank"`],
  ]).get(renderType ?? '');
  const tag = ol || ul ? 'li' : 'span';
  const element = target ? `<${tag}><a ${style} ${target}>${value}</a></${tag}>` : `<${tag} ${style}>${value}</${tag}>`;
  return tag === 'li' ? element : `${element}<br>`;
}

const idOf = ({ id }: TableHeader) => Number(String(id).slice(2));
const isFigure = ({ id }: TableHeader) => String(id).startsWith('m_');

/** The headers by column. On a card a group keeps two values: from a third one on, every header stands alone. */
function grouped(headers: TableHeader[], isCard: boolean): TableHeader[][] {
  const columns: TableHeader[][] = [];
  let isCut = false;
  for (const header of headers) {
    const group =
      typeof header.group_id !== 'number' ? undefined : columns.find(([first]) => first.group_id === header.group_id);
    isCut ||= isCard && group?.length === 2;
    if (group && !isCut) group.push(header);
    else columns.push([header]);
  }
  return columns;
}

/** The records of a transaction or drill-through section as a table. */
export function tabularGrid(section: pageSection, isCard = false): IGrid {
  const config = readConfig(section);
  const response = section.content?.response;
  const records = listOf(response?.data);
  const groups = grouped(listOf(response?.header ?? config.header), isCard);

  const columns = groups.map(([first, ...others], index): IGridColumn => {
    const isActual = isFigure(first) && !others.length;
    const groupName = others.length ? listOf(config.group).find(({ id }) => id === first.group_id)?.name : undefined;
    const width = parseInt(String(first.width));
    return {
      type: isActual ? 'ACTUAL' : 'NAME',
      value: { text: groupName ?? first.title ?? '' },
      index,
      align: isActual ? 'right' : 'left',
      width: width >= 0 ? width : undefined,
      sortable: first.sortable !== false,
      sort_type: isFigure(first) ? 'MEASURE' : 'DIMENSION',
      metadata: isFigure(first) ? { measureId: idOf(first) } : { dimHierarchyLevelId: idOf(first) },
    };
  });
  const makers = groups.map(headers => cellMaker(section, headers, records));
  const rows = records.map(record => ({
    ...newRow(record.name ?? ''),
    cols: new Cells(makers.length, index => makers[index](record)),
  }));
  return { columns, rows, ...pagingOf(response) };
}

function cellMaker(section: pageSection, headers: TableHeader[], records: DataRecord[]): (record: DataRecord) => IGridCell {
  const measures = measuresOf(section);
  const measureOf = (header: TableHeader) => (isFigure(header) ? measures.find(({ id }) => id === idOf(header)) : undefined);
  const textOf = (header: TableHeader, { col }: DataRecord) => {
    const { name, value, metadata } = col?.[header.id] ?? {};
    if (!isFigure(header)) return String(name ?? '');
    const { formatString = metadata?.formatString, uomConfig, uom } = measureOf(header) ?? {};
    return value?.text ?? getActuasUomPosIfOnlyConfigured(autoFormat(value?.actual, formatString), uomConfig, uom);
  };

  const [first] = headers;
  const measure = headers.length === 1 ? measureOf(first) : undefined;
  const paint = measure && painter(measure, () => records.map(({ col }) => col?.[first.id]?.value));
  const hasTrend = !!readConfig(section).trend?.enable;
  // Markup has to be cleaned cell by cell, which a long table is spared wherever it can be.
  const isMarkup = headers.length > 1 || !!first.format;

  return record => {
    const { key, value, metadata } = record.col?.[first.id] ?? {};
    const plain = textOf(first, record);
    const markup = (header: TableHeader) => {
      const [text, { link, log } = {}] = [textOf(header, record), record.col?.[header.id] ?? undefined];
      return text && styleSetterForDimensionValues(header.format ?? {}, text, link, log);
    };
    return {
      value: {
        text: isMarkup ? headers.map(markup).join('') : plain,
        isMarkup,
        plain: headers.length > 1 ? headers.flatMap(header => textOf(header, record) || []).join(', ') : undefined,
        num: toNumber(value?.actual),
        val: metadata?.d_tim_g ? key : plain,
        trend: value?.trend,
        trendFlag: value?.trendFlag,
        show_trend: hasTrend && toNumber(value?.trend) !== undefined,
      },
      style: paint?.(value),
    };
  };
}

/*
 * Completes sections with the settings, sizes and order that widgets read, and packs them into
 * rows of twelve columns. Completion comes first, since packing measures sections by the
 * `dimension` it sets. The two also meet in `bodyHeight`: the chart height of a grid with linked
 * children is found by completing those children, packing them and adding up the rows.
 */
import { decoded } from '@core/values/encoded';
import { sum } from '@core/values/numbers';
import type { pageSection } from './section.records';
import { componentsOf, hasLinkedAnalysis, readComponent, readConfig, readRecord } from './section.rules';

const columns = 12;

/** A section as the server sends it, with all that the widgets expect to find on it. */
export function parseWidgetDataByWidget(dashboardId: number | undefined, section: pageSection): pageSection {
  // `metadata` goes before `config`, the reverse of `readConfig`. A section completed twice thus
  // starts again from the server's text, and its template is not decoded a second time.
  const config = { ...readRecord(section.metadata ?? section.config) };
  if (config.template) config.template = decoded(config.template);
  const components = componentsOf(section);
  const first = readComponent(components[0]);
  const renderType = section.renderType || (components[0]?.metadata ? (first.type ?? 'column') : undefined);
  // Widths may be text: "8" gives 8, while a missing, zero or unreadable width gives 6.
  const width = hasLinkedAnalysis(section) || config.enableLinkedAnalysis ? columns : Number(config.dimension?.width) || 6;
  const height = Number(config.dimension?.height) || undefined;

  // `chartHeight` reads the config, render type and size from this record, so it can only run once
  // the record is built. Components with equal `displayOrder` are sorted by id; those of a "oner"
  // keep the server's order.
  const completed: pageSection = {
    ...section,
    config,
    renderType,
    chartType: renderType,
    dimension: { width, height },
    uom: config.uom ?? first.uom ?? section.uom,
    pageId: section.pageId ?? dashboardId,
    pageSectionComponentData:
      section.type === 'oner'
        ? components
        : components.toSorted((a, b) => (a.displayOrder ?? 0) - (b.displayOrder ?? 0) || a.id - b.id),
  };
  return height ? { ...completed, dimension: { width, height, chartHeight: chartHeight(completed) } } : completed;
}

export const parseWidgets = (dashboardId: number | undefined, sections: pageSection[] | undefined) =>
  (sections ?? []).map(section => parseWidgetDataByWidget(dashboardId, section));

/** Sorts by a number. Records without it keep their order. */
export const sortByProp = <K extends string, T extends Partial<Record<K, number>>>(list: T[], property: K) =>
  list.toSorted((a, b) => Number(a[property]) - Number(b[property]) || 0);

/** Some sections are only for those who administer dashboards. */
export const isVisible = ({ isLeftOut, visibility }: pageSection, isDashAdmin: boolean) =>
  !isLeftOut && (isDashAdmin || !visibility?.startsWith('0'));

const widthOf = (section: pageSection) => Number(section.dimension?.width ?? 0);
const heightOf = (section: pageSection) => section.dimension?.height ?? 0;

/** What is left of a section's height for the chart, in pixels. */
function chartHeight(section: pageSection): number {
  const { note, date_summary } = readConfig(section);
  const taken = sum([section.name ? 21 : 0, note ? 17 : 0, date_summary?.enable ? 12 : 0, linkedControlsHeight(section)]);
  // A body of 109 with a name and a note leaves 109 - 38 = 71. The result never falls below
  // `taken`, so a low section does not get a negative height.
  return Math.max(bodyHeight(section) - taken, taken);
}

function bodyHeight(section: pageSection): number {
  if (!hasLinkedAnalysis(section)) return heightOf(section) - 91;
  if (section.renderType !== 'grid' || readConfig(section).isNextRow) return heightOf(section) + 36;
  const children = parseWidgets(section.pageId, section.childPageSections).filter(child => !readConfig(child).groupId);
  // Children of group 0 pass the filter above and take up room in the rows, but their height
  // counts only in a "oner".
  const counts = (child: pageSection) => readConfig(child).groupId === undefined || section.type === 'oner';
  // The leading 0 keeps a row without counted children from giving -Infinity.
  const tallest = (row: WidgetRow) => Math.max(0, ...row.flat(2).filter(counts).map(heightOf));
  return Math.max(heightOf(section), sum(setWidgetRow(children).map(tallest)));
}

function linkedControlsHeight(section: pageSection): number {
  if (!section.isLinkedAnalysis) return 0;
  const { type, date_summary, drillDownArray, multiDimensionArray } = readConfig(section);
  const width = widthOf(section);
  const switches = drillDownArray && multiDimensionArray ? 45 : 0;
  // A heatmap of width 4 with both arrays needs 45 + 75 = 120. Widths not in the table, such as 5
  // or 7, add nothing.
  if (type === 'heatmap') return switches + (width > 7 ? 40 : ({ 6: 55, 4: 75, 3: 95 }[width] ?? 0));
  if (type !== 'transactional' || !date_summary || date_summary.enable || width === 5) return switches;
  return switches + (width > 5 ? 12 : 50);
}

/** Sections one under the other, some of them two side by side. */
type Stack = (pageSection | pageSection[])[];
type WidgetRow = (pageSection | Stack)[];

/** Packs sections into rows of twelve columns. */
export function setWidgetRow(sections: pageSection[], isDashAdmin = false): WidgetRow[] {
  const rows: WidgetRow[] = [];
  let open: pageSection[] = [];
  // `open` gets a new array instead of being emptied, because the row just pushed may be that same
  // array.
  const close = (row: WidgetRow = open) => {
    if (row.length) rows.push(row);
    open = [];
  };

  for (let index = 0; index < sections.length; index++) {
    const section = sections[index];
    if (!isVisible(section, isDashAdmin)) continue;
    if (sum([...open, section].map(widthOf)) > columns) close();
    open.push(section);
    if (sum(open.map(widthOf)) < columns) continue;
    const next = sections.at(index + 1);
    const row = next && isVisible(next, isDashAdmin) ? fillGap(open, next) : open;
    // `next` may sit two levels deep inside a stack, hence `flat(2)`. Without this step it would
    // be placed again in the following row.
    if (next && row.flat(2).includes(next)) index++;
    close(row);
  }
  close();
  return rows;
}

/** The next section moves up when there is room for it under the last ones of a full row. */
function fillGap(row: pageSection[], next: pageSection): WidgetRow {
  if (row.length < 3) return row;
  const [previous, last] = row.slice(-2);
  const gap = Math.max(...row.map(heightOf)) - heightOf(last);
  if (gap <= 0 || gap < heightOf(next)) return row;
  // A next section as wide as the last goes under it; one as wide as the last two together goes
  // under both. If neither fits but the first section has that joint width, the last two only
  // become a stack of their own, and `next` starts a new row.
  if (widthOf(next) === widthOf(last)) return [...row.slice(0, -1), [last, next]];
  const both = widthOf(previous) + widthOf(last);
  if (widthOf(next) === both) return [...row.slice(0, -2), [[previous, last], next]];
  return widthOf(row[0]) === both ? [...row.slice(0, -2), [[previous, last]]] : row;
}

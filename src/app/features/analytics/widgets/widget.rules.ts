import { dateLabel } from '../data/date-utils';
import type { filterConfig } from '../data/filter.records';
import type { pageSection } from '../data/section.records';
import { dateFilter, readConfig } from '../data/section.rules';
import type { WidgetLabels } from '../data/widget-labels';

/** So many rows and columns of a table fit on a card. */
export const onCard = 3;

/** The period of a section: as the server answered it, or else as it was asked for. */
export function customDateSummary(section: pageSection, labels: WidgetLabels, filter?: filterConfig): string {
  const { summary, showDataUpdateTime } = readConfig(section).date_summary ?? {};
  const answered = dateFilter(section);
  if (!answered) return filter?.enabled ? dateLabel({ range: filter.range, dv: filter.enddate, sd: filter.startdate }) : '';
  return dateLabel({
    labels,
    range: answered.range,
    dv: answered.dv ?? answered.end_date ?? section.dataVersion,
    sd: answered.sd,
    ed: answered.end_date,
    startDataVersion: answered.startDataVersion,
    cd_summary: typeof summary === 'string' ? summary.toUpperCase() : undefined,
    isToShowTime: showDataUpdateTime,
  });
}

/** The server does not know which map a drill has led to. Whoever the section is shared with has only its metadata. */
export function withMap(section: pageSection, mapCode: string | undefined): pageSection {
  if (!mapCode) return section;
  const config = { ...readConfig(section), mapCode };
  return { ...section, config, metadata: JSON.stringify(config) };
}

/** An address as a whole URI. What the browser has escaped already stays as it is. */
export const encodedOnce = (address: string) => encodeURI(address).replace(/%25(?=[\da-f]{2})/gi, '%');

/** Id of the element with a widget's content. One section can be on a card and on a page at the same time. */
export const getId = (sectionId: number, renderType: number, isInsight = false) =>
  `widget_${sectionId}_${renderType}${isInsight ? '_insight' : ''}`;

import { dateFormat } from '../data/date-utils';
import type { TimeFilter } from '../data/filter.records';
import type { WidgetLabels } from '../data/widget-labels';

/** What the period before a range is called: by a widget word where there is one. */
const rangeMap = new Map<string, [key: string | undefined, text: string]>([
  ['ytd', ['dashboardLastYear', 'Last Year']],
  ['htd', [undefined, 'Last Half Year']],
  ['qtd', ['dashboardLastQuarter', 'Last Quarter']],
  ['mtd', ['dashboardLastMonth', 'Last Month']],
  ['wtd', ['dashboardLastWeek', 'Last Week']],
  ['day', ['dashboardLastDay', 'Last Day']],
  ['fy', [undefined, 'Last Fiscal Year']],
  ['fh', [undefined, 'Last Fiscal Half Year']],
  ['fq', [undefined, 'Last Fiscal Quarter']],
  ['fw', [undefined, 'Last Fiscal Week']],
  ['fm', [undefined, 'Last Fiscal Month']],
]);

/** The name of what the figures are held against: their target, or another period. */
export function getCompareName({ range, compare, tsd, ted }: TimeFilter = {}, labels: WidgetLabels): string {
  if (range && compare === 'LYPP') return 'Last Year';
  if (range && compare === 'CSPP' && tsd && ted) return `${dateFormat(tsd)} - ${dateFormat(ted)}`;
  if (!range || compare !== 'CYPP') return labels.target ?? 'Target';
  const [key = '', text = 'Previous Period'] = rangeMap.get(range) ?? [];
  return labels[key] ?? text;
}

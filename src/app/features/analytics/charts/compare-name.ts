/*
 * Picks the words for a comparison from the filter's compare code: last year, a pair of dates, the
 * target, or the period before the range. A text in the labels wins over the built-in English one.
 */
import { dateFormat } from '../data/date-utils';
import type { TimeFilter } from '../data/filter.records';
import type { WidgetLabels } from '../data/widget-labels';

/** What the period before a range is called. */
const rangeMap = new Map<string, [key: string, text: string]>([
  ['ytd', ['dashboardLastYear', 'Last Year']],
  ['htd', ['dashboardLastHalfYear', 'Last Half Year']],
  ['qtd', ['dashboardLastQuarter', 'Last Quarter']],
  ['mtd', ['dashboardLastMonth', 'Last Month']],
  ['wtd', ['dashboardLastWeek', 'Last Week']],
  ['day', ['dashboardLastDay', 'Last Day']],
  ['fy', ['dashboardLastFiscalYear', 'Last Fiscal Year']],
  ['fh', ['dashboardLastFiscalHalfYear', 'Last Fiscal Half Year']],
  ['fq', ['dashboardLastFiscalQuarter', 'Last Fiscal Quarter']],
  ['fw', ['dashboardLastFiscalWeek', 'Last Fiscal Week']],
  ['fm', ['dashboardLastFiscalMonth', 'Last Fiscal Month']],
]);

/** The name of what the figures are held against: their target, or another period. */
export function getCompareName({ range, compare, tsd, ted }: TimeFilter = {}, labels: WidgetLabels): string {
  if (range && compare === 'LYPP') return labels['dashboardLastYear'] ?? 'Last Year';
  // Unless both dates are set, CSPP falls through to the next line and is called the target.
  if (range && compare === 'CSPP' && tsd && ted) return `${dateFormat(tsd)} - ${dateFormat(ted)}`;
  if (!range || compare !== 'CYPP') return labels.target ?? 'Target';
  // A range that the map doesn't hold gives an empty list, so both defaults apply and the name is
  // 'Previous Period' unless the labels have their own.
  const [key = 'dashboardPreviousPeriod', text = 'Previous Period'] = rangeMap.get(range) ?? [];
  return labels[key] ?? text;
}

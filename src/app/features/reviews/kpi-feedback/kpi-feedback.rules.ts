import type { Kpi } from '@core/records/scorecard';
import type { KpiListOptions } from '@ui/kpi/kpi-list';
import { type EntryKind, getKpiMeta } from '@ui/kpi/kpi.rules';

/** Feedback on a group is shown with its children. Of several entries the last one decides. */
export function kpisOfFeedback(kpiDataList: Kpi[] | null | undefined): Kpi[] {
  const children = kpiDataList?.at(-1)?.childKpis;
  return children?.length ? children : (kpiDataList ?? []);
}

/** Unlike in a review, the program has no say here, and the unit "Date" takes a number. */
export function actualKind({ kpiType, uom, isTextKpi }: Pick<Kpi, 'kpiType' | 'uom' | 'isTextKpi'>): EntryKind {
  if (kpiType === 'INITIATIVE') return 'date';
  return isTextKpi || uom === 'Text' || uom === 'No Unit' ? 'text' : 'number';
}

const asOneGroup = (kpiList: Kpi[]) => [{ id: 0, name: '', kpiList }];

/** A row for each KPI. Feedback is on a group as a whole, whose children stand with it once it is opened. */
export const rowsOf = (kpis: Kpi[]) => asOneGroup(kpis.map(kpi => ({ ...kpi, groupKpi: false, isGroupKpi: false })));

export const withChildren = (kpi: Kpi) => asOneGroup([{ ...kpi, groupKpi: !!kpi.childKpis?.length }]);

export const feedbackListOptions: KpiListOptions = {
  meta: getKpiMeta,
  headings: 'none',
  groups: 'fixed',
  score: true,
  bar: true,
  barWithoutFigure: true,
  ids: ({ kpi: { kpiId } }) => ({
    name: `kpiFeedbackReviewKpiName_${kpiId}`,
    meta: `kpiFeedbackReviewChildMeta_${kpiId}`,
    score: `kpiFeedbackReviewCurrAvchivement_${kpiId}`,
    bar: `kpiFeedbackReviewPerc_${kpiId}`,
  }),
};

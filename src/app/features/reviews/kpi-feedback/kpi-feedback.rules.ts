import type { Kpi } from '@core/records/scorecard';
import type { KpiListOptions } from '@ui/kpi/kpi-list';
import type { EntryKind } from '@ui/kpi/kpi.rules';

/** Feedback on a group is shown with its children. Of several entries the last one decides. */
export function kpisOfFeedback(kpiDataList: Kpi[] | null | undefined): Kpi[] {
  const children = kpiDataList?.at(-1)?.childKpis;
  return children?.length ? children : (kpiDataList ?? []);
}

/** Unlike in a review, the program has no say here, and the unit "Date" takes a number. */
export function actualKind({ kpiType, uom }: Pick<Kpi, 'kpiType' | 'uom'>): EntryKind {
  if (kpiType === 'INITIATIVE') return 'date';
  return uom === 'Text' || uom === 'No Unit' ? 'text' : 'number';
}

/** KPIs without a perspective, as a `kpi-list` takes them. */
export const asOneGroup = (kpiList: Kpi[]) => [{ id: 0, name: '', kpiList }];

export const feedbackListOptions: KpiListOptions = {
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

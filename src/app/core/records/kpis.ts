/*
 * Finds and changes KPIs nested in perspectives, themes and groups. Lookup flattens the tree and
 * takes the first match, while a change rebuilds the tree, so the objects passed in stay as they
 * were.
 */
import { isSame } from '../values/likeness';
import type { Kpi, ScorecardPerspective } from './scorecard';

type Perspectives<K> = ScorecardPerspective<K>[] | null | undefined;

/** The KPIs wherever they stand: in a perspective, a theme or a group. */
export const allKpis = <K extends Kpi>(perspectives: Perspectives<K>) =>
  (perspectives ?? [])
    .flatMap(({ kpiList, themeList }) => [kpiList, ...(themeList ?? []).map(theme => theme.kpiList)])
    .flatMap(kpis => kpis ?? [])
    .flatMap(kpi => [kpi, ...((kpi.childKpiList ?? []) as K[]), ...((kpi.childKpis ?? []) as K[])]);

/**
 * If an id occurs twice, a perspective's own list wins over its themes; undefined if nothing
 * matches.
 */
export const kpiIn = <K extends Kpi>(perspectives: Perspectives<K>, kpiId: number) =>
  allKpis(perspectives).find(kpi => isSame(kpi.kpiId, kpiId));

/** All of them, with that one changed. */
export function withKpi<K extends Kpi>(perspectives: Perspectives<K>, kpiId: number, changes: Partial<K>) {
  // Child lists are written after the changes, so a childKpiList given there is replaced by the
  // rebuilt one.
  const within = (kpis: K[] | undefined): K[] | undefined =>
    kpis?.map(kpi => ({
      ...kpi,
      ...(isSame(kpi.kpiId, kpiId) && changes),
      childKpiList: within(kpi.childKpiList as K[]),
      childKpis: within(kpi.childKpis as K[]),
    }));
  return perspectives?.map(perspective => ({
    ...perspective,
    kpiList: within(perspective.kpiList),
    themeList: perspective.themeList?.map(theme => ({ ...theme, kpiList: within(theme.kpiList) })),
  }));
}

import type { Kpi, ScorecardPerspective, ScorecardTheme } from '@core/records/scorecard';

/** The KPIs below one heading. */
export interface KpiBlock<K> {
  perspective: ScorecardPerspective<K>;
  theme?: ScorecardTheme<K>;
  kpis: K[];
}

/** Each perspective's own KPIs, then those of its themes. What is empty is left out, unless it is asked for. */
export function blocksOf<K extends Kpi>(
  perspectives: ScorecardPerspective<K>[] | null | undefined,
  keepsEmpty = false,
): KpiBlock<K>[] {
  return (perspectives ?? [])
    .flatMap(perspective => [
      { perspective, kpis: perspective.kpiList ?? [] },
      ...(perspective.themeList ?? []).map(theme => ({ perspective, theme, kpis: theme.kpiList ?? [] })),
    ])
    .filter(({ kpis }) => keepsEmpty || kpis.length);
}

/** Only so many rows, counted from the top. */
export function firstRows<K>(blocks: KpiBlock<K>[], most: number): KpiBlock<K>[] {
  let room = most;
  return blocks.flatMap(block => {
    if (room <= 0) return [];
    const kpis = block.kpis.slice(0, room);
    room -= kpis.length;
    return { ...block, kpis };
  });
}

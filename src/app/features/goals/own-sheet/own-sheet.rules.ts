import type { Kpi, Scorecard } from '@core/records/scorecard';
import type { TextValues } from '@core/texts/texts';
import { sum } from '@core/values/numbers';
import type { SubmitErrorKey } from '../goal.records';

interface Message {
  key: string;
  values: TextValues;
}

type Sheet = Partial<Scorecard>;

/** Neither is known unless both are. */
function kpiRange({ minMaxKpi }: Sheet): { minKPI?: string; maxKPI?: string } {
  const [minKPI, maxKPI] = String(minMaxKpi ?? '').split('-');
  return maxKPI === undefined ? {} : { minKPI: minKPI.trim(), maxKPI: maxKPI.trim() };
}

export function countWarning(scorecard: Sheet): Message | undefined {
  const { minKPI, maxKPI } = kpiRange(scorecard);
  const count = Number(scorecard.totalKpiCount);
  if (maxKPI && count > Number(maxKPI)) return { key: 'kpiMaxErrorMsg', values: { maxKPI } };
  return minKPI && count < Number(minKPI) ? { key: 'kpiMinErrorMsg', values: { minKPI } } : undefined;
}

/** What the server has against a submission, as far as it names limits that are known here. */
export function refusalMessages(reasons: { key: string }[] | null | undefined, scorecard: Sheet): Message[] {
  const { minKPI, maxKPI } = kpiRange(scorecard);
  const valueFactory: Record<SubmitErrorKey, string | number | undefined> = {
    SCORECARD_TOTAL_WEIGHTAGE: scorecard.maxTotalWeightage,
    STRATEGY_TOTAL_WEIGHTAGE: scorecard.minStrategyContribution,
    SCORECARD_MIN_NUM_KPI: minKPI,
    SCORECARD_MAX_NUM_KPI: maxKPI,
    SCORECARD_INITIATIVE_TOTAL_WEIGHTAGE: scorecard.maxInitiativeWeightage,
    SCORECARD_CONTAINS_REJECTED_KPI: '',
  };
  return (reasons ?? [])
    .filter(({ key }) => Object.hasOwn(valueFactory, key))
    .map(({ key }) => ({ key, values: { key: valueFactory[key as SubmitErrorKey] } }));
}

export function isGroupFull({ childKpiList }: Pick<Kpi, 'childKpiList'>): boolean {
  const weight = sum((childKpiList ?? []).map(({ weightage }) => Number(weightage ?? 0)));
  // 33.3 + 33.3 + 33.4 falls short of 100 in binary.
  return Number(weight.toFixed(6)) >= 100;
}

/** What the first answer has told of a sheet holds for the whole visit: later ones need not repeat it. */
export function reloaded(answer: Scorecard, before: Sheet = {}): Scorecard {
  const { minMaxKpi, supPublishScorecardList, declinerSupervisorData, competencyEnabled } = before;
  return {
    ...answer,
    ...(minMaxKpi && { minMaxKpi }),
    ...(supPublishScorecardList?.length && { supPublishScorecardList }),
    ...(declinerSupervisorData && { declinerSupervisorData }),
    ...(competencyEnabled && { competencyEnabled }),
  };
}

/** The rows of the status card. `word` stands in front of the limit. */
export const limitRows = (it: Sheet) => [
  { label: 'totalWeightage', word: 'max', limit: it.maxTotalWeightage, value: it.totalWeightage, id: 'TotalWeightage' },
  { label: 'NoOfKPIs', word: '', limit: it.minMaxKpi, value: it.totalKpiCount, id: 'TotalKpiCount' },
  { label: 'cascadedeKPIs', word: 'min', limit: it.minCoreKpiWeightage, value: it.coreKpiWeightage, id: 'CoreKpiWeightage' },
  { label: 'individualKpis', word: 'max', limit: it.maxIndKpiWeightage, value: it.indKpiWeightage, id: 'IndKpiWeightage' },
  {
    label: 'initiativeWeightage',
    word: 'max',
    limit: it.maxInitiativeWeightage,
    value: it.initiativeWeightage,
    id: 'InitiativeWeightage',
  },
  {
    label: 'systemKPI',
    word: 'min',
    limit: it.minSystemKpiWeightage,
    value: it.systemKPIWeightage,
    id: 'systemKpiWeightageColor',
  },
];

/*
 * Adds up the weightages of a sheet and holds them against the limits of its program. Both
 * brokenLimits and checkOf start from totalsOf: the first returns keys, the second ready
 * sentences, split into errors and advice. Nothing is stored, so the results hold only for the
 * sheet as it is at the call.
 */
import { escapeMarkup } from '../../src/app/core/display/escape';
import type { SubmitCheck, SubmitErrorKey } from '../../src/app/features/goals/goal.records';
import { strategies } from './catalogue';
import { childrenOf, type Sheet, type StoredKpi, topKpis } from './goals.state';
import { sum } from './scores';

/**
 * Give it either top KPIs or the children of one group. A child weighs a share of its group, so a
 * mixture would count twice.
 */
const weightOf = (kpis: StoredKpi[]) => sum(kpis.map(({ weightage }) => weightage));

/** What the KPIs of a sheet add up to. */
export function totalsOf(sheet: Sheet) {
  // A group of 20 with children of 60 and 40 adds 20 to the weightages, not 120. The count works
  // the other way round: the two children count and the group does not.
  const kpis = topKpis(sheet);
  return {
    totalKpiCount: sheet.kpis.filter(({ isGroupKpi }) => !isGroupKpi).length,
    totalWeightage: weightOf(kpis),
    coreKpiWeightage: weightOf(kpis.filter(({ parentKpiId }) => parentKpiId)),
    indKpiWeightage: weightOf(kpis.filter(({ parentKpiId, isSystemKpi }) => !parentKpiId && !isSystemKpi)),
    initiativeWeightage: weightOf(kpis.filter(({ kpiType }) => kpiType === 'INITIATIVE')),
    systemKPIWeightage: weightOf(kpis.filter(({ isSystemKpi }) => isSystemKpi)),
    strategyContribution: weightOf(kpis.filter(({ strategyId }) => strategyId && strategyId !== strategies[0].id)),
  };
}

/** The limits of its program that a sheet breaks. */
export function brokenLimits(sheet: Sheet): SubmitErrorKey[] {
  const { maxTotalWeightage, minStrategyContribution = 0, maxInitiativeWeightage = 100, minMaxKpi = '' } = sheet.program;
  // "5-10" becomes 5 and 10. Both ends are allowed, as only a count below the first or above the
  // second breaks a limit.
  const [fewest, most] = minMaxKpi.split('-').map(Number);
  const totals = totalsOf(sheet);
  // The Record type demands an entry for each SubmitErrorKey, so a new key does not compile until
  // its rule stands here. The total has to match exactly; too little is as wrong as too much.
  const broken: Record<SubmitErrorKey, boolean> = {
    SCORECARD_TOTAL_WEIGHTAGE: totals.totalWeightage !== maxTotalWeightage,
    STRATEGY_TOTAL_WEIGHTAGE: totals.strategyContribution < minStrategyContribution,
    SCORECARD_MIN_NUM_KPI: totals.totalKpiCount < fewest,
    SCORECARD_MAX_NUM_KPI: totals.totalKpiCount > most,
    SCORECARD_INITIATIVE_TOTAL_WEIGHTAGE: totals.initiativeWeightage > maxInitiativeWeightage,
    SCORECARD_CONTAINS_REJECTED_KPI: sheet.kpis.some(({ decision }) => decision === 'REJECTED'),
  };
  return (Object.keys(broken) as SubmitErrorKey[]).filter(key => broken[key]);
}

/** Weightages that do not add up stand in the way. The rest is advice. */
export function checkOf(sheet: Sheet): Required<SubmitCheck> {
  const { maxTotalWeightage, minCoreKpiWeightage = 0, maxIndKpiWeightage = 100 } = sheet.program;
  const { totalWeightage, totalKpiCount, coreKpiWeightage, indKpiWeightage } = totalsOf(sheet);
  // Children of 60 and 30 are reported, since their group has to be filled to exactly 100.
  const errorMsg = sheet.kpis
    .filter(kpi => kpi.isGroupKpi && weightOf(childrenOf(sheet, kpi)) !== 100)
    .map(({ kpiName }) => `The KPIs in <b>${escapeMarkup(kpiName)}</b> have to add up to 100%.`);
  // Put at the front, so that the sheet as a whole is named before its groups.
  if (totalWeightage !== maxTotalWeightage)
    errorMsg.unshift(`The weightages add up to <b>${totalWeightage}%</b> instead of ${maxTotalWeightage}%.`);

  // The spelling is that of SubmitCheck, so it can only change together with that type.
  const waringMsg = [];
  if (coreKpiWeightage < minCoreKpiWeightage)
    waringMsg.push(`Less than ${minCoreKpiWeightage}% comes from your supervisor's KPIs.`);
  if (indKpiWeightage > maxIndKpiWeightage) waringMsg.push(`More than ${maxIndKpiWeightage}% are KPIs of your own.`);
  const count = `${totalKpiCount} ${totalKpiCount === 1 ? 'goal' : 'goals'}`;
  return { scorecardStatus: `<b>${sheet.program.programName}</b> holds ${count}.`, errorMsg, waringMsg };
}

/**
 * Only skills marked as applicable count. A program without a minimum asks for none.
 */
export function hasEnoughSkills({ skills, program }: Sheet): boolean {
  const count = (type: string) => skills.filter(skill => skill.applicable && skill.type === type).length;
  return count('TECHNICAL') >= (program.technicalMinCount ?? 0) && count('BEHAVIOUR') >= (program.behaviourMinCount ?? 0);
}

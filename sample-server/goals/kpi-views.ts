/*
 * Builds what is shown of a KPI: kpiFormOf gives the stored values with the lists to choose from,
 * and kpiInfoOf extends that with names looked up by id. The form leaves the name and description
 * unescaped, so each caller has to put its own escaped version over them, as filledForm and
 * kpiInfoOf do.
 */
import { escapeMarkup } from '../../src/app/core/display/escape';
import type { KpiInfo, KpiSkeleton } from '../../src/app/features/goals/goal.records';
import type { World } from '../shared/world';
import { frequencies, scales, strategies, units } from './catalogue';
import { goals, type Sheet, type StoredKpi } from './goals.state';
import { listed, shown, unitOf } from './views';

/** The values of a KPI and what can be chosen for them. What may be changed is for the route to add. */
export function kpiFormOf(sheet: Sheet, kpi: StoredKpi): KpiSkeleton {
  const { id, kpiName, description, weightage, isZeroWeightageKpi, privateKpi, groupId, secStrategyList, uom, frequencyKey } =
    kpi;
  const { target, textTarget, isTextKpi, targetAddsUp, targetDataList, masterScaleId, scaleData, basisOfScoring } = kpi;
  // A KPI without a known strategy has no place, and then strategyId, perspective and theme are
  // all undefined.
  const place = strategies.find(strategy => strategy.id === kpi.strategyId);
  return {
    ...{ kpiId: id, scorecardId: sheet.id, kpiName, description, weightage, isZeroWeightageKpi, privateKpi, groupId },
    ...{ target, textTarget, isTextKpi, targetAddsUp, targetDataList, masterScaleId, scaleData, basisOfScoring },
    perspectiveList: strategies,
    strategyId: place?.id,
    perspectiveId: place?.perspectiveId,
    themeId: place?.themeId,
    perspectiveName: place?.name,
    secStrategyList,
    uomList: units,
    uom,
    uomUnit: unitOf(kpi),
    frequencyList: frequencies,
    frequencyKey,
    frequency: frequencies.find(({ key }) => key === frequencyKey)?.id,
    cascadeType: kpi.cascadeType,
    isReset: kpi.isReset,
  };
}

export function kpiInfoOf(world: World, sheet: Sheet, kpi: StoredKpi): KpiInfo {
  const form = kpiFormOf(sheet, kpi);
  // Goes one step up only: the target shown is that of the direct parent. The lookup counts on the
  // parent still standing on some sheet, which removeKpi ensures by clearing parentKpiId wherever
  // it pointed to a removed KPI.
  const source = kpi.parentKpiId ? goals(world).kpi(kpi.parentKpiId).kpi : kpi;
  // Both tests are needed, since fieldsOf stores a KPI in words as a MEASURE too.
  const isMeasured = kpi.kpiType === 'MEASURE' && !kpi.isTextKpi;
  return {
    ...form,
    kpiName: escapeMarkup(kpi.kpiName),
    description: shown(kpi.description),
    groupName: shown(sheet.kpis.find(({ id }) => id === kpi.groupId)?.kpiName),
    secondaryStrategy: strategies.filter(({ id }) => kpi.secStrategyList?.includes(id)).map(({ name }) => name),
    originalTarget: listed(source).target,
    masterScaleName: scales.find(({ id }) => id === kpi.masterScaleId)?.name,
    achievementType: isMeasured ? 'Share of the target' : undefined,
    calculationMethod: kpi.targetType?.startsWith('AVERAGE') ? 'Average of the periods' : undefined,
  };
}

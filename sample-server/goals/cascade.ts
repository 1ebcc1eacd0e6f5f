import type { CascadeType } from '../../src/app/core/records/scorecard';
import type { CascadeAction, KpiBody, KpiSkeleton } from '../../src/app/features/goals/goal.records';
import type { SamplePerson } from '../shared/people';
import { allow, secondarySupervisorsOf, supervisorOf } from '../shared/rights';
import { found, type World } from '../shared/world';
import { scales } from './catalogue';
import { goals, isWithOwner, type KpiFields, type Sheet, type StoredKpi } from './goals.state';
import { asOption, fieldsOf, filledForm, fixedBy, kindOf, objectionTo, targetOf } from './kpi-forms';

const cascadeTypes: Record<CascadeAction, CascadeType> = { OWN: 'Owned', SHARE: 'Shared', SUPPORT: 'Supporting' };

export const resetChoices = ['CHANGE_SUBORD_KPI', 'KEEP_SUBORD_KPI'];

export const leadsWorkOf = (world: World, user: SamplePerson, person: SamplePerson) =>
  [supervisorOf(world, person), ...secondarySupervisorsOf(world, person)].includes(user);

/** The sheets of the team that are still being filled, in the same program. */
export const recipientsOf = (world: World, { owner, program }: Sheet) =>
  goals(world).sheets.filter(
    sheet => sheet.program.programId === program.programId && isWithOwner(sheet) && leadsWorkOf(world, owner, sheet.owner),
  );

/** What subordinates see of a sheet. */
export const openKpis = ({ kpis }: Sheet) => kpis.filter(({ privateKpi, isSystemKpi }) => !privateKpi && !isSystemKpi);

/** A KPI that can come to this sheet: an open one that a supervisor has published in the same program. */
export function offeredKpi(world: World, to: Sheet, id: number | string): StoredKpi {
  const { sheet, kpi } = goals(world).kpi(id);
  const isAbove = leadsWorkOf(world, sheet.owner, to.owner) && sheet.program.programId === to.program.programId;
  allow(isAbove && sheet.stage === 'published' && openKpis(sheet).includes(kpi) && !kpi.isGroupKpi, 'This KPI is not on offer');
  return kpi;
}

export const takersOf = (world: World, kpi: StoredKpi, cascadeType: CascadeType) =>
  goals(world)
    .takenFrom(kpi)
    .filter(taken => taken.cascadeType === cascadeType).length;

/** One person owns a KPI, or several share it, each of them once. Anybody can support one. */
export function rightsTo(world: World, kpi: StoredKpi, sheet: Sheet) {
  const hasIt = sheet.kpis.some(({ parentKpiId, cascadeType }) => parentKpiId === kpi.id && cascadeType !== 'Supporting');
  const canShare = kpi.kpiType !== 'INITIATIVE' && !hasIt && !takersOf(world, kpi, 'Owned');
  return { canShare, canOwn: canShare && !takersOf(world, kpi, 'Shared') };
}

export function linkOf(world: World, kpiId: number): KpiSkeleton {
  const { sheet } = goals(world).kpi(kpiId);
  const linkKpiList = openKpis(sheet)
    .filter(({ isGroupKpi }) => !isGroupKpi)
    .map(asOption);
  return { linkedKpiId: kpiId, linkedSupScorecardId: sheet.id, linkKpiList };
}

/** A supervisor's KPI as it would stand on that sheet. Only who supports a number can have it on another scale. */
export function cascadeFormOf(
  world: World,
  sheet: Sheet,
  kpi: StoredKpi,
  action: CascadeAction,
  scaleId?: number,
): KpiSkeleton {
  const copy: StoredKpi = { ...kpi, cascadeType: found(cascadeTypes[action]), groupId: null, isReset: false };
  const scale = scales.find(({ id, isAbsolute }) => id === scaleId && id !== kpi.masterScaleId && !isAbsolute);
  if (scale && action === 'SUPPORT' && kpi.kpiType === 'MEASURE' && !kpi.isTextKpi) {
    const valueAt = (percent: number) => ((Number(kpi.target) * percent) / 100).toFixed(sheet.program.tdp);
    copy.masterScaleId = scale.id;
    copy.scaleData = scale.scaleValues.map(level => ({ ...level, value: valueAt(level.persOfTarget) }));
  }
  return {
    ...filledForm(sheet, copy),
    ...(action === 'SUPPORT' && linkOf(world, kpi.id)),
    originalTarget: kpi.textTarget ?? kpi.target,
    clonedFromKpiId: kpi.id,
    clonedKpiCascadeType: kpi.cascadeType,
  };
}

/** What would be kept of a KPI that comes to a sheet, or why it cannot come. */
export function cascaded(world: World, sheet: Sheet, kpiId: number, action: CascadeAction, body: KpiBody) {
  const parent = offeredKpi(world, sheet, kpiId);
  const cascadeType = found(cascadeTypes[action]);
  const fields: KpiFields = { ...fieldsOf(sheet, body), ...fixedBy(parent, cascadeType), cascadeType, parentKpiId: parent.id };
  const { canOwn, canShare } = rightsTo(world, parent, sheet);
  const isAllowed = { OWN: canOwn, SHARE: canShare, SUPPORT: true }[action];
  return { fields, objection: isAllowed ? objectionTo(sheet, fields) : 'This KPI is owned or shared already' };
}

/** A KPI whose original has changed follows it, or stands alone from now on. */
export function resetTaken(world: World, taken: StoredKpi, original: StoredKpi, choice: string, by: SamplePerson) {
  if (choice === 'KEEP_SUBORD_KPI') Object.assign(taken, { parentKpiId: null, cascadeType: 'Individual', isPushed: false });
  else goals(world).changeKpi(taken, { ...kindOf(original), ...targetOf(original), isReset: true }, by);
}

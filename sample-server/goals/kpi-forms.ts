/*
 * Translates between stored KPIs and their forms, and judges whether a KPI can stand on its sheet.
 * On the way out, filledForm lays the values of a KPI over the lists and defaults of emptyForm. On
 * the way in, fieldsOf shapes the body, fixedBy brings back what a cascaded KPI may not change,
 * and objectionTo gives the first reason against the result. Nothing here changes the sheet;
 * storing is left to the caller.
 */
import { escapeMarkup } from '../../src/app/core/display/escape';
import { type CascadeType, isQualitative } from '../../src/app/core/records/scorecard';
import type { KpiBody, KpiEditableInput, KpiSkeleton, Named } from '../../src/app/features/goals/goal.records';
import { frequencies, periodsOf, scales, strategies, units } from './catalogue';
import { childrenOf, type KpiFields, type Sheet, type StoredKpi } from './goals.state';
import { kpiFormOf } from './kpi-views';
import { sum } from './scores';

const ofHolder: KpiEditableInput[] = ['DESCRIPTION', 'WEIGHTAGE', 'GROUP', 'PRIMARY_STRATEGY', 'KPI_LOCK'];
const ofTarget: KpiEditableInput[] = ['TARGET', 'TARGET_ADDS_UP', 'TARGET_SPLIT', 'TARGET_RULER'];
/**
 * filledForm compares with this very array, so inputsOf has to return it and not a copy.
 */
const all: KpiEditableInput[] = [...ofHolder, ...ofTarget, 'NAME', 'UOM', 'FREQUENCY', 'BASIS_OF_SCORING'];

/** Who owns a KPI takes it as it is. Who shares one has a target of their own. */
export const inputsOf = (cascadeType?: CascadeType) =>
  cascadeType === 'Owned' ? ofHolder : cascadeType === 'Shared' ? [...ofHolder, ...ofTarget] : all;

/**
 * The levels are left out here. A form carries those of one scale, in scaleData.
 */
export const scaleOptions = scales.map(({ id, name, isAbsolute }) => ({ id, name, isAbsolute }));

/**
 * The name comes out escaped, so whoever uses the option must not escape it again.
 */
export const asOption = ({ id, kpiName }: StoredKpi): Named => ({ id, name: escapeMarkup(kpiName) });

/** The groups of a sheet, or those in one place. */
export const groupsOf = ({ kpis }: Sheet, strategyId?: number) =>
  kpis.filter(kpi => kpi.isGroupKpi && (!strategyId || kpi.strategyId === strategyId)).map(asOption);

/**
 * The periods belong to the first frequency and the levels to the first scale, so the preselected
 * values fit each other. The catalogue needs at least one of each, or this throws.
 */
export const emptyForm = (sheet: Sheet): KpiSkeleton => ({
  perspectiveList: strategies,
  groupKpiList: groupsOf(sheet),
  uomList: units,
  frequencyList: frequencies,
  targetDataList: periodsOf(sheet.program, frequencies[0].key),
  scales: scaleOptions,
  masterScaleId: scales[0].id,
  scaleData: scales[0].scaleValues,
  editableInputs: all,
  hiddenFields: [],
  mandatoryFields: [],
});

/**
 * kpiFormOf names its keys even when the KPI has no value, so an undefined there replaces the
 * default of emptyForm. The lines after it must stay last: they put the escaped texts over the raw
 * ones. Scales are offered only where every input is open.
 */
export const filledForm = (sheet: Sheet, kpi: StoredKpi): KpiSkeleton => ({
  ...emptyForm(sheet),
  ...kpiFormOf(sheet, kpi),
  kpiName: escapeMarkup(kpi.kpiName),
  description: escapeMarkup(kpi.description ?? ''),
  editableInputs: inputsOf(kpi.cascadeType),
  scales: inputsOf(kpi.cascadeType) === all ? scaleOptions : [],
});

/** What a KPI measures, apart from its target. */
export function kindOf({ kpiName, kpiType, uom, frequencyKey, isTextKpi, basisOfScoring, masterScaleId }: KpiFields) {
  return { kpiName, kpiType, uom, frequencyKey, isTextKpi, basisOfScoring, masterScaleId };
}

/**
 * A deep copy, because periods and levels are arrays of objects. Without it two KPIs could share
 * them, and a change to one would show in the other.
 */
export function targetOf({ target, textTarget, targetAddsUp, targetDataList, scaleData }: KpiFields) {
  return structuredClone({ target, textTarget, targetAddsUp, targetDataList, scaleData });
}

/** What stays as it is in the original, whatever was sent. */
export function fixedBy(original: KpiFields, cascadeType?: CascadeType): Partial<KpiFields> {
  // An owned KPI keeps both its kind and its target. A shared one keeps its kind, so a target that
  // was sent gets through. For the others nothing is held back.
  if (cascadeType === 'Owned') return { ...kindOf(original), ...targetOf(original) };
  return cascadeType === 'Shared' ? kindOf(original) : {};
}

/** A body as it is kept. */
export function fieldsOf(sheet: Sheet, body: KpiBody): KpiFields {
  // An unknown id leaves the unit undefined. That is not refused here but in objectionToTarget.
  const unit = units.find(({ id }) => id === body.uom)?.name;
  const group = sheet.kpis.find(({ id }) => id === body.groupId);
  const target = String(body.target ?? '');
  // The zero-weightage flag wins over any number sent with it. Inside a group the strategy of the
  // group counts and the one in the body is ignored.
  const fields = {
    kpiName: String(body.kpiName ?? '').trim(),
    description: body.description ?? '',
    weightage: body.isZeroWeightageKpi ? 0 : Number(body.weightage),
    isZeroWeightageKpi: !!body.isZeroWeightageKpi,
    privateKpi: !!body.privateKpi,
    groupId: body.groupId ?? null,
    strategyId: (group ?? body).strategyId ?? null,
    uom: body.uom,
    target,
  };
  // Qualitative programs keep neither scale nor frequency. For a unit of words, the one target
  // also serves as textTarget, and the periods are stored as they were sent.
  if (isQualitative(sheet.program)) {
    const isTextKpi = unit === 'Text' || unit === 'No Unit';
    const { targetDataList } = body;
    return { ...fields, kpiType: 'QUALITATIVE', isTextKpi, textTarget: isTextKpi ? target : undefined, targetDataList };
  }

  const { secStrategyList, frequencyKey, targetAddsUp, masterScaleId, scaleData, basisOfScoring } = body;
  // The list of periods comes from the program, and the body only fills in targets by periodId.
  // Periods that the program does not have are dropped. Days and words are not split into periods
  // at all.
  const periods = unit === 'Date' || unit === 'Text' ? [] : periodsOf(sheet.program, frequencyKey);
  const sent = (periodId: number) => body.targetDataList?.find(period => period.periodId === periodId)?.target;
  return {
    ...fields,
    ...{ secStrategyList, frequencyKey, targetAddsUp, masterScaleId, scaleData, basisOfScoring },
    kpiType: unit === 'Date' ? 'INITIATIVE' : 'MEASURE',
    isTextKpi: unit === 'Text',
    textTarget: unit === 'Text' ? body.textTarget : undefined,
    targetDataList: periods.map(period => ({ ...period, target: String(sent(period.periodId) ?? '') })),
  };
}

const isNumber = (value: unknown) => value !== '' && Number.isFinite(Number(value));

/** Why a KPI cannot stand on this sheet like that, if it cannot. */
export function objectionTo(sheet: Sheet, fields: KpiFields, before?: StoredKpi): string | undefined {
  const { kpiName, weightage, isZeroWeightageKpi, groupId, strategyId } = fields;
  const group = sheet.kpis.find(kpi => kpi.isGroupKpi && kpi.id === groupId);
  const siblings = group ? childrenOf(sheet, group).filter(kpi => kpi !== before) : [];
  // Children weigh shares of their group, which holds 100. Siblings of 60 and 30 leave room for
  // 10. While a KPI of 40 is edited beside one of 60, it is left out itself, so the room is 40 and
  // it can stay as it is.
  const room = sum([100, ...siblings.map(kpi => -kpi.weightage)]);

  if (!kpiName) return 'A KPI needs a name';
  if (isZeroWeightageKpi && !sheet.program.zeroWeightageKpiEnabled) return 'Every KPI of this program needs a weightage';
  // Written as a negated range so that NaN, for which every comparison is false, is refused too.
  if (!isZeroWeightageKpi && !(weightage > 0 && weightage <= 100)) return 'A weightage lies above 0 and at most at 100';
  if (groupId && !group) return 'This group is no longer there';
  if (weightage > room) return `Only ${room}% are left in this group`;
  if (strategyId && !strategies.some(({ id, isDisabled }) => id === strategyId && !isDisabled))
    return 'No KPI can stand in this perspective';
  // The sum of the whole sheet is not looked at here; checkOf and brokenLimits do that.
  return fields.isGroupKpi ? undefined : objectionToTarget(sheet, fields);
}

function objectionToTarget({ program }: Sheet, fields: KpiFields): string | undefined {
  const { uom, target = '', isTextKpi, textTarget, targetAddsUp, targetDataList = [], scaleData, frequencyKey } = fields;
  const unit = units.find(({ id }) => id === uom)?.name;
  // The periods of a qualitative KPI are not judged, so they are left out before the number
  // checks.
  const parts = isQualitative(program) ? [] : targetDataList.map(period => period.target);
  if (!unit) return 'A KPI needs a unit';
  if (!isQualitative(program) && !(scaleData?.length && frequencies.some(({ key }) => key === frequencyKey)))
    return 'A KPI needs a scale and a frequency';
  // This comes before the checks for dates and numbers, because words would fail both.
  if (isTextKpi) return textTarget?.trim() ? undefined : 'A KPI needs a target';
  // These are strings, so the comparison follows the calendar only while all three are written
  // year first, with padded months and days. The first and last day are allowed.
  if (unit === 'Date')
    return target >= program.startDate && target <= program.endDate ? undefined : 'The target lies outside the program';
  if (![target, ...parts].every(isNumber)) return 'The target and those of its periods have to be numbers';
  const total = sum(parts.map(Number));
  // With a target of 100, quarters of 25, 25, 25 and 20 are refused because they add up to 95. A
  // KPI without periods has nothing to compare.
  if (targetAddsUp && parts.length && total !== Number(target))
    return `The periods add up to ${total} instead of ${Number(target)}`;
  return undefined;
}

export const refused = (errorMessage: string) => ({ success: false, errorMessage });

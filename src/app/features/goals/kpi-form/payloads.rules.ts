import { isQualitative, type Scorecard } from '@core/records/scorecard';
import { readTheSame } from '@core/values/likeness';
import { rebased } from '@core/values/rebased';
import type { GroupKpiBody, KpiBody, KpiSkeleton, PushKpiBody } from '../goal.records';
import { isScaleDataValid } from './checks.rules';
import { chosenId, draftOf, hasTextScale, targetLevel, unitKind, type FormContext, type KpiDraft } from './kpi-draft';
import { fixed, levelValue } from './rulers.rules';

/** The supervisor's KPI that is taken over, and the scorecard that gets it. */
export interface CascadeIds {
  kpiId?: number;
  scorecardId?: number;
}

const isDate = (draft: KpiDraft, scorecard: Scorecard) => unitKind(draft.uomUnit, scorecard) === 'date';

const uomOf = ({ uomList, uomUnit, uom }: KpiDraft) => uomList?.find(({ name }) => name === uomUnit)?.id ?? uom;

function targetOf(draft: KpiDraft, { scorecard, skeleton }: FormContext) {
  if (hasTextScale(draft, scorecard)) return draft.scaleData[targetLevel]?.fromPoint;
  if (unitKind(draft.uomUnit, scorecard) !== 'number') return draft.target;
  const target = fixed(draft.target, scorecard);
  // What nobody has touched keeps decimals that the scorecard has no place for.
  return draft.target === String(skeleton.target) && Number(target) !== Number(draft.target) ? draft.target : target;
}

/** What every body tells. */
const basics = (draft: KpiDraft, context: FormContext): KpiBody => ({
  kpiName: draft.kpiName,
  description: draft.description ?? null,
  weightage: draft.isZeroWeightageKpi ? 0 : draft.weightage,
  perspectiveId: chosenId(draft.perspectiveId),
  kpiType: isDate(draft, context.scorecard) ? 'INITIATIVE' : 'MEASURE',
  target: targetOf(draft, context),
  uom: uomOf(draft),
  privateKpi: draft.privateKpi,
  strategyId: chosenId(draft.strategyId),
  isZeroWeightageKpi: draft.isZeroWeightageKpi,
});

/** What only a program that measures has. */
const measure = (draft: KpiDraft): KpiBody => ({
  targetAddsUp: !!draft.targetAddsUp,
  frequencyKey: draft.frequencyKey,
  frequency: draft.frequencyList?.find(({ key }) => key === draft.frequencyKey)?.id ?? draft.frequency,
  scaleData: draft.scaleData.map(level => (levelValue(level) ? level : { ...level, value: null })),
  kpiScaleId: draft.kpiScaleId,
  themeId: draft.themeId,
  basisOfScoring: draft.basisOfScoring,
  secStrategyList: draft.secStrategyList ?? null,
  masterScaleId: draft.masterScaleId ?? null,
});

const textFields = (draft: KpiDraft, scorecard: Scorecard): KpiBody =>
  unitKind(draft.uomUnit, scorecard) === 'text' ? { textTarget: draft.textTarget, isTextKpi: true } : { isTextKpi: false };

const getTargetDataListValue = (draft: KpiDraft) =>
  draft.targetDataList.map(({ periodId, target }) => ({ periodId, target: target ?? null }));

export function constructCreateKpiPayload(draft: KpiDraft, context: FormContext): KpiBody {
  const { scorecard, skeleton } = context;
  const body = { ...basics(draft, context), scorecardId: scorecard.scorecardId, groupId: chosenId(draft.groupId) };
  // A goal is sent back as its skeleton, filled in.
  if (isQualitative(scorecard)) return { ...skeleton, ...body, cascadeType: 'INDIVIDUAL' };
  return {
    ...body,
    ...measure(draft),
    ...(!isScaleDataValid(draft, scorecard) && { scaleData: [] }),
    ...textFields(draft, scorecard),
    ...(!isDate(draft, scorecard) && { targetDataList: getTargetDataListValue(draft) }),
  };
}

export function constructUpdateKpiPayload(draft: KpiDraft, context: FormContext, ids: CascadeIds = {}): KpiBody {
  const { scorecard, cascadeType } = context;
  return {
    kpiId: draft.kpiId,
    ...basics(draft, context),
    scorecardId: draft.scorecardId,
    groupId: chosenId(draft.groupId),
    linkedKpiId: draft.linkedKpiId,
    ...(!isQualitative(scorecard) && { ...measure(draft), isReset: draft.isReset }),
    ...(cascadeType && { scorecardId: ids.scorecardId, parentKpiId: ids.kpiId }),
    ...(!isDate(draft, scorecard) && { targetDataList: draft.targetDataList }),
    ...textFields(draft, scorecard),
  };
}

export function constructPushKpiPayload(
  draft: KpiDraft,
  context: FormContext,
  push: Omit<PushKpiBody, 'updatedKpiData'>,
): PushKpiBody {
  const { kpiId, linkedKpiId, resetType, isReset, cascadeType, clonedFromKpiId, clonedKpiCascadeType, displayOrder } = draft;
  const goal = { kpiId, ...basics(draft, context), linkedKpiId };
  if (isQualitative(context.scorecard)) return { ...push, updatedKpiData: goal };

  const carried = { resetType, isReset, cascadeType, clonedFromKpiId, clonedKpiCascadeType, displayOrder };
  const targetDataList = draft.targetDataList.map(period => {
    const target = parseFloat(String(period.target));
    return { ...period, target: isNaN(target) ? null : target };
  });
  return {
    ...push,
    updatedKpiData: { ...goal, ...measure(draft), ...carried, targetDataList, ...textFields(draft, context.scorecard) },
  };
}

export const constructGroupKpiPayload = (draft: KpiDraft, { scorecard }: FormContext): GroupKpiBody => ({
  kpiName: draft.kpiName,
  description: draft.description ?? '',
  weightage: draft.weightage ?? '',
  perspectiveId: chosenId(draft.perspectiveId),
  scorecardId: scorecard.scorecardId,
  strategyId: chosenId(draft.strategyId),
  themeId: draft.themeId ?? null,
  secStrategyList: draft.secStrategyList ?? [],
});

/** These follow from each other, so they stay or change together: what a KPI measures, and where it stands. */
const wholes = [
  'kpiType uom target textTarget isTextKpi scaleData kpiScaleId masterScaleId frequencyKey frequency targetAddsUp targetDataList',
  'strategyId perspectiveId themeId',
].map(fields => fields.split(' '));

/** The body of a form, laid over the KPI as it is stored by then: what others have changed meanwhile stays. */
export function overStored<Body extends object>(
  draft: KpiDraft,
  context: FormContext,
  bodyOf: (draft: KpiDraft, context: FormContext) => Body,
) {
  const unchanged = (skeleton: KpiSkeleton) => bodyOf(draftOf({ ...context, skeleton }), { ...context, skeleton });
  return (stored: KpiSkeleton): Body => {
    const [now, opened, edited] = [unchanged(stored), unchanged(context.skeleton), bodyOf(draft, context)];
    const isChanged = (field: string) => !readTheSame(opened[field as keyof Body], edited[field as keyof Body]);
    const kept = wholes.map(fields => pick(fields.some(isChanged) ? edited : now, fields));
    return Object.assign(rebased(now, opened, edited), ...kept);
  };
}

const pick = (body: object, fields: string[]) =>
  Object.fromEntries(Object.entries(body).filter(([field]) => fields.includes(field)));

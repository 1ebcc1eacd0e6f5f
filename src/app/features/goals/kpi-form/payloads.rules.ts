import type { GroupKpiBody, KpiBody, PushKpiBody } from '@core/records/kpi-skeleton';
import { isQualitative, type Scorecard } from '@core/records/scorecard';
import { isScaleDataValid } from './checks.rules';
import { chosenId, hasTextScale, targetLevel, unitKind, type FormContext, type KpiDraft } from './kpi-draft';
import { fixed, levelValue } from './rulers.rules';

/** The supervisor's KPI that is taken over, and the scorecard that gets it. */
export interface CascadeIds {
  kpiId?: number;
  scorecardId?: number;
}

const isDate = (draft: KpiDraft, scorecard: Scorecard) => unitKind(draft.uomUnit, scorecard) === 'date';

const uomOf = ({ uomList, uomUnit, uom }: KpiDraft) => uomList?.find(({ name }) => name === uomUnit)?.id ?? uom;

function targetOf(draft: KpiDraft, scorecard: Scorecard) {
  if (hasTextScale(draft, scorecard)) return draft.scaleData[targetLevel]?.fromPoint;
  return unitKind(draft.uomUnit, scorecard) === 'number' ? fixed(draft.target, scorecard) : draft.target;
}

/** What every body tells. */
const basics = (draft: KpiDraft, scorecard: Scorecard): KpiBody => ({
  kpiName: draft.kpiName,
  description: draft.description ?? null,
  weightage: draft.isZeroWeightageKpi ? 0 : draft.weightage,
  perspectiveId: chosenId(draft.perspectiveId),
  kpiType: isDate(draft, scorecard) ? 'INITIATIVE' : 'MEASURE',
  target: targetOf(draft, scorecard),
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

export function constructCreateKpiPayload(draft: KpiDraft, { scorecard, skeleton }: FormContext): KpiBody {
  const body = { ...basics(draft, scorecard), scorecardId: scorecard.scorecardId, groupId: chosenId(draft.groupId) };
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

export function constructUpdateKpiPayload(
  draft: KpiDraft,
  { scorecard, cascadeType }: FormContext,
  ids: CascadeIds = {},
): KpiBody {
  return {
    kpiId: draft.kpiId,
    ...basics(draft, scorecard),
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
  { scorecard }: FormContext,
  push: Omit<PushKpiBody, 'updatedKpiData'>,
): PushKpiBody {
  const { kpiId, linkedKpiId, resetType, isReset, cascadeType, clonedFromKpiId, clonedKpiCascadeType, displayOrder } = draft;
  const goal = { kpiId, ...basics(draft, scorecard), linkedKpiId };
  if (isQualitative(scorecard)) return { ...push, updatedKpiData: goal };

  const carried = { resetType, isReset, cascadeType, clonedFromKpiId, clonedKpiCascadeType, displayOrder };
  const targetDataList = draft.targetDataList.map(period => {
    const target = parseFloat(String(period.target));
    return { ...period, target: isNaN(target) ? null : target };
  });
  return {
    ...push,
    updatedKpiData: { ...goal, ...measure(draft), ...carried, targetDataList, ...textFields(draft, scorecard) },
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

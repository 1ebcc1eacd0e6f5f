import { isQualitative, type Scorecard } from '@core/records/scorecard';
import { chosenId, hasTextScale, isBlank, typedTarget, unitKind, type KpiDraft } from './kpi-draft';
import { checkIfAscOrDsc, isNumber, levelValue } from './rulers.rules';

/** Gives the text key of what is wrong with a draft, or nothing. */
export type Check = (draft: KpiDraft, scorecard: Scorecard) => string | undefined;

const inOrder =
  (...checks: Check[]): Check =>
  (draft, scorecard) =>
    checks.map(check => check(draft, scorecard)).find(problem => problem);

/** For what the goals of a qualitative program do not have. */
const ofMeasures =
  (check: Check): Check =>
  (draft, scorecard) =>
    isQualitative(scorecard) ? undefined : check(draft, scorecard);

const name: Check = ({ kpiName }, scorecard) => {
  if (!isBlank(kpiName)) return undefined;
  return isQualitative(scorecard) ? 'pleaseEnterGoalName' : 'pleaseEnterKPIName';
};

const strategy: Check = ({ strategyId }, scorecard) => {
  if (!scorecard.isPrimaryStrategyMandatory || chosenId(strategyId) !== null) return undefined;
  return isQualitative(scorecard) ? 'pleaseSelectScorecardPillar' : 'pleaseSelectStrategy';
};

const weightage =
  (isValid: (weightage: KpiDraft['weightage'], scorecard: Scorecard) => boolean): Check =>
  (draft, scorecard) =>
    draft.isZeroWeightageKpi || isValid(draft.weightage, scorecard) ? undefined : 'pleaseEnterValidWeightage';

const weightagePresent = weightage(value => (value ?? null) !== null);

const target: Check = (draft, scorecard) => {
  const typed = typedTarget(draft, scorecard);
  const isValid = unitKind(draft.uomUnit, scorecard) === 'number' ? isNumber(typed) : !isBlank(typed);
  return isValid ? undefined : 'pleaseEnterValidTargetValue';
};

const noUnitWithoutLetters: Check = draft =>
  draft.uomUnit === 'No Unit' && /[a-z]/i.test(draft.target) ? 'pleaseEnterValidTargetValue' : undefined;

/** Nobody is asked to fill in what is not there. */
const shownLevels = ({ scaleData, hiddenFields }: KpiDraft) =>
  hiddenFields?.includes('TARGET_RULER') ? [] : scaleData.filter(level => !level.hideLevel);

/** Has each level that must have a value got one? */
export function isScaleDataValid(draft: KpiDraft, scorecard: Scorecard): boolean {
  const kind = unitKind(draft.uomUnit, scorecard);
  return shownLevels(draft).every(level => {
    const value = kind === 'text' ? level.textTarget : levelValue(level);
    return isBlank(value) ? !level.mandatory : kind !== 'number' || isNumber(value);
  });
}

const levels: Check = (draft, scorecard) => (isScaleDataValid(draft, scorecard) ? undefined : 'incorrectValues');

const periods: Check = (draft, scorecard) => {
  const isWrong = draft.targetDataList.some(period => period.target && !isNumber(period.target));
  return isWrong && unitKind(draft.uomUnit, scorecard) === 'number' ? 'incorrectValues' : undefined;
};

const words = (draft: KpiDraft, scorecard: Scorecard) =>
  hasTextScale(draft, scorecard) ? shownLevels(draft).map(level => level.textTarget?.trim() ?? '') : [];

const areUnique = (all: string[]) => (new Set(all).size < all.length ? 'scaleLevelsUnique' : undefined);

const wordsUnique: Check = (draft, scorecard) => areUnique(words(draft, scorecard));

/** A stored KPI may have levels without a word. */
const filledWordsUnique: Check = (draft, scorecard) => areUnique(words(draft, scorecard).filter(Boolean));

const wordsComplete: Check = (draft, scorecard) => (words(draft, scorecard).includes('') ? 'valuesMandatory' : undefined);

const direction: Check = (draft, scorecard) => {
  const kind = unitKind(draft.uomUnit, scorecard);
  return kind === 'text' || checkIfAscOrDsc(draft, kind) ? undefined : 'invalidTargetRulerData';
};

const link: Check = draft => {
  if (!draft.editableInputs?.includes('LINK_KPI_TO_SUPERVISOR') || draft.type === 'individual') return undefined;
  if (isBlank(draft.linkedSupScorecardId)) return 'selectSupervisor';
  return isBlank(draft.linkedKpiId) ? 'pleaseLinkToSupervisor' : undefined;
};

/** The update form asks for no link that it has no field for. */
const shownLink: Check = (draft, scorecard) =>
  draft.cascadeType && scorecard.supPublishScorecardList?.length && !draft.hiddenFields?.includes('LINK_KPI_TO_SUPERVISOR')
    ? link(draft, scorecard)
    : undefined;

export const checkValidStep1 = inOrder(
  name,
  weightage(
    (value, { minWeightageMandatory }) =>
      isNumber(value) && !String(value).includes('-') && (Number(minWeightageMandatory) !== 1 || Number(value) > 10),
  ),
);

/** Before a KPI is created. */
export const checkValid = inOrder(
  wordsUnique,
  strategy,
  name,
  weightage(isNumber),
  target,
  noUnitWithoutLetters,
  wordsComplete,
  ofMeasures(inOrder(levels, direction, periods)),
);

export const checkGroupKpiValid = inOrder(name, strategy);

export const checkUpdateKpiValid = inOrder(
  name,
  weightagePresent,
  strategy,
  target,
  ofMeasures(inOrder(levels, periods, filledWordsUnique, direction)),
  shownLink,
);

export const checkPushKpiValid = inOrder(
  name,
  weightagePresent,
  target,
  ofMeasures(inOrder(levels, periods)),
  link,
  weightage(isWithinLimits),
);

export function isWithinLimits(value: KpiDraft['weightage'], { minWeightage, maxWeightage }: Scorecard): boolean {
  return Number(value) >= (minWeightage ?? 0) && Number(value) <= (maxWeightage ?? 100);
}

type WeightageVerdict = 'ok' | 'ask' | 'enterWeightage' | 'weightagelessthanzero' | 'weightagemorethanhundred';

/** A weightage outside the limits of the scorecard goes through if the user insists, as long as it is one at all. */
export function weightageVerdict(draft: KpiDraft, scorecard: Scorecard, { allowsZero = false } = {}): WeightageVerdict {
  const value = Number(draft.weightage);
  if (draft.isZeroWeightageKpi) return 'ok';
  if (!isNumber(draft.weightage)) return 'enterWeightage';
  if (isWithinLimits(value, scorecard)) return 'ok';
  // A zero that came from the server was never entered.
  if (draft.weightage === 0) return 'enterWeightage';
  if (value < 0 || (value === 0 && !allowsZero)) return 'weightagelessthanzero';
  return value > 100 ? 'weightagemorethanhundred' : 'ask';
}

import { plainText } from '@core/display/display.rules';
import { isQualitative } from '@core/records/scorecard';
import { isSame } from '@core/values/likeness';
import type { KpiSkeleton, MasterScale, TargetPeriod } from '../goal.records';
import { draftOf, hasTextScale, once, targetLevel, typedLevels, unitKind, type FormContext, type KpiDraft } from './kpi-draft';
import {
  applyDateTargetToScale,
  applyTargetToScale,
  isNumber,
  splitTarget,
  updateAbsoluteScaleRuler,
  updateDateScaleRuler,
  updateNumberScaleRuler,
  levelValue,
  withinPeriod,
  withValues,
  type LevelValues,
} from './rulers.rules';

/** The levels and the periods follow the target. */
export function withTarget(draft: KpiDraft, target: string, context: FormContext): KpiDraft {
  const { scorecard } = context;
  if (isQualitative(scorecard)) return withAim(draft, target, context);
  if (hasTextScale(draft, scorecard)) return withLevel({ ...draft, textTarget: target }, targetLevel, target, context);

  const next = { ...draft, target };
  if (unitKind(draft.uomUnit, scorecard) === 'date')
    return { ...next, scaleCanEdit: {}, scaleData: withValues(next.scaleData, daysOfLevels(next, context)) };
  const values = next.isAbsolute
    ? updateAbsoluteScaleRuler(next.scaleData, target, scorecard)
    : updateNumberScaleRuler(next, scorecard);
  return withSplit({ ...next, scaleData: withValues(next.scaleData, values) }, context);
}

/** The target of a goal, which has periods but no levels. */
function withAim(draft: KpiDraft, target: string, context: FormContext): KpiDraft {
  const kind = unitKind(draft.uomUnit, context.scorecard);
  if (kind === 'number') return withSplit({ ...draft, target }, context);
  return { ...draft, target, textTarget: kind === 'text' ? target : draft.textTarget };
}

function daysOfLevels({ scaleData, scales, target }: KpiDraft, { mode, scorecard }: FormContext): LevelValues {
  if (mode !== 'create')
    return applyDateTargetToScale(scaleData, target, scorecard).map(day => day && withinPeriod(day, scorecard));
  const ruler = scales && scales.length > 1 ? applyDateTargetToScale : updateDateScaleRuler;
  return ruler(scaleData, target, scorecard);
}

export function withLevel(draft: KpiDraft, place: number, typed: string, { scorecard }: FormContext): KpiDraft {
  const level = draft.scaleData[place];
  if (!level) return draft;
  if (!hasTextScale(draft, scorecard))
    return {
      ...draft,
      scaleData: draft.scaleData.with(place, { ...level, value: typed || null }),
      scaleCanEdit: { ...draft.scaleCanEdit, [level.scaleIndex]: typed },
    };
  return {
    ...draft,
    scaleData: draft.scaleData.with(place, { ...level, textTarget: typed }),
    textTarget: place === targetLevel ? typed : draft.textTarget,
  };
}

/** Splits the target anew, over these periods or over those it has. */
export function withSplit(
  draft: KpiDraft,
  { scorecard }: FormContext,
  periods: TargetPeriod[] = draft.targetDataList,
): KpiDraft {
  const target = unitKind(draft.uomUnit, scorecard) === 'number' ? draft.target : '';
  return { ...draft, targetDataList: splitTarget(target, periods, !!draft.targetAddsUp, scorecard) };
}

export function withPeriodTarget(draft: KpiDraft, place: number, target: string): KpiDraft {
  return { ...draft, targetDataList: draft.targetDataList.with(place, { ...draft.targetDataList[place], target }) };
}

export function placeOf({ perspectiveList }: KpiDraft, id: number | null | undefined) {
  const option = perspectiveList?.find(one => isSame(one.id, id));
  return {
    strategyId: option?.id ?? null,
    perspectiveId: option?.perspectiveId ?? null,
    themeId: option?.themeId ?? null,
    perspectiveName: option?.name ?? '',
  };
}

/** A group that has just been saved is known by its name only, which may come escaped in one place and not in another. */
export const groupNamed = ({ groupKpiList }: KpiSkeleton, groupName: string | undefined) =>
  groupKpiList?.findLast(({ name }) => plainText(name) === plainText(groupName));

/** The levels of a master scale take the place of those before. Where nothing follows from the target, its own values stay. */
export function withScale(draft: KpiDraft, scale: MasterScale, context: FormContext): KpiDraft {
  const { mode, scorecard, skeleton } = context;
  const { scaleValues: levels } = scale;
  const next = { ...draft, scaleCanEdit: {}, isAbsolute: mode !== 'push' && (scale.isAbsolute ?? draft.isAbsolute) };
  const kind = unitKind(draft.uomUnit, scorecard);
  if (kind === 'text') {
    const worded = levels.map((level, place) => ({ ...level, textTarget: draft.scaleData[place]?.textTarget }));
    return { ...next, scaleData: worded.map(level => ({ ...level, value: level.fromPoint })) };
  }

  const numberRuler = next.isAbsolute ? updateAbsoluteScaleRuler : applyTargetToScale;
  const computed = (kind === 'date' ? applyDateTargetToScale : numberRuler)(levels, draft.target, scorecard);
  const typed = (place: number) => (levels[place].canEdit && draft.scaleCanEdit[levels[place].scaleIndex]) || null;
  // A push reads the scale of a KPI whose levels somebody has filled in before.
  const isLoaded = isSame(draft.masterScaleId, skeleton.masterScaleId) && draft.uomUnit === skeleton.uomUnit;
  const stored = (place: number) => (isLoaded && skeleton.scaleData?.[place] ? levelValue(skeleton.scaleData[place]) : null);
  const values = computed.map((value, place) => value ?? typed(place) ?? stored(place) ?? levelValue(levels[place]));
  const scaleData = withValues(levels, values);
  return { ...next, scaleData, scaleCanEdit: typedLevels(scaleData) };
}

/** What makes no sense in the new unit goes. What was loaded comes back with its unit. */
export function withUnit(draft: KpiDraft, uomUnit: string, context: FormContext): KpiDraft {
  const { mode, scorecard } = context;
  const [before, kind] = [unitKind(draft.uomUnit, scorecard), unitKind(uomUnit, scorecard)];
  const next = { ...draft, uomUnit, isTextKpi: kind === 'text' };
  if (isQualitative(scorecard) && mode === 'create') return { ...next, target: '' };
  if (kind === before) return next;

  const loaded = draftOf(context);
  if (mode !== 'create' && uomUnit === loaded.uomUnit) return { ...next, ...measureOf(loaded) };
  const target = kind !== 'date' && isNumber(draft.target) ? draft.target : '';
  if (isQualitative(scorecard)) return withSplit(withAim(next, target, context), context);

  const isOnce = (one: typeof kind) => one === 'date' || (one === 'text' && mode === 'create');
  const frequencyKey = isOnce(before) ? loaded.frequencyKey : draft.frequencyKey;
  const changed: KpiDraft = {
    ...next,
    scaleCanEdit: {},
    frequencyKey: isOnce(kind) ? once : frequencyKey,
    targetDataList: isOnce(before) ? loaded.targetDataList : draft.targetDataList,
    scaleData: draft.scaleData.map(level => {
      if (kind === 'text') return { ...level, value: level.fromPoint };
      return level.hideLevel ? level : { ...level, value: null };
    }),
  };
  if (kind === 'date') return { ...changed, target };
  if (kind === 'number') return withTarget(changed, target, context);
  return withSplit({ ...changed, target: '', textTarget: draft.scaleData[targetLevel]?.textTarget }, context);
}

function measureOf(draft: KpiDraft): Partial<KpiDraft> {
  const { target, textTarget, masterScaleId, isAbsolute, scaleData, scaleCanEdit } = draft;
  const { frequencyKey, targetAddsUp, targetDataList } = draft;
  return { target, textTarget, masterScaleId, isAbsolute, scaleData, scaleCanEdit, frequencyKey, targetAddsUp, targetDataList };
}

import { plainText } from '@core/display/display.rules';
import { isQualitative, type Scorecard } from '@core/records/scorecard';
import { isSame } from '@core/values/likeness';
import { type CascadeAction, type KpiSkeleton, notChosen, type ScaleLevel, type TargetPeriod } from '../goal.records';

/** Which form it is, and what it was opened with. Nothing in it changes while the form is open. */
export interface FormContext {
  mode: 'create' | 'group' | 'update' | 'push';
  scorecard: Scorecard;
  /** The record as it came from the server. */
  skeleton: KpiSkeleton;
  /** A supervisor's KPI is taken over in this way. */
  cascadeType?: CascadeAction | null;
  isChildKPI?: boolean;
  showTypeDropDown?: boolean;
}

/** A KPI while somebody works on it. Each change gives a new one. */
export interface KpiDraft extends KpiSkeleton {
  kpiName: string;
  /** A number as typed, a day, or the words of a goal. A Text KPI has its words in `textTarget`. */
  target: string;
  scaleData: ScaleLevel[];
  targetDataList: TargetPeriod[];
  isAbsolute: boolean;
  /** What was typed into levels, by `scaleIndex`: it stays when the target changes. */
  scaleCanEdit: Record<number, string>;
  /** Whether it supports a KPI of a supervisor. */
  type: 'individual' | 'supporting';
}

export type UnitKind = 'number' | 'date' | 'text';

/** The frequency without periods. */
export const once = 'ONCE';

/** The level that stands for the target of a Text KPI. */
export const targetLevel = 2;

export function unitKind(unit: string | undefined, scorecard: Scorecard): UnitKind {
  if (unit === 'Date' || unit === 'date') return 'date';
  return unit === 'Text' || (unit === 'No Unit' && isQualitative(scorecard)) ? 'text' : 'number';
}

export const isBlank = (value: string | number | null | undefined) => !String(value ?? '').trim();

export const chosenId = (id: number | null | undefined) => (isBlank(id) || isSame(id, notChosen) ? null : id!);

/** The target as the user wrote it. */
export const typedTarget = (draft: KpiDraft, scorecard: Scorecard) =>
  hasTextScale(draft, scorecard) ? (draft.textTarget ?? '') : draft.target;

/** Its levels are words, and one of them is the target. */
export const hasTextScale = ({ uomUnit }: KpiDraft, scorecard: Scorecard) =>
  unitKind(uomUnit, scorecard) === 'text' && !isQualitative(scorecard);

/** What stands in the levels that do not follow from the target. */
export const typedLevels = (levels: ScaleLevel[]): KpiDraft['scaleCanEdit'] =>
  Object.fromEntries(levels.filter(({ canEdit }) => canEdit).map(({ scaleIndex, value }) => [scaleIndex, String(value ?? '')]));

export function draftOf({ mode, skeleton }: FormContext): KpiDraft {
  const scale = skeleton.scales?.find(({ id }) => isSame(id, skeleton.masterScaleId));
  const draft: KpiDraft = {
    ...skeleton,
    kpiName: plainText(skeleton.kpiName),
    // That of a group comes escaped twice.
    description: skeleton.description && plainText(mode === 'group' ? plainText(skeleton.description) : skeleton.description),
    target: String(skeleton.target ?? ''),
    scaleData: skeleton.scaleData ?? [],
    targetDataList: skeleton.targetDataList ?? [],
    isAbsolute: mode !== 'push' && !!scale?.isAbsolute,
    scaleCanEdit: typedLevels(skeleton.scaleData ?? []),
    type: skeleton.cascadeType?.toUpperCase() === 'INDIVIDUAL' ? 'individual' : 'supporting',
  };
  if (mode !== 'create') return draft;
  return {
    ...draft,
    description: '',
    weightage: '',
    privateKpi: false,
    isZeroWeightageKpi: false,
    basisOfScoring: '',
    uomUnit: undefined,
    frequencyKey: skeleton.frequencyList?.[0]?.key,
  };
}

/*
 * Works out whether a field of the KPI form is hidden, locked or editable. fieldStates joins draft
 * and context into one situation and runs the table of rules through stateOf, which settles hiding
 * first and editing second. Nothing is remembered between calls, so a new draft needs a new call.
 */
import { isQualitative } from '@core/records/scorecard';
import type { KpiEditableInput } from '../goal.records';
import { chosenId, once, unitKind, type FormContext, type KpiDraft } from './kpi-draft';
import { isNumber } from './rulers.rules';

/** All that the rule of a field may look at. */
interface Situation extends FormContext {
  draft: KpiDraft;
  /** The program has scales and frequencies. */
  measures: boolean;
  has(code: KpiEditableInput): boolean;
}

interface FieldRule {
  /** The server hides the field and unlocks it by this code. */
  code?: KpiEditableInput;
  /**
   * Just the truth of the result counts: a length of 0 or undefined hides the field.
   */
  shown?(situation: Situation): unknown;
  /** Decides in place of the code. */
  editable?(situation: Situation): boolean;
}

const kindOf = ({ draft, scorecard }: Situation) => unitKind(draft.uomUnit, scorecard);
const hasFrequency = (situation: Situation) => situation.measures && kindOf(situation) !== 'date';
/**
 * A date has no periods because it has no frequency; a Text KPI has a frequency, but periods only
 * in a push.
 */
const hasPeriods = (situation: Situation) =>
  hasFrequency(situation) &&
  situation.draft.frequencyKey !== once &&
  (situation.mode === 'push' || kindOf(situation) !== 'text');

/**
 * `satisfies` checks the rules and still keeps their literal keys, from which Field is made; a
 * type annotation would widen them to string.
 */
const rules = {
  zeroWeightage: {
    // In an update the KPI must be outside any group and its weightage unlocked; other modes skip
    // both conditions.
    shown: ({ mode, scorecard, draft, isChildKPI, has }) =>
      scorecard.zeroWeightageKpiEnabled &&
      !isChildKPI &&
      (mode !== 'update' || (chosenId(draft.groupId) === null && has('WEIGHTAGE'))),
  },
  perspective: {
    code: 'PRIMARY_STRATEGY',
    shown: ({ mode, draft, measures, has }) =>
      mode === 'create' && !measures ? has('PRIMARY_STRATEGY') : draft.perspectiveList?.length,
    editable: ({ mode, has }) => mode === 'create' || mode === 'group' || has('PRIMARY_STRATEGY'),
  },
  supporting: {
    code: 'PRIMARY_STRATEGY',
    shown: ({ draft }) => draft.perspectiveList?.length,
    editable: () => true,
  },
  name: { code: 'NAME', editable: ({ mode, has }) => mode === 'group' || has('NAME') },
  privacy: { editable: ({ mode, has }) => mode === 'create' || has('KPI_LOCK') },
  description: { code: 'DESCRIPTION', editable: ({ mode, has }) => mode === 'group' || has('DESCRIPTION') },
  weightage: {
    code: 'WEIGHTAGE',
    shown: ({ draft }) => !draft.isZeroWeightageKpi,
    editable: ({ mode, has }) => mode === 'group' || has('WEIGHTAGE'),
  },
  group: {
    code: 'GROUP',
    shown: ({ mode, draft }) => draft.groupKpiList?.length && (mode === 'create' || !draft.isZeroWeightageKpi),
  },
  originalTarget: { editable: () => false },
  unit: { code: 'TARGET', editable: ({ draft, has }) => has('UOM') && !!draft.uomList?.length },
  target: { code: 'TARGET' },
  basisOfScoring: { code: 'BASIS_OF_SCORING', shown: ({ measures }) => measures },
  scale: {
    // A push shows even a single scale; elsewhere it takes two, and no takeover.
    shown: ({ mode, draft, measures, cascadeType }) =>
      measures && (mode === 'push' ? draft.scales?.length : !cascadeType && (draft.scales?.length ?? 0) > 1),
  },
  ruler: { code: 'TARGET_RULER', shown: ({ draft, measures }) => measures && draft.scaleData.some(level => !level.hideLevel) },
  link: { code: 'LINK_KPI_TO_SUPERVISOR', shown: ({ draft, has }) => draft.cascadeType && has('LINK_KPI_TO_SUPERVISOR') },
  frequency: {
    code: 'FREQUENCY',
    shown: hasFrequency,
    // In a takeover the code has no say: 'SUPPORT' opens the field without FREQUENCY, and other
    // types lock it in spite of FREQUENCY.
    editable: ({ mode, cascadeType, has }) => mode === 'create' || (cascadeType ? cascadeType === 'SUPPORT' : has('FREQUENCY')),
  },
  addsUp: {
    code: 'TARGET_ADDS_UP',
    shown: hasPeriods,
    editable: ({ mode, has }) => mode === 'create' || has('TARGET_ADDS_UP'),
  },
  split: {
    code: 'TARGET_SPLIT',
    shown: situation => hasPeriods(situation) && situation.draft.targetDataList.length,
    editable: ({ draft, has }) => has('TARGET_SPLIT') && isNumber(draft.target),
  },
} satisfies Record<string, FieldRule>;

/** A new KPI cannot do without them, and a new goal has all of its fields. */
const isNeeded = (code: KpiEditableInput, { measures }: Situation) =>
  !measures || ['NAME', 'DESCRIPTION', 'WEIGHTAGE', 'TARGET'].includes(code);

export type Field = keyof typeof rules;

/** When a KPI is measured, and what each period is to bring. */
export const periodFields: Field[] = ['frequency', 'addsUp', 'split'];

export type FieldStates = Record<Field, 'editable' | 'locked' | 'hidden'>;

/** What each field of a form is like, with the draft as it stands. */
export function fieldStates(draft: KpiDraft, context: FormContext): FieldStates {
  // A draft without a list of editable inputs unlocks nothing by code.
  const has = (code: KpiEditableInput) => !!draft.editableInputs?.includes(code);
  const situation: Situation = { ...context, draft, has, measures: !isQualitative(context.scorecard) };

  function stateOf({ code, shown, editable }: FieldRule) {
    // A new KPI keeps the fields it needs: with NAME and FREQUENCY both in hiddenFields, the name
    // stays and the frequency goes.
    const isHidden = code && draft.hiddenFields?.includes(code) && !(context.mode === 'create' && isNeeded(code, situation));
    if (isHidden || (shown && !shown(situation))) return 'hidden';
    // `??` lets a rule that answers false stand; `||` would fall back to the code and unlock the
    // field. With neither rule nor code a field is editable.
    return (editable?.(situation) ?? (!code || has(code))) ? 'editable' : 'locked';
  }
  return Object.fromEntries(Object.entries(rules).map(([field, rule]) => [field, stateOf(rule)])) as FieldStates;
}

import { parseDay } from '@core/dates/days';
import type { EmployeeInfo } from '@core/records/employee';
import { dna, isQualitative, type Kpi, type TargetType } from '@core/records/scorecard';
import { colon, isolated } from '@core/texts/language';
import { showFigure } from '../text/figure';

export const isGroup = (kpi: Kpi) => Boolean(kpi.isGroupKpi || kpi.groupKpi);

export const childrenOf = <K extends Kpi>(kpi: K) =>
  ((kpi.childKpiList?.length ? kpi.childKpiList : kpi.childKpis) ?? []) as K[];

/** Something that a score pill can show: a figure from 0, or "DNA". */
export const hasAchievement = ({ currAchievement }: Pick<Kpi, 'currAchievement'>) =>
  currAchievement === dna.achievement || parseFloat(String(currAchievement)) >= 0;

export type EntryKind = 'number' | 'choice' | 'text' | 'date';

/** What the actual of a KPI is entered as. */
export function entryKind(kpi: Kpi, program: { programKpiType?: string } | undefined): EntryKind {
  if (isQualitative(program))
    return kpi.uom === 'Date' ? 'date' : kpi.uom === 'Text' || kpi.uom === 'No Unit' ? 'text' : 'number';
  return kpi.kpiType === 'INITIATIVE' ? 'date' : kpi.isTextKpi ? 'choice' : 'number';
}

type Words = Pick<Kpi, 'textTargetValues'>;

/** Zero is a figure like any other. */
const isSet = (value: unknown) => (value ?? '') !== '';

/** A chosen word is stored as itself, or as the value that stands for it. A word may look like the value of another one. */
export function wordOf<V>({ textTargetValues: words }: Words, stored: V) {
  if (words?.some(({ textTarget }) => textTarget === stored)) return stored;
  return words?.find(({ value }) => isSet(value) && String(value) === String(stored))?.textTarget ?? stored;
}

/** What stands for a word, if anything does. */
export const valueBehind = ({ textTargetValues }: Words, word: unknown) =>
  textTargetValues?.find(({ textTarget, value }) => isSet(value) && textTarget === word)?.value;

export const valueOf = <V>(words: Words, word: V) => valueBehind(words, word) ?? word;

/** Days of KPIs come as day-month-year, or the other way round. */
export const asDay = (text: string) => parseDay(text, 'DD-MM-YYYY') ?? text;

/** The target types that the company allows, and the one for a KPI that has none. */
export function targetTypes(employee: Pick<EmployeeInfo, 'targetTypes'> | undefined): {
  offered: TargetType[];
  usual?: TargetType;
} {
  try {
    const settings = JSON.parse(employee?.targetTypes ?? '');
    const offered = (['AVERAGE', 'AVERAGE_ACHIEVEMENT', 'NONE'] as const).filter(type => settings[type]);
    return { offered, usual: settings.defaultTargetType };
  } catch {
    return { offered: [] };
  }
}

type Translate = (key: string) => string;

/** No line ends between a label and its figure. */
const labelled = (label: string, figure: Kpi['target']) => `${label}${colon(':\u00a0')}${isolated(showFigure(figure))}`;

/** The line below the name of a KPI. */
export function getKpiMeta(kpi: Kpi, t: Translate): string {
  const origin = kpi.isSystemKpi ? t('systemKpi') : kpi.cascadeType && t(kpi.cascadeType);
  const share = `${showFigure(kpi.weightage)}%`;
  const weighted = origin ? `${origin} | ${t('kpiLineWeightage')}${colon()}${share}` : `${t('weightage')}${colon(':')}${share}`;
  const start = kpi.hideWeightage || !isSet(kpi.weightage) ? origin : weighted;
  const actual = kpi.actual === dna.typed ? t('(no update)').replaceAll(' ', '\u00a0') : kpi.actual;
  return [
    start && `${start} |`,
    isSet(kpi.target) && ` ${labelled(t('kpiLineTarget'), kpi.target)}`,
    isSet(actual) && ` ${labelled(t('kpiLineActual'), actual)}`,
  ]
    .filter(Boolean)
    .join('');
}

/** What the approver reads below the name of a KPI. */
export const getApprovalMeta = ({ weightage, target, cascadeType }: Kpi, t: Translate) =>
  (weightage ? `${t('kpiLineWeightage')}${colon()}${showFigure(weightage)}%` : '') +
  (target ? ` | ${labelled(t('kpiLineTarget'), target)}` : '') +
  (cascadeType ? ` | ${t(cascadeType)}` : '');

/** What is read below the name of a group, which has no target. */
export const getGroupKpiMeta = (kpi: Kpi, t: Translate) =>
  getApprovalMeta({ ...kpi, target: undefined, weightage: kpi.hideWeightage ? undefined : kpi.weightage }, t);

import dayjs from 'dayjs';
import type { Scorecard } from '../../src/app/core/records/scorecard';
import type {
  Frequency,
  MasterScale,
  Named,
  ScaleLevel,
  StrategyOption,
  TargetPeriod,
} from '../../src/app/features/goals/goal.records';

/** A program as every scorecard in it tells of it: its days, and the limits within which goals are set. */
export type GoalProgram = Partial<Scorecard> &
  Required<Pick<Scorecard, 'programId' | 'programName' | 'startDate' | 'endDate' | 'tdp' | 'maxTotalWeightage'>>;

export const perspectives: Named[] = [
  { id: 1, name: 'Core KPIs' },
  { id: 2, name: 'Customers' },
  { id: 3, name: 'Our way of working' },
];

export const themes: Named[] = [
  { id: 31, name: 'Working with others' },
  { id: 32, name: 'Learning' },
];

/** Where a KPI can stand. One that names no place stands in the first, which counts for no strategy. */
export const strategies: StrategyOption[] = [
  { id: 11, perspectiveId: 1, themeId: null, name: 'Core KPIs' },
  { id: 12, perspectiveId: 2, themeId: null, name: 'Customers' },
  { id: 13, perspectiveId: 3, themeId: null, name: 'Our way of working', isDisabled: true },
  { id: 14, perspectiveId: 3, themeId: 31, name: 'Working with others' },
  { id: 15, perspectiveId: 3, themeId: 32, name: 'Learning' },
];

export const units: Named[] = ['%', 'Number', 'EUR', 'Days', 'Date', 'Text', 'No Unit'].map((name, index) => ({
  id: index + 1,
  name,
}));

export const frequencies: (Frequency & { months?: number })[] = [
  { id: 1, key: 'MONTHLY', name: 'Monthly', months: 1 },
  { id: 2, key: 'QUARTERLY', name: 'Quarterly', months: 3 },
  { id: 3, key: 'HALF_YEARLY', name: 'Half-yearly', months: 6 },
  { id: 4, key: 'ONCE', name: 'Once' },
];

/** A level without a share of the target is typed. */
const levels = (shares: number[], values?: number[]): ScaleLevel[] =>
  [
    ['Far below', '#F22B43'],
    ['Below', '#F5A623'],
    ['On target', '#40C956'],
    ['Above', '#3A83FF'],
    ['Far above', '#8258E0'],
  ].map(([title, color], scaleIndex) => ({
    scaleIndex,
    title,
    color,
    persOfTarget: shares[scaleIndex],
    value: values?.[scaleIndex] ?? null,
    fromPoint: String(scaleIndex + 1),
    canEdit: !shares[scaleIndex],
    isEditable: shares[scaleIndex] !== 100,
    isApplicable: true,
    mandatory: true,
  }));

export const scales: (Named & MasterScale)[] = [
  { id: 1, name: 'More is better', isAbsolute: false, scaleValues: levels([80, 90, 100, 110, 120]) },
  { id: 2, name: 'Less is better', isAbsolute: false, scaleValues: levels([120, 110, 100, 90, 80]) },
  { id: 3, name: 'Stars from 1 to 5', isAbsolute: true, scaleValues: levels([80, 90, 100, 110, 120], [1, 2, 3, 4, 5]) },
  { id: 4, name: 'From a start of your own', isAbsolute: false, scaleValues: levels([0, 90, 100, 110, 120]) },
];

/** A period is known by its last month: 202603 is March, and the first quarter too. */
export const monthId = (day: dayjs.ConfigType) => Number(dayjs(day).format('YYYYMM'));

type Period = Required<Omit<TargetPeriod, 'target'>>;

/** Every score asks for them, many times. */
const knownPeriods = new Map<string, Period[]>();

/** The periods of a program. What is measured once has none. */
export function periodsOf(program: GoalProgram, frequencyKey: string | undefined): Period[] {
  const key = [program.startDate, program.endDate, frequencyKey].join();
  if (!knownPeriods.has(key)) knownPeriods.set(key, cutIntoPeriods(program, frequencyKey));
  return knownPeriods.get(key)!.map(period => ({ ...period }));
}

function cutIntoPeriods({ startDate, endDate }: GoalProgram, frequencyKey: string | undefined): Period[] {
  const months = frequencies.find(({ key }) => key === frequencyKey)?.months;
  if (!months) return [];
  const count = Math.ceil((dayjs(endDate).diff(startDate, 'month') + 1) / months);
  return Array.from({ length: count }, (_, index) => {
    const last = dayjs(startDate).add((index + 1) * months - 1, 'month');
    const name = months === 1 ? last.format('MMM') : `${months === 3 ? 'Q' : 'H'}${index + 1}`;
    return { periodId: monthId(last), name: `${name} ${last.format('YY')}` };
  });
}

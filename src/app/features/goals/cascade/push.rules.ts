import type { Person } from '@core/records/people';
import type { Kpi } from '@core/records/scorecard';
import { sameAsAny } from '@core/values/likeness';
import { uniqueBy } from '@core/values/lists';
import type { CascadeAction, PushSubordinate } from '../goal.records';

/** The text keys of the ways in which a KPI is handed down. */
export const actionLabels: Record<CascadeAction, string> = { OWN: 'own', SHARE: 'share', SUPPORT: 'support' };

type Rights = Pick<PushSubordinate, 'canOwn' | 'canShare'>;

export const mayGet = ({ canOwn, canShare }: Rights, action: CascadeAction) =>
  !!{ OWN: canOwn, SHARE: canShare, SUPPORT: true }[action];

const actions = Object.keys(actionLabels) as CascadeAction[];

export const actionsFor = (rights: Rights) => actions.filter(action => mayGet(rights, action));

/** What at least one of these people may do with the KPI. An initiative can only be supported. */
export function offeredActions({ uom, kpiType }: Pick<Kpi, 'uom' | 'kpiType'>, people: Rights[]): CascadeAction[] {
  const isInitiative = uom === 'Date' || kpiType === 'INITIATIVE';
  return actions.filter(action => action === 'SUPPORT' || (!isInitiative && people.some(one => mayGet(one, action))));
}

/** Those that were chosen, then the new ones; each of them once. */
export const withRecipients = (chosen: PushSubordinate[], more: PushSubordinate[]) =>
  uniqueBy([...chosen, ...more], ({ employeeId }) => String(employeeId));

export function without(people: PushSubordinate[], others: PushSubordinate[]) {
  const isAmongOthers = sameAsAny(others.map(({ employeeId }) => employeeId));
  return people.filter(({ employeeId }) => !isAmongOthers(employeeId));
}

/** Those that were chosen, with the rights that they have by now. */
export function stillOffered(chosen: PushSubordinate[], people: PushSubordinate[]) {
  const byId = new Map(people.map(one => [String(one.employeeId), one]));
  return chosen.flatMap(({ employeeId }) => byId.get(String(employeeId)) ?? []);
}

export const asPerson = (subordinate: PushSubordinate): PushSubordinate & Person => ({
  ...subordinate,
  displayName: subordinate.employeeName,
});

/** The text keys of what others have done with a KPI. A child goes by the type of its group. */
export function badgesOf({ kpiOwnCount, kpiShareCount }: Kpi, { kpiType }: Pick<Kpi, 'kpiType'>): string[] {
  if (kpiType === 'INITIATIVE') return [];
  return [...(Number(kpiOwnCount) === 1 ? ['Owned'] : []), ...(Number(kpiShareCount) > 0 ? ['Shared'] : [])];
}

import type { Person } from '@core/records/people';
import { idsOf, uniqueBy } from '@core/values/lists';
import { isSame } from '@core/values/likeness';
import { nobody, type Selection } from '@ui/people/selection.rules';
import type { DefaultViewers, TaskOwners } from '../task.records';

/** Who gets a task: the user, or those who are chosen. */
export interface Assignees {
  self: boolean;
  chosen: Selection;
}

export const noAssignees: Assignees = { self: false, chosen: nobody };

export const onlyAssignee = (person: Person): Assignees => ({ self: false, chosen: { ...nobody, people: [person] } });

export const hasAssignee = ({ self, chosen }: Assignees) =>
  self || chosen.people.length > 0 || Object.keys(chosen.all).length > 0;

/**
 * Users who tick themselves beside others do not get the task: that is what "assign to me" is for. A whole team also goes
 * out by name.
 */
export function ownersOf({ self, chosen }: Assignees, userId: number): TaskOwners {
  const { people, all, excluded } = self ? nobody : chosen;
  const isIn = (ids: number[], id: unknown) => ids.some(one => isSame(one, id));
  const team = all['myTeam'] instanceof Array ? all['myTeam'].filter(({ id }) => !isIn(idsOf(excluded), id)) : [];
  const picked = self ? [userId] : uniqueBy(idsOf([...people, ...team]), String);
  const hasWhole = Object.keys(all).length > 0;
  const left = hasWhole ? idsOf(excluded).filter(id => !isIn(picked, id)) : [];
  return {
    ownerIds: picked.length > 1 || hasWhole ? picked.filter(id => !isSame(id, userId)) : picked,
    excludedEmpIds: [...new Set(left.map(String))].sort((a, b) => Number(a) - Number(b)),
    selectAll: 'directory' in all,
    selectAllForTeam: 'myTeam' in all,
    selectedAllEmployee: 'extTeam' in all,
  };
}

export const viewersIn = (answer: DefaultViewers[] | null) => (answer ?? []).flatMap(entry => entry.employeeIdentityData ?? []);

import type { ShareRequest } from '../../src/app/features/hub/share/share.rules';
import { groups } from '../groups';
import type { SamplePerson } from '../people';
import { state, type World } from '../world';

/** Who has shared with whom. */
export const sharing = state(() => ({
  /** Everybody on a shared thread, the one who shared it first. */
  participants: new Map<number, SamplePerson[]>(),
  /** With whom a person shared last, newest first. */
  recent: new Map<number, SamplePerson[]>(),
}));

/** Everybody whom a share reaches. Nobody shares with themselves. */
export function recipientsOf(world: World, user: SamplePerson, request: ShareRequest): SamplePerson[] {
  const { employeeIds, groupIds, excludeEmployeeIds, excludeGroupIds, selectAll, selectAllFromTeam, selectAllGroups } = request;
  const inGroups = groups(world)
    .filter(({ id }) => groupIds.includes(id) || (selectAllGroups && !excludeGroupIds.includes(id)))
    .flatMap(({ members }) => members);
  return world.people.filter(person => {
    const isInAll = selectAll || (selectAllFromTeam && person.supervisorId === user.id);
    const isChosen = employeeIds.includes(person.id) || (isInAll && !excludeEmployeeIds.includes(person.id));
    return person !== user && (isChosen || inGroups.includes(person));
  });
}

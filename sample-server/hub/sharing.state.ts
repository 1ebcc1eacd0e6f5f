import type { ShareRequest } from '../../src/app/features/hub/share/share.rules';
import type { Group } from '../../src/app/core/records/groups';
import { type SamplePerson } from '../people';
import { state, type World } from '../world';

export interface SampleGroup extends Group {
  members: number[];
}

const clubs = ['Book Circle', 'Fire Wardens', 'First Aiders', 'Football on Thursday', 'Harbour Run', 'Mentors', 'New Joiners'];

function seedGroups({ people }: World): SampleGroup[] {
  const departments = [...new Set(people.map(({ department }) => department))];
  const groups = [
    ...departments.map(name => ({ name, members: people.filter(({ department }) => department === name) })),
    ...clubs.map((name, place) => ({ name, members: people.filter(({ id }) => id % clubs.length === place) })),
  ];
  return groups
    .map(({ name, members }, index) => ({ id: 501 + index, name, imageUrl: null, members: members.map(({ id }) => id) }))
    .sort((a, b) => a.name.localeCompare(b.name));
}

/** Groups, and who has shared what with whom. */
export const sharing = state(world => ({
  groups: seedGroups(world),
  /** Everybody on a shared thread, the one who shared it first. */
  participants: new Map<number, SamplePerson[]>(),
  /** With whom a person shared last, newest first. */
  recent: new Map<number, SamplePerson[]>(),
}));

/** Everybody whom a share reaches. Nobody shares with themselves, and exceptions hold for whatever was chosen. */
export function recipientsOf(world: World, user: SamplePerson, request: ShareRequest): SamplePerson[] {
  const groups = sharing(world).groups.filter(
    ({ id }) => (request.selectAllGroups && !request.excludeGroupIds.includes(id)) || request.groupIds.includes(id),
  );
  return world.people.filter(
    ({ id, supervisorId }) =>
      id !== user.id &&
      (request.employeeIds.includes(id) ||
        groups.some(({ members }) => members.includes(id)) ||
        (!request.excludeEmployeeIds.includes(id) &&
          (request.selectAll || (request.selectAllFromTeam && supervisorId === user.id)))),
  );
}

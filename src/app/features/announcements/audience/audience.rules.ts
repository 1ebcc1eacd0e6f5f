import { idsOf } from '@core/values/lists';
import type { Selection } from '@ui/people/selection.rules';
import type { AnnouncementData } from '../announcement.records';

export type Segment = 'seeall' | 'myteam' | 'group';

/** Which segments are chosen as a whole. Everybody takes in the team, until the user takes that out again. */
export const wholeSegments = ({ all }: Selection, isTeamOut: boolean): Record<Segment, boolean> => ({
  seeall: 'seeall' in all,
  myteam: 'myteam' in all || ('seeall' in all && !isTeamOut),
  group: 'group' in all,
});

export function withAudience(data: AnnouncementData, selection: Selection, whole: Record<Segment, boolean>): AnnouncementData {
  return {
    ...data,
    employeeIds: idsOf(selection.people),
    userGroupIds: idsOf(selection.groups),
    excludeEmpIds: idsOf(selection.excluded),
    selectAll: whole.seeall,
    ...(whole.group && { selectAllGroups: true }),
    ...(whole.myteam && { selectAllFromTeam: true }),
  };
}

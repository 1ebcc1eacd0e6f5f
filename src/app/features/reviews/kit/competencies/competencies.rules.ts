import type { HierarchyMember, ReportingHierarchy } from '@core/records/scorecard';
import { isSame } from '@core/values/likeness';
import type { CompetencyCommentField } from '../../review.records';

/** The user's own comments before they are sent, by competency. */
export type Unsent = Record<number, string | undefined>;

interface Author {
  field: CompetencyCommentField;
  person?: HierarchyMember;
}

/** Who can comment on a competency, in the order in which their comments stand. */
export function authorsOf(hierarchy: ReportingHierarchy | undefined): Author[] {
  const supervisors: Author[] = [
    { field: 'primaryVisorComments', person: hierarchy?.PRIMARY_SUPERVISOR?.[0] },
    { field: 'superVisorComments', person: hierarchy?.SECONDARY_SUPERVISOR?.[0] },
  ];
  return [{ field: 'userComments', person: hierarchy?.USER?.[0] }, ...supervisors.filter(({ person }) => person)];
}

/** The comment that is this supervisor's to write. Names only count where an id is missing: two people can share one. */
export function supervisorField(
  hierarchy: ReportingHierarchy | undefined,
  user?: { employeeId?: number | string; displayName?: string },
) {
  const isUser = ({ id, displayName }: HierarchyMember) =>
    id && user?.employeeId ? isSame(id, user.employeeId) : displayName === user?.displayName;
  return authorsOf(hierarchy)
    .slice(1)
    .find(({ person }) => isUser(person!))?.field;
}

import type { HubThread } from '../../src/app/core/records/hub';
import { knowTypes } from '../../src/app/core/records/type-codes';
import type { ShareRequest } from '../../src/app/features/hub/share/share.rules';
import { groups } from '../shared/groups';
import { asMarkup, escapeMarkup } from '../shared/markup';
import type { SamplePerson } from '../shared/people';
import { type World } from '../shared/world';

/** Of these the other person is their author, and not the employee whom they are about. */
const aboutTheirOwner: string[] = [
  knowTypes.APPROVE_REVIEW_EMPINFO,
  knowTypes.VERIFY_REVIEW_EMPINFO,
  knowTypes.PUBLISHED_SCORECARD_REVIEW,
  knowTypes.PUBLISHED_COMPETENCY,
  knowTypes.CHECKINS_REVIEW_PUBLISHED,
];

/** Of these the words of whoever shares are sent as markup that is encoded once more. */
const encodedOnceMore: string[] = [
  knowTypes.ANNOUNCEMENT_NOTIFICATION_SHARE,
  knowTypes.BI_INSIGHT_SHARE,
  knowTypes.COACHIN_NOTIFICATION_SHARE,
  knowTypes.MEETING_LOGS_NOTIFICATION_SHARE,
];
export const wordsOf = (type: string, comment: string) =>
  encodedOnceMore.includes(type) ? escapeMarkup(asMarkup(comment)) : asMarkup(comment);

/** What a share holds of the thread inside it. Nothing where there are no shares of its kind. */
export function asShare(source: HubThread): Omit<HubThread, 'id' | 'createdOn'> | undefined {
  const { id, type, employee, subEmployee, actionList, canComment, programId, reference } = source;
  const kept = { rootParentId: source.rootParentId ?? id, actionList, canComment, programId };
  if (type.endsWith('_SHARE')) return { ...kept, type, reference };
  if (!(`${type}_SHARE` in knowTypes)) return undefined;
  const [author, other] = aboutTheirOwner.includes(type) ? [subEmployee, employee] : [employee, subEmployee];
  return {
    ...kept,
    type: `${type}_SHARE`,
    reference: {
      title: source.description,
      createdOn: source.createdOn,
      isHRCreated: source.isHRCreated,
      createdBy: author?.displayName,
      createdByImageUrl: author?.imageUrl,
      createdWith: other?.displayName,
      employeeId: author?.id,
      ...reference,
    },
  };
}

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

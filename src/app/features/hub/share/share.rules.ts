import { idOf, type Selection } from '@ui/people/selection.rules';

/** What `ShareModal` is opened with: a thread of the hub, a widget, or the picture of one. */
export interface ShareParams {
  threadId?: number;
  cardTitle?: { cardDateData?: string; cardMessageData?: string; iconSrc?: string | null; defaultType?: unknown };
  employeeId?: number | string;
  /** The card or the widget as it is drawn. */
  htmlElement?: string;
  fromHubPage?: boolean;
  sectionData?: object;
  imgSrc?: string;
  height?: number;
}

export interface ShareRequest {
  comment: string;
  groupIds: unknown[];
  threadId?: number;
  employeeIds: unknown[];
  excludeEmployeeIds: unknown[];
  excludeGroupIds: unknown[];
  selectAll: boolean;
  selectAllFromTeam: boolean;
  selectAllGroups: boolean;
  pageSection?: object;
}

export function shareRequest(
  { people, groups, all, excluded, excludedGroups }: Selection,
  comment: string,
  { threadId, sectionData }: ShareParams,
): ShareRequest {
  return {
    comment: comment.trim(),
    groupIds: groups.map(idOf),
    ...(threadId === undefined ? {} : { threadId }),
    employeeIds: people.map(idOf),
    excludeEmployeeIds: excluded.map(idOf),
    excludeGroupIds: excludedGroups.map(idOf),
    selectAll: 'seeAll' in all,
    selectAllFromTeam: 'myTeam' in all,
    selectAllGroups: 'group' in all,
    ...(sectionData ? { pageSection: sectionData } : {}),
  };
}

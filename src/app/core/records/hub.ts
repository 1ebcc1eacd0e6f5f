import type { Person } from './people';

/** One page of either hub list. */
export interface HubFeedPage<T> {
  tasks: T[];
  pageSize?: number;
  hasNextPage: boolean;
  totalCount: number;
  unreadInfoCount: number;
  unreadTaskCount: number;
  readInfoCount: number;
}

export type ThreadAction = 'LIKE' | 'SHARE' | 'COMMENT' | 'DISCUSSION';

/** Something to know. Everything but the first line may be missing. */
export interface HubThread {
  id: number;
  type: string;
  createdOn: number;
  isUnread?: boolean;
  isPinned?: boolean;
  isRemovable?: boolean;
  /** The thread's own text, on a share the sharer's message. May hold markup. */
  description?: string;
  /** Author; on a share the one who shared it. */
  employee?: Person;
  /** The other person that the thread is about. */
  subEmployee?: Person;
  /** Everybody on the thread, the author included. */
  participantsCount?: number;
  /** The thread that was shared. */
  rootParentId?: number;
  actionList?: ThreadAction[];
  actions?: { actionType: string; displayName: string }[];
  isLiked?: boolean;
  likeCount?: number;
  commentsCount?: number;
  shareCount?: number;
  comments?: unknown[];
  canComment?: boolean;
  isHRCreated?: boolean;
  groupThreadId?: number;
  programId?: number;
  referenceId?: number;
  invitationId?: number;
  coachInId?: number;
  coachInType?: string;
  /** The viewer got the coach-in post as a copy. */
  ccemployee?: boolean;
  archived?: boolean;
  /** What the type of the thread brings with it; each card knows its own. */
  reference?: Record<string, unknown>;
}

/** Something to do. */
export interface HubTask {
  id?: number;
  type: string;
  threadGroupId: number;
  groupThreadId?: number;
  createdOn: number;
  unread?: boolean;
  readState?: boolean;
  isPinned?: boolean;
  programId?: number;
  programName?: string;
  programCount?: number;
  scorecardId?: number;
  startDate?: string;
  endDate?: string;
  frequency?: string;
  currentMonth?: string;
  isFinal?: boolean;
  isHRCreated?: boolean;
  hrName?: string;
  employee?: Person;
  subEmployee?: Person;
  reference?: { createdBy?: string; [key: string]: unknown };
  userInfoList?: Person[];
  totalUserCount?: number;
  description?: string;
  missionId?: number;
  missionName?: string;
  taskId?: number;
  taskName?: string;
  coachInType?: string;
  coachInId?: number;
}

export interface HubQuickFilter {
  readCards: boolean;
  unReadCards: boolean;
  pinned?: true;
  important?: true;
  page: number;
}

export interface UnreadCounts {
  unreadInfoCount: number;
  unreadTaskCount: number;
}

import type { HubFeedPage, HubQuickFilter, HubTask, HubThread, UnreadCounts } from '../records/hub';
import type { Person } from '../records/people';
import { path } from '../server/path';

interface WellnessAccess {
  iframeUrl: string;
  token: string;
  jid: string;
}

export const hubPaths = {
  allInfos: path<HubFeedPage<HubThread>>('/v1/mobileApp/allInfos'),
  allTasks: path<HubFeedPage<HubTask>>('/v1/mobileApp/allTasks'),
  searchInfos: path<HubFeedPage<HubThread>, HubQuickFilter>('/v1/hub/searchEmployeeThingsToKnowCard'),
  unreadCounts: path<UnreadCounts>('/v1/mobileApp/unreadTaskInfoCount'),
  threadRead: path('/v1/mobileApp/updateThreadStatus/:threadId'),
  groupRead: path<unknown, { unread?: boolean; threadGroupId: number }>('/v1/mobileApp/updateThreadGroupStatus'),
  closeThread: path('/v1/mobileApp/closeThread/threadId/:threadId', 'removal'),
  pinThread: path('/v1/hub/pinThread'),
  pinThreadTtd: path('/v1/hub/pinThreadTtd'),
  cardInfo: path<HubThread>('/v1/mobileApp/pushMessage/threadId/:threadId'),
  cardInfoOfLink: path<HubThread>('/v1/mobileApp/pushMessage/threadId/deepLink/:threadId'),
  like: path('/v1/mobileApp/like/threadId/:threadId'),
  participants: path<Person[]>('/v1/hub/scd/participantsList/threadId/:threadId'),
  firstLogin: path('/v1/hub/updateFirstLogin/employeeId/:employeeId'),
  appUpdateInfo: path<{ forceUpgrade: boolean; recommendUpgrade: boolean }, { version: string; os: 'android' | 'iOS' }>(
    '/v1/mobileApp/appUpdateInfo',
  ),
  wellness: path<WellnessAccess>('/v1/hub/vimo'),
  wellnessScore: path<unknown, { jid: string; score: string[] }>('/v1/hub/vimo'),
} as const;

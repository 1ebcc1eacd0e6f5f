import type { CountedPage } from '@core/lists/page';
import type { Person } from '@core/records/people';
import { path } from '@core/server/path';
import type { AnnouncementData, PostAnswer } from './announcement.records';

export const announcementPaths = {
  employees: path<CountedPage<Person>>('/v1/hub/announcement/searchEmployee'),
  permissions: path<{ operation: string }[] | null>('/v1/mobileApp/announcement/permissions'),
  post: path<PostAnswer | null, AnnouncementData>('/v1/mobileApp/announcement', 'verdict'),
  schedule: path<unknown, AnnouncementData>('/v1/mobileApp/announcement/triggerAnnouncement'),
  reschedule: path<unknown, AnnouncementData>('/v1/mobileApp/announcement/postOrSchedule/:id'),
} as const;

export const announcementPaths = {
  employees: '/v1/hub/announcement/searchEmployee',
  permissions: '/v1/mobileApp/announcement/permissions',
  post: '/v1/mobileApp/announcement',
  schedule: '/v1/mobileApp/announcement/triggerAnnouncement',
  reschedule: '/v1/mobileApp/announcement/postOrSchedule/:id',
} as const;

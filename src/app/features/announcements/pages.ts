export const announcementPages = {
  MakeAnnouncement: () => import('./composer/make-announcement.page').then(m => m.MakeAnnouncement),
  AnnouncementPreview: () => import('./preview/announcement-preview.page').then(m => m.AnnouncementPreview),
  AnnouncementSelection: () => import('./audience/announcement-selection.page').then(m => m.AnnouncementSelection),
  AnnouncementSchedule: () => import('./schedule/announcement-schedule.page').then(m => m.AnnouncementSchedule),
  AnnoucementAttachedFiles: () => import('./files/attached-files.modal').then(m => m.AnnoucementAttachedFiles),
};

type Names = typeof announcementPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

export const hubPages = {
  HomePage: () => import('./home/home.page').then(m => m.HomePage),
  NewInfoPage: () => import('./new-info/new-info.page').then(m => m.NewInfoPage),
  PostMenu: () => import('./post-menu/post-menu.modal').then(m => m.PostMenu),
  Comments: () => import('./comments/comments.page').then(m => m.Comments),
  ShareModal: () => import('./share/share.modal').then(m => m.ShareModal),
  AnnouncemntPopoverPage: () => import('./popovers/announcemnt.popover').then(m => m.AnnouncemntPopoverPage),
  DeletePostPopover: () => import('./popovers/delete-post.popover').then(m => m.DeletePostPopover),
};

type Names = typeof hubPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

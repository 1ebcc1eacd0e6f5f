import type { PlainPage } from '@core/navigation/page-register';

export interface Tab {
  name: string;
  title: string;
  icon: string;
  /** First page of the tab's stack. */
  root?: PlainPage;
  /** Opens above everything in place of a tab. */
  modal?: PlainPage;
}

/** The tab bar. One edition has the short menu in the place of the long one. */
export const tabs = (hasShortMenu: boolean): Tab[] => [
  { name: 'home', title: 'hubTab', icon: 'home', root: 'HomePage' },
  { name: 'tasks', title: 'tasksTab', icon: 'checkbox', root: 'TaskManagementHub' },
  { name: 'create', title: 'createTab', icon: 'add-circle', modal: 'PostMenu' },
  { name: 'profile', title: 'profileTab', icon: 'person', root: 'ProfilePage' },
  { name: 'more', title: 'more', icon: 'menu', root: hasShortMenu ? 'MoreMenu' : 'MoreTabPage' },
];

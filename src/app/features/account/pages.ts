export const accountPages = {
  GetStarted: () => import('./get-started/get-started.page').then(m => m.GetStarted),
  IndividualAndCorporatePage: () =>
    import('./individual-and-corporate/individual-and-corporate.page').then(m => m.IndividualAndCorporatePage),
  LoginPage: () => import('./login/login.page').then(m => m.LoginPage),
  TabsPage: () => import('./tabs/tabs.page').then(m => m.TabsPage),
  MoreMenu: () => import('./more-menu/more-menu.page').then(m => m.MoreMenu),
};

type Names = typeof accountPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

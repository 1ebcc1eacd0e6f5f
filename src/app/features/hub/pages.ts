export const hubPages = {
  HomePage: () => import('./home/home.page').then(m => m.HomePage),
};

type Names = typeof hubPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

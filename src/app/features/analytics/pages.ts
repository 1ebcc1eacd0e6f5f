export const analyticsPages = {};

type Names = typeof analyticsPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

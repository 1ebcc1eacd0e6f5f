/** Pages that several features open and none of them owns. */
export const uiPages = {};

type Names = typeof uiPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

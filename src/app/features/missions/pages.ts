export const missionPages = {
  infoModalPage: () => import('./info-modal/info.modal').then(m => m.InfoModalPage),
};

type Names = typeof missionPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

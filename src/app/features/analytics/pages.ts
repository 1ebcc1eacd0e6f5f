const widgetPage = () => import('./widget-page/widget.page').then(m => m.WidgetPage);

export const analyticsPages = {
  DashboardPage: () => import('./dashboard/dashboard.page').then(m => m.DashboardPage),
  DashboardSearchModal: () => import('./dashboard/search.modals').then(m => m.DashboardSearchModal),
  SectionListModal: () => import('./dashboard/search.modals').then(m => m.SectionListModal),
  DashboardFilterPage: () => import('./filter/dashboard-filter.page').then(m => m.DashboardFilterPage),
  'widget-page': widgetPage,
  widget_page: widgetPage,
  TransactionRowDetailModal: () =>
    import('./widgets/transactional/transaction-row-detail.modal').then(m => m.TransactionRowDetailModal),
  widget_linked_analysis_page: () => import('./widget-page/linked-analysis.page').then(m => m.WidgetLinkedAnalysisPage),
};

type Names = typeof analyticsPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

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
  headerCardPopoverPage: () => import('./widgets/tools/widget.popovers').then(m => m.HeaderCardPopoverPage),
  tooltipPopover: () => import('./widgets/tools/widget.popovers').then(m => m.TooltipPopover),
  DefinitionPopver: () => import('./widgets/tools/widget.popovers').then(m => m.DefinitionPopover),
  'logScale-popover': () => import('./widgets/tools/widget.popovers').then(m => m.LogScalePopover),
  comparePopup: () => import('./widgets/tools/compare.modal').then(m => m.ComparePopup),
  exportPreviewPage: () => import('./export/export-preview.page').then(m => m.ExportPreviewPage),
  AnnotationPage: () => import('./annotation/annotation.page').then(m => m.AnnotationPage),
  AnnotationPopover: () => import('./annotation/annotation.popover').then(m => m.AnnotationPopover),
  PollCommentModal: () => import('./insights/poll-comment.modal').then(m => m.PollCommentModal),
  DecksPage: () => import('./decks/decks.page').then(m => m.DecksPage),
  CreateDeck: () => import('./decks/create-deck.page').then(m => m.CreateDeck),
  CropCover: () => import('./decks/crop-cover.modal').then(m => m.CropCover),
  ManageUser: () => import('./decks/manage-user.modal').then(m => m.ManageUser),
  MoreActions: () => import('./decks/more-actions.popover').then(m => m.MoreActions),
  MoveDecksPage: () => import('./decks/move-decks.modal').then(m => m.MoveDecksPage),
};

type Names = typeof analyticsPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

export const feedbackPages = {
  CompetencySnapshotPage: () => import('./results/competency-snapshot.page').then(m => m.CompetencySnapshotPage),
  CompetencyInfoScorecardGraphMain: () => import('./results/category-graph.page').then(m => m.CompetencyInfoScorecardGraphMain),
  FeedBackComments: () => import('./results/feedback-comments.page').then(m => m.FeedBackComments),
};

type Names = typeof feedbackPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

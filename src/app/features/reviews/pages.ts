export const reviewPages = {
  SubmitScorecardReviewDetails: () => import('./own-review/own-review.page').then(m => m.SubmitScorecardReviewDetails),
  SubmitScorecardReviewDetailsKPIModal: () =>
    import('./own-review/own-kpi.modal').then(m => m.SubmitScorecardReviewDetailsKPIModal),
  SubmitScorecardReviewComments: () => import('./own-review/closing-comment.modal').then(m => m.SubmitScorecardReviewComments),

  PerformanceReviewSelectEmpPage: () => import('./supervisor/review-queue.page').then(m => m.PerformanceReviewSelectEmpPage),
  PerformanceReviewPage: () => import('./supervisor/performance-review.page').then(m => m.PerformanceReviewPage),
  performanceReviewKPIModal: () => import('./supervisor/review-kpi.modal').then(m => m.PerformanceReviewKPIModal),
  PerformanceReviewDecisionModal: () => import('./supervisor/decision.modal').then(m => m.PerformanceReviewDecisionModal),

  PerformanceVerifySelectEmpPage: () => import('./verification/verify-queue.page').then(m => m.PerformanceVerifySelectEmpPage),
  PerformanceVerifyPage: () => import('./verification/performance-verify.page').then(m => m.PerformanceVerifyPage),
  PerformanceVerifyKPIModal: () => import('./verification/verify-kpi.modal').then(m => m.PerformanceVerifyKPIModal),
  PerformanceVerifyComment: () => import('./verification/verify-comment.modal').then(m => m.PerformanceVerifyComment),
};

type Names = typeof reviewPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

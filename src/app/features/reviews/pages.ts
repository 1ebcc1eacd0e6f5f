/**
 * Maps the names of the review pages and modals to functions that load them. Each one is a dynamic
 * import, so the code of a page is fetched when its function is first called, not at start-up. The
 * type of the map is then merged into `PageNames`, which makes these names known to the
 * navigation's page register.
 */
export const reviewPages = {
  // `then` picks the class out of the loaded module, so a renamed class has to be changed here
  // too, while the key can stay.
  SubmitScorecardReviewDetails: () => import('./own-review/own-review.page').then(m => m.SubmitScorecardReviewDetails),
  SubmitScorecardReviewDetailsKPIModal: () =>
    import('./own-review/own-kpi.modal').then(m => m.SubmitScorecardReviewDetailsKPIModal),
  SubmitScorecardReviewComments: () => import('./own-review/closing-comment.modal').then(m => m.SubmitScorecardReviewComments),

  PerformanceReviewSelectEmpPage: () => import('./supervisor/review-queue.page').then(m => m.PerformanceReviewSelectEmpPage),
  PerformanceReviewPage: () => import('./supervisor/performance-review.page').then(m => m.PerformanceReviewPage),
  // The key begins with a small letter, the class with a capital. Callers use the key, so its
  // spelling has to stay as it is.
  performanceReviewKPIModal: () => import('./supervisor/review-kpi.modal').then(m => m.PerformanceReviewKPIModal),
  PerformanceReviewDecisionModal: () => import('./supervisor/decision.modal').then(m => m.PerformanceReviewDecisionModal),

  PerformanceVerifySelectEmpPage: () => import('./verification/verify-queue.page').then(m => m.PerformanceVerifySelectEmpPage),
  PerformanceVerifyPage: () => import('./verification/performance-verify.page').then(m => m.PerformanceVerifyPage),
  PerformanceVerifyKPIModal: () => import('./verification/verify-kpi.modal').then(m => m.PerformanceVerifyKPIModal),
  PerformanceVerifyComment: () => import('./verification/verify-comment.modal').then(m => m.PerformanceVerifyComment),

  PublishedScorecardReviewDetails: () =>
    import('./published/published-review.page').then(m => m.PublishedScorecardReviewDetails),
  ScorecardPublishDetails: () => import('./published/published-scorecard.page').then(m => m.ScorecardPublishDetails),
  competencyPage: () => import('./published/competency.page').then(m => m.CompetencyPage),

  SelectReviewers: () => import('./kpi-feedback/select-reviewers.page').then(m => m.SelectReviewers),
  KpiFeedbackReview: () => import('./kpi-feedback/kpi-feedback.page').then(m => m.KpiFeedbackReview),
  KpiFeedbackReviewModal: () => import('./kpi-feedback/kpi-feedback.modal').then(m => m.KpiFeedbackReviewModal),

  ProgramInfoPage: () => import('./whole-queue/program-info.page').then(m => m.ProgramInfoPage),
  PushToL1ReviewModal: () => import('./whole-queue/bulk-submission.modal').then(m => m.PushToL1ReviewModal),

  AppraisalSatisfactionMain: () => import('./satisfaction/satisfaction.page').then(m => m.AppraisalSatisfactionMain),
  AppraisalSatisfactionModal: () => import('./satisfaction/satisfaction.modal').then(m => m.AppraisalSatisfactionModal),
};

/**
 * Taken from the map itself, so a new entry above needs no second declaration.
 */
type Names = typeof reviewPages;
/**
 * Adds to the existing module instead of declaring a new one, which holds because this file has an
 * export of its own.
 */
declare module '@core/navigation/page-register' {
  // Has to be an interface, since type aliases don't merge. The body stays empty: the names come
  // in through `extends`.
  interface PageNames extends Names {}
}

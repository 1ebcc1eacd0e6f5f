export const feedbackPages = {
  SubordinateInvitationInfo: () =>
    import('./reviewers/subordinate-invitation-info.page').then(m => m.SubordinateInvitationInfo),
  AddInvitee: () => import('./reviewers/add-invitee.page').then(m => m.AddInvitee),
  ModifyCohortPage: () => import('./reviewers/modify-cohort.modal').then(m => m.ModifyCohortPage),
  FeedBackSummaryPage: () => import('./reviewers/feedback-summary.page').then(m => m.FeedBackSummaryPage),
  summaryDetailsModalPage: () => import('./reviewers/summary-details.modal').then(m => m.SummaryDetailsModalPage),

  ApproveInvitees: () => import('./answering/approve-invitees.page').then(m => m.ApproveInvitees),
  rejectInviteesCommentmodal: () => import('./answering/reject-invitation.modal').then(m => m.RejectInviteesCommentModal),
  ProvideFeedbackDetails: () => import('./answering/questionnaire.page').then(m => m.ProvideFeedbackDetails),
  ProvideFeedbackComments: () => import('./answering/closing-comments.page').then(m => m.ProvideFeedbackComments),

  FeedbackEmployeeListPage: () => import('./results/feedback-employee-list.page').then(m => m.FeedbackEmployeeListPage),
  CompetencySnapshotPage: () => import('./results/competency-snapshot.page').then(m => m.CompetencySnapshotPage),
  CompetencyInfoScorecardGraphMain: () => import('./results/category-graph.page').then(m => m.CompetencyInfoScorecardGraphMain),
  FeedBackComments: () => import('./results/feedback-comments.page').then(m => m.FeedBackComments),
};

type Names = typeof feedbackPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

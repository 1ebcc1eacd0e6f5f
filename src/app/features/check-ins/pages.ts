export const checkInPages = {
  CheckInTodoDetailsPage: () => import('./form/check-in-todo-details.page').then(m => m.CheckInTodoDetailsPage),
  FeedbackReasonModalPage: () => import('./usefulness/feedback-reason.modal').then(m => m.FeedbackReasonModalPage),
  TeamCheckInDetails: () => import('./review/team-check-in-details.page').then(m => m.TeamCheckInDetails),
  TeamcheckInModal: () => import('./review/team-check-in.page').then(m => m.TeamcheckInModal),
  CheckInInfoDetails: () => import('./review/check-in-info-details.page').then(m => m.CheckInInfoDetails),
  CheckInReviewModal: () => import('./review/check-in-review.modal').then(m => m.CheckInReviewModal),
};

type Names = typeof checkInPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

export const coachingPages = {
  SelectEmployee: () => import('./people/select-employee.page').then(m => m.SelectEmployee),
  CoachInEditSelectEmp: () => import('./people/search.modals').then(m => m.CoachInEditSelectEmp),
  CoachInSelectCC: () => import('./people/coach-in-select-cc.modal').then(m => m.CoachInSelectCC),
  EditSelectedCC: () => import('./people/search.modals').then(m => m.CoachInEditSelectCC),
  CoachInEditDetails: () => import('./form/coach-in-edit-details.page').then(m => m.CoachInEditDetails),
  ViewCoachin: () => import('./answers/view-coachin.page').then(m => m.ViewCoachin),
  DeclineCoachinModalPage: () => import('./answers/decline-coachin.modal').then(m => m.DeclineCoachinModalPage),
  ViewCoachinResponsesPage: () => import('./answers/view-coachin-responses.page').then(m => m.ViewCoachinResponsesPage),
  CoachInHistory: () => import('./history/coach-in-history.page').then(m => m.CoachInHistory),
  PointHistoryPagePage: () => import('./history/point-history.page').then(m => m.PointHistoryPagePage),
  MeetingLogDetails: () => import('./logs/meeting-log-details.page').then(m => m.MeetingLogDetails),
  CallLogDetails: () => import('./logs/call-log-details.page').then(m => m.CallLogDetails),
};

type Names = typeof coachingPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

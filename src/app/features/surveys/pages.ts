export const surveyPages = {
  SurveyFeedbackDetails: () => import('./survey-feedback-details.page').then(m => m.SurveyFeedbackDetails),
  SurveyEmpSearchPage: () => import('./survey-emp-search.modal').then(m => m.SurveyEmpSearchPage),
};

type Names = typeof surveyPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}

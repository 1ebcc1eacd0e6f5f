export const surveyPaths = {
  questionnaire: '/v1/mobileApp/survey/getSurveyQuestionnaire/:threadGroupId',
  employees: '/v1/mobileApp/survey/searchEmployee',
  save: '/v1/mobileApp/survey/saveSurveyResponse',
  submit: '/v1/mobileApp/survey/submitSurveyResponse',
} as const;

import type { Person } from '@core/records/people';
import { type Done, path } from '@core/server/path';
import type { SurveyQuestionnaire, SurveyResponse } from './survey.records';

export const surveyPaths = {
  questionnaire: path<SurveyQuestionnaire | null>('/v1/mobileApp/survey/getSurveyQuestionnaire/:threadGroupId'),
  employees: path<{ content?: Person[] }>('/v1/mobileApp/survey/searchEmployee'),
  save: path<Done, SurveyResponse>('/v1/mobileApp/survey/saveSurveyResponse', 'record'),
  submit: path<Done, SurveyResponse>('/v1/mobileApp/survey/submitSurveyResponse', 'record'),
} as const;

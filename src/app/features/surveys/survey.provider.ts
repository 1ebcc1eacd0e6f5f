import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { surveyPaths as paths } from './survey.paths';
import type { SurveyResponse } from './survey.records';

@Injectable({ providedIn: 'root' })
export class SurveyProvider {
  private readonly dataAccess = inject(DataAccess);

  getSurveyQuestions(threadGroupId: number) {
    return this.dataAccess.noOfflineGet(paths.questionnaire, { threadGroupId });
  }

  searchEmployee(searchKey = '') {
    return this.dataAccess.show(paths.employees, { searchKey, page: 0 });
  }

  saveSurvey(response: SurveyResponse) {
    return this.dataAccess.post(paths.save, response);
  }

  submitSurvey(response: SurveyResponse) {
    return this.dataAccess.post(paths.submit, response);
  }
}

import { inject, Injectable } from '@angular/core';
import type { Person } from '@core/records/people';
import { DataAccess } from '@core/server/data-access';
import { unlessWords } from '@core/server/failure';
import { surveyPaths as paths } from './survey.paths';
import type { SurveyQuestionnaire, SurveyResponse } from './survey.records';

@Injectable({ providedIn: 'root' })
export class SurveyProvider {
  private readonly dataAccess = inject(DataAccess);

  getSurveyQuestions(threadGroupId: number) {
    return this.dataAccess.noOfflineGet<SurveyQuestionnaire | null>(paths.questionnaire, { threadGroupId });
  }

  searchEmployee(searchKey = '') {
    return this.dataAccess.show<{ content?: Person[] }>(paths.employees, { searchKey, page: 0 });
  }

  saveSurvey(response: SurveyResponse) {
    return this.dataAccess.post<{ success?: boolean }>(paths.save, response).then(unlessWords);
  }

  submitSurvey(response: SurveyResponse) {
    return this.dataAccess.post<{ success?: boolean }>(paths.submit, response).then(unlessWords);
  }
}

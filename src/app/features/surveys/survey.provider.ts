import { inject, Injectable } from '@angular/core';
import { HubProvider } from '@core/clients/hub.provider';
import { DataAccess } from '@core/server/data-access';
import { unlessArrived } from '@core/server/failure';
import { surveyPaths as paths } from './survey.paths';
import type { SurveyResponse } from './survey.records';

@Injectable({ providedIn: 'root' })
export class SurveyProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly hubProvider = inject(HubProvider);

  getSurveyQuestions(threadGroupId: number) {
    return this.dataAccess.noOfflineGet(paths.questionnaire, { threadGroupId });
  }

  searchEmployee(searchKey = '') {
    return this.dataAccess.show(paths.employees, { searchKey, page: 0 });
  }

  saveSurvey(response: SurveyResponse) {
    return this.dataAccess.post(paths.save, response);
  }

  submitSurvey(threadGroupId: number, response: SurveyResponse) {
    const isDone = () => this.hubProvider.isDone(threadGroupId);
    return this.dataAccess.post(paths.submit, response).catch(unlessArrived(isDone));
  }
}

import { Component, inject } from '@angular/core';
import { map } from 'rxjs';
import { onlyPage } from '@core/lists/page';
import { closer } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { uniqueBy } from '@core/values/lists';
import type { PeopleQuestion } from '@ui/people/people';
import { PeopleChoice } from '@ui/people/people-choice';
import { SurveyProvider } from './survey.provider';
import type { EmployeeChoice } from './survey.records';

@Component({
  selector: 'survey-emp-search-page',
  imports: [PeopleChoice],
  template: '<people-choice [question]="question" (done)="selectEmployee($event.people[0])" />',
})
export class SurveyEmpSearchPage {
  readonly closeWith = closer<EmployeeChoice>();

  private readonly surveyProvider = inject(SurveyProvider);

  protected readonly question: PeopleQuestion = {
    title: 'surveyChooseEmployee',
    one: true,
    sources: [
      {
        key: 'seeAll',
        label: 'seeAll',
        load: search =>
          this.surveyProvider
            .searchEmployee(search)
            .pipe(map(({ content }) => onlyPage(uniqueBy(content ?? [], ({ empCode }) => empCode)))),
        ids: (_, index) => ({ name: `searchEmployeeName_${index}` }),
      },
    ],
  };

  protected selectEmployee({ empCode = '', displayName = '' }: Person) {
    return this.closeWith({ id: empCode, itemName: displayName });
  }
}

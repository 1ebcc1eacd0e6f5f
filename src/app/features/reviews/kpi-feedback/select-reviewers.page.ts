import { Component, inject, input, signal } from '@angular/core';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { onlyPage } from '@core/lists/page';
import { leaver } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { idsOf } from '@core/values/lists';
import { pageParts } from '@ui/page/page-parts';
import { ChosenPeople } from '@ui/people/chosen-people';
import { PeopleList } from '@ui/people/people-list';
import { nobody, type PeopleSource } from '@ui/people/selection.rules';
import { PerformanceProvider } from '../performance.provider';

/** Where a supervisor asks colleagues for their view of some KPIs. */
@Component({
  selector: 'select-reviewers',
  imports: [pageParts, ChosenPeople, PeopleList],
  template: `
    <page-header [title]="'chooseReviewer' | tv" />
    <ion-content>
      <div class="page"><people-list [sources]="sources" [(selection)]="selection" /></div>
    </ion-content>
    <page-footer>
      <chosen-people [sources]="sources" [(selection)]="selection" />
      <button class="button full" type="button" (click)="sendKpiFeedback()">{{ 'askForKpiFeedback' | t }}</button>
    </page-footer>
  `,
})
export class SelectReviewers {
  readonly params = input.required<{ kpiIds: number[]; reviewHistoryId: number }>();

  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly leave = leaver();
  private employees: Person[] = [];

  protected readonly selection = signal(nobody);
  protected readonly sources: PeopleSource[] = [
    {
      key: 'reviewers',
      label: 'employeeList',
      load: async search => onlyPage(await this.getReviewers(search)),
      ids: ({ id }, index) => ({
        initials: `teamlistTwoLetterName_${id}`,
        name: `perfReviewEmpName_${index}`,
        tick: `perfReviewEmpCheck_${index}`,
      }),
    },
  ];

  protected sendKpiFeedback() {
    const { kpiIds: kpiIdList, reviewHistoryId } = this.params();
    const employeeIdList = idsOf(this.selection().people);
    if (!employeeIdList.length) return this.reusableUtils.showToastWithOk('selectEmployee');
    const send = () => this.performanceProvider.sendKpiFeedback({ kpiIdList, employeeIdList, reviewHistoryId });
    return this.leave.after(send, { toast: 'kpiFeedbackAsked', indicator: false }, { to: 'first' });
  }

  private async getReviewers(search: string) {
    const { kpiIds, reviewHistoryId } = this.params();
    const query = { kpiIdList: [...new Set(kpiIds)], employeeIdList: [], reviewHistoryId };
    const found = await this.performanceProvider.getReviewers(search, query);
    // Their names are markup that has been encoded once more.
    if (found) this.employees = found.map(one => ({ ...one, displayName: htmlEntitiesDecode(one.displayName) }));
    return this.employees;
  }
}

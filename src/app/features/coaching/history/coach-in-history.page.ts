import { Component, inject } from '@angular/core';
import { toPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { Session } from '@core/server/session';
import { StorageAccess } from '@core/storage/storage-access';
import { ThreadCard } from '@ui/cards/thread-card';
import { pageParts } from '@ui/page/page-parts';
import { CoachinProvider } from '../coachin.provider';

const pageSize = 10;

/** Earlier talks with the people who are chosen for the next one. */
@Component({
  selector: 'coach-in-history',
  imports: [pageParts, ThreadCard],
  template: `
    <page-header title="history" />
    <ion-content>
      <div class="page">
        <list-state picture="assets/imgs/noCards.svg" [state]="coachInData.state()" (retry)="coachInData.reload()" />
        @for (thread of coachInData.items(); track thread.id) {
          <thread-card host="history" [thread]="thread" [isSubordinate]="true" />
        }
        <list-end [list]="coachInData" />
      </div>
    </ion-content>
  `,
})
export class CoachInHistory {
  private readonly coachinProvider = inject(CoachinProvider);
  private readonly selectedDetails = inject(StorageAccess).getValue('selectedDetails');
  private readonly user = inject(Session).employee;

  protected readonly coachInData = pagedList(page => this.getHistory(page), { id: thread => thread.id });

  constructor() {
    void this.coachInData.next();
  }

  private async getHistory(page: number) {
    const chosen = (await this.selectedDetails)?.selectedEmployeeDetails;
    const employeeIds = [...(Array.isArray(chosen) ? chosen : []).map(({ id }) => id!), this.user()!.employeeId];
    const answer = await this.coachinProvider.getHistory({ employeeIds, page, pageSize });
    return toPage(answer?.data, page, 0, pageSize);
  }
}

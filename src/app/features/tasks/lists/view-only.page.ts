import { Component, computed, inject } from '@angular/core';
import { IonRefresher, IonRefresherContent } from '@core/ionic';
import { always, aside, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { Network } from '@core/server/network';
import { pageParts } from '@ui/page/page-parts';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskRow } from '../task.records';
import { DueBuckets } from './due-buckets';
import { TaskFigures } from './task-figures';
import { TaskLists } from './task-lists';

/** The tasks of others that the user follows. */
@Component({
  selector: 'view-only',
  imports: [pageParts, DueBuckets, IonRefresher, IonRefresherContent, TaskFigures],
  template: `
    <page-header title="viewOnlyTask" />
    <ion-content>
      <ion-refresher #refresher slot="fixed" (ionRefresh)="refresher.complete(); doRefresh()"
        ><ion-refresher-content
      /></ion-refresher>
      <div class="page">
        @if (buckets.value(); as value) {
          <task-figures [figures]="figures()" />
          <due-buckets unread="viewer" [buckets]="value" (open)="lists.openAsRead($event, asViewer)" (all)="viewAll($event)" />
        }
        <list-state [state]="buckets.state()" (retry)="buckets.reload()" />
      </div>
    </ion-content>
  `,
})
export class ViewOnlyPage {
  private readonly provider = inject(TaskManagementProvider);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  protected readonly lists = inject(TaskLists);

  protected readonly asViewer = { taskAssignedFlag: true, taskTab: '', viewOnlyMode: true } as const;
  protected readonly buckets = latest(always, () => this.provider.getTaskViewData());
  private readonly counts = aside(this.buckets.value, async buckets => buckets && this.provider.getMyTaskViewSummary());
  protected readonly figures = computed(() => {
    const counts = this.counts.value();
    return [
      { label: 'totalTasks', value: counts?.totalTaskCount },
      { label: 'COMPLETED', value: counts?.completedTaskCount },
      { label: 'pending', value: counts?.pendingTaskCount },
    ];
  });

  protected viewAll(allDatas: TaskRow[]): Promise<void> {
    return this.navigator.push('TaskManagementViewAll', { allDatas, ...this.asViewer });
  }

  protected async doRefresh() {
    if (this.network.checkInternetConnection()) await this.buckets.reload();
  }
}

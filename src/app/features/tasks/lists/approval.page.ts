import { Component, computed, inject } from '@angular/core';
import { always, aside, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { TaskManagementProvider } from '../task-management.provider';
import { DueBuckets } from './due-buckets';
import { figuresOf } from './segments';
import { TaskFigures } from './task-figures';
import { TaskLists } from './task-lists';

@Component({
  selector: 'approval',
  imports: [pageParts, DueBuckets, TaskFigures],
  template: `
    <page-header title="taskApprovals" />
    <ion-content>
      <div class="page">
        @if (buckets.value(); as value) {
          <task-figures [figures]="figures()" />
          <due-buckets
            [buckets]="value"
            unread="party"
            [canApprove]="true"
            (approval)="summary.reload()"
            (open)="lists.openAsRead($event, { taskAssignedFlag: true, taskTab: 'approvalTask' })"
            (all)="navigator.push('TaskManagementViewAll', { allDatas: $event, taskAssignedFlag: true, approvalTab: true })"
          />
        }
        <list-state [state]="buckets.state()" (retry)="buckets.reload(); summary.reload()" />
      </div>
    </ion-content>
  `,
})
export class ApprovalPage {
  private readonly provider = inject(TaskManagementProvider);
  protected readonly navigator = inject(Navigator);
  protected readonly lists = inject(TaskLists);

  protected readonly buckets = latest(always, () => this.provider.approvalTaskDetails(), returns());
  protected readonly summary = aside(always, () => this.provider.approvalTaskSummary(), returns());
  protected readonly figures = computed(() => figuresOf('approvalTask', this.summary.value()));
}

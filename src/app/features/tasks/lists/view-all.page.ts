import { Component, inject, input } from '@angular/core';
import { pageParts } from '@ui/page/page-parts';
import type { TaskRow, TaskTab } from '../task.records';
import { TaskList } from './task-list';
import { TaskLists } from './task-lists';

interface ViewAllParams {
  allDatas: TaskRow[];
  taskAssignedFlag: boolean;
  taskTab?: TaskTab | '';
  viewOnlyMode?: boolean;
  approvalTab?: boolean;
}

/** One whole bucket, as its opener holds it. */
@Component({
  selector: 'task-view-all',
  imports: [pageParts, TaskList],
  template: `
    <page-header title="allTasks" />
    <ion-content>
      <div class="page">
        <task-list
          [tasks]="params().allDatas"
          [canApprove]="!!params().approvalTab"
          [unread]="params().viewOnlyMode ? 'viewer' : 'party'"
          (open)="viewTask($event)"
        />
      </div>
    </ion-content>
  `,
})
export class TaskManagementViewAll {
  readonly params = input.required<ViewAllParams>();

  private readonly lists = inject(TaskLists);

  protected viewTask(task: TaskRow) {
    const { taskAssignedFlag, taskTab, viewOnlyMode } = this.params();
    return this.lists.openAsRead(task, { taskAssignedFlag, taskTab, viewOnlyMode });
  }
}

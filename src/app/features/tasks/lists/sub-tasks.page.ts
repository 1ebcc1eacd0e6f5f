import { Component, inject, input } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { asideKeptFresh, keptFresh } from '../kept-fresh';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskRow } from '../task.records';
import { TaskFigures } from './task-figures';
import { TaskList } from './task-list';

@Component({
  selector: 'sub-tasks',
  imports: [pageParts, TaskFigures, TaskList],
  template: `
    <page-header title="subTasks" />
    <ion-content>
      <div class="page">
        @if (tasks.value()?.length) {
          <task-figures [figures]="[{ label: 'rating', value: summary.value()?.starRating }]" />
          <task-list [tasks]="tasks.value() ?? []" (open)="viewTask($event)" />
        }
        <list-state [state]="tasks.state()" (retry)="tasks.reload(); summary.reload()" />
      </div>
    </ion-content>
  `,
})
export class TaskManagementHubSubTask {
  readonly params = input.required<{ task: TaskRow; pageName?: string; parentMaxDate?: string }>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly navigator = inject(Navigator);
  private readonly taskId = () => this.params().task.id;

  protected readonly tasks = keptFresh(this.taskId, id => this.provider.hubsSubTaskData(id));
  protected readonly summary = asideKeptFresh(this.taskId, id => this.provider.subtaskCount(id));

  protected viewTask(task: TaskRow): Promise<void> {
    const { pageName, parentMaxDate } = this.params();
    const taskAssignedFlag = pageName !== 'Notification' && task.status !== 'COMPLETED';
    return this.navigator.push('TaskManagementViewTask', { task, parentMaxDate, taskAssignedFlag, viewOnlyMode: true });
  }
}

import { Component, computed, inject, input } from '@angular/core';
import { aside, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskRow } from '../task.records';
import { figuresOf } from './segments';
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
          <task-figures [figures]="figures()" />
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

  protected readonly tasks = latest(this.taskId, id => this.provider.hubsSubTaskData(id), returns());
  protected readonly summary = aside(this.taskId, id => this.provider.subtaskCount(id), returns());

  protected readonly figures = computed(() => figuresOf('to_me', this.summary.value()));

  protected viewTask(task: TaskRow): Promise<void> {
    const { pageName, parentMaxDate } = this.params();
    const taskAssignedFlag = pageName !== 'Notification' && task.status !== 'COMPLETED';
    return this.navigator.push('TaskManagementViewTask', { task, parentMaxDate, taskAssignedFlag, viewOnlyMode: true });
  }
}

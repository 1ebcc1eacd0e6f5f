import { Component, computed, inject, input, signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import type { TaskStatus } from '../task.records';
import { withStatus } from '../task.rules';
import { StatusFilter } from './status-filter';
import { TaskList } from './task-list';
import { TaskLists } from './task-lists';

const tabs = { AssignedToMe: 'to_me', AssignedByMe: 'by_me', approvalTasks: 'approvalTask' } as const;

@Component({
  selector: 'task-history',
  imports: [pageParts, StatusFilter, TaskList],
  template: `
    <page-header title="task" titleId="taskHistoryTitle"
      ><status-filter buttonId="taskHistoryClickBtn" [(statuses)]="statuses"
    /></page-header>
    <ion-content>
      <div class="page">
        @if (allTask().length) {
          <task-list
            pictureId="taskHistoryImage_"
            noPictureId="taskHistoryIconPerson_"
            [tasks]="allTask()"
            [showStarRating]="params().showStarRating"
            (open)="lists.openFromHistory(tab(), $event)"
          />
        } @else if (tasks.state() !== 'empty') {
          <list-state [state]="tasks.state()" (retry)="tasks.reload()" />
        }
      </div>
    </ion-content>
  `,
})
export class TaskManagementHistory {
  readonly params = input.required<{ data1: keyof typeof tabs; showStarRating: boolean }>();

  protected readonly lists = inject(TaskLists);
  protected readonly tab = computed(() => tabs[this.params().data1]);
  protected readonly tasks = latest(this.tab, tab => this.lists.history(tab), returns());
  protected readonly statuses = signal<TaskStatus[]>([]);
  protected readonly allTask = computed(() => withStatus(this.tasks.value() ?? [], this.statuses()));
}

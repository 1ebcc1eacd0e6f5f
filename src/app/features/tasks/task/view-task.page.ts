import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chatbubblesOutline, chevronForward, ellipsisVertical } from 'ionicons/icons';
import { parseDay, today } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { AppEvents } from '@core/events/app-events';
import { always, aside, latest } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { AttachmentOptions } from '@core/records/attachment';
import { Network } from '@core/server/network';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import { AttachmentField } from '@ui/forms/attachment-field';
import { StarBar } from '@ui/lists/star-bar';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { TaskFiles } from '../task-files';
import { TaskManagementProvider } from '../task-management.provider';
import { type Task, taskDay, type TaskRow, type TaskTab } from '../task.records';
import { figureOf, hasViewers, shownFile } from '../task.rules';
import { TaskViewers } from './task-viewers';
import { factsOf } from './view-task.rules';

addIcons({ chatbubblesOutline, chevronForward, ellipsisVertical });

export interface ViewTaskParams {
  task?: TaskRow;
  taskId?: number;
  /** Opened as a task that was given to somebody else: it cannot be completed here. */
  taskAssignedFlag?: boolean;
  /** Opened as something to do: there are no options. */
  fromTaskAssigned?: boolean;
  viewOnlyMode?: boolean;
  taskTab?: TaskTab | '';
  /** The due date of the task that this is a sub-task of. */
  parentMaxDate?: string;
  pageName?: string;
}

@Component({
  selector: 'page-taskManagementViewTask',
  imports: [pageParts, AttachmentField, PersonAvatar, StarBar, TaskViewers],
  templateUrl: './view-task.page.html',
  styles:
    '.told { overflow-wrap: anywhere; white-space: pre-line; } h2:not(.told)::first-letter { text-transform: uppercase; } [role=switch] { min-height: var(--target); }',
})
export class TaskManagementViewTask {
  readonly params = input.required<ViewTaskParams>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly events = inject(AppEvents);
  private readonly network = inject(Network);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly taskFiles = inject(TaskFiles);
  private readonly user = inject(Session).employee;
  private readonly leave = leaver();
  protected readonly navigator = inject(Navigator);

  private readonly taskId = computed(() => this.params().task?.id ?? this.params().taskId!);
  private readonly config = aside(always, () => this.provider.taskConfig());
  protected readonly loaded = latest(this.taskId, id => this.provider.getTaskData(id), returns());
  protected readonly viewers = latest(this.taskId, id => this.provider.getTaskViewers(id), returns());
  private readonly task = computed((): Task => this.loaded.value() ?? { id: this.taskId() });
  /** The stars that were tapped, until the server has them or has refused. */
  protected readonly tapped = signal(0);

  protected readonly figureOf = figureOf;
  protected readonly plainText = plainText;
  protected readonly facts = computed(() => factsOf(this.task(), this.user()?.employeeId, this.params().viewOnlyMode));
  protected readonly isCompleted = computed(() => this.task().status === 'COMPLETED');
  private readonly isOwner = computed(() => isSame(this.task().ownerId, this.user()?.employeeId));
  /** The task itself comes without a photo. Its row had one, perhaps of somebody who has handed it on since. */
  protected readonly assignee = computed(() => {
    const [task, { task: row, viewOnlyMode }] = [this.task(), this.params()];
    if (this.isOwner() && !viewOnlyMode) return this.user();
    return row?.displayName === task.displayName ? { ...task, imageUrl: row?.imageUrl } : task;
  });
  /** Users who look at their own task from outside see who gave it. */
  protected readonly part = computed(() => (this.isOwner() && this.params().viewOnlyMode ? 'Given by' : 'Assigned to'));
  protected readonly canComplete = computed(() => this.isOwner() && !this.isCompleted() && !this.params().taskAssignedFlag);
  protected readonly hasViewers = computed(() => hasViewers(this.config.value()));
  protected readonly hasOptions = computed(() => {
    const { canCloneTask, canDeleteTask, canEditTask } = this.task();
    return !this.params().fromTaskAssigned && (canCloneTask || canDeleteTask || canEditTask);
  });
  protected readonly files = computed(() => (this.task().attachmentList ?? []).map(shownFile));
  protected readonly fileOptions = computed((): AttachmentOptions => ({
    ...this.taskFiles.optionsFor(this.task()),
    same: 'name',
    button: { label: 'add' },
    rowIds: ({ id }) => ({
      icon: `taskViewAttIcon_${id}`,
      open: `taskViewDownloadFile_${id}`,
      download: `taskViewDownloadFileConfrim_${id}`,
    }),
    now: {
      add: files => this.taskFiles.add(this.taskId(), files).finally(this.loaded.reload),
      remove: file => this.taskFiles.remove(this.taskId(), file).finally(this.loaded.reload),
    },
  }));

  protected async optionsPopover(event: Event): Promise<void> {
    const [task, { parentMaxDate }] = [this.task(), this.params()];
    const choice = await this.navigator.openPopover('TaskManagementViewTaskPopOver', { taskDetails: task }, event);
    if (!choice || (!choice.canClone && !this.network.checkInternetConnection())) return;
    if (choice.canEdit) await this.navigator.push('TaskManagementTaskEdit', { task, dueDate: parentMaxDate });
    if (choice.canClone)
      await this.navigator.push('TaskManagementCreateTask', {
        taskDetails: task,
        parentMaxDate: parentMaxDate ?? task.dueDate,
        cloneTask: true,
      });
    if (choice.canDelete) await this.delete();
  }

  protected async complete(): Promise<void> {
    if (!this.network.checkInternetConnection()) return;
    const { id: taskDataId, taskCompletionScore, taskOverallScore } = this.task();
    await this.navigator.openModal('TaskManagementComment', { taskDataId, taskCompletionScore, taskOverallScore });
    // Whoever gives up after a lost answer may have completed it.
    await this.loaded.reload();
  }

  protected async rate(stars: number) {
    this.tapped.set(stars);
    await this.reusableUtils
      .during(() => this.provider.rateTask(this.taskId(), stars).finally(this.loaded.reload))
      .finally(() => this.tapped.set(0));
  }

  protected async createSubTask(): Promise<void> {
    if (!this.network.checkInternetConnection()) return;
    const task = this.task();
    if ((parseDay(task.dueDate, taskDay) ?? today()) < today())
      return this.reusableUtils.showToast('Due date exceed for the sub task');
    await this.navigator.push('TaskManagementCreateTask', { task, isSubTask: true });
  }

  protected openSubTasks(): Promise<void> {
    const task = this.task();
    return this.navigator.push('taskManagementHubSubTask', {
      task,
      parentMaxDate: task.dueDate,
      pageName: this.params().pageName,
    });
  }

  private async delete() {
    if (!(await this.reusableUtils.confirm({ title: 'deleteThisTask', message: 'delete', yes: 'taskDelete' }))) return;
    await this.leave.after(async () => {
      await this.provider.deleteTask(this.taskId());
      this.events.publish('taskDeleted', this.taskId());
    });
  }
}

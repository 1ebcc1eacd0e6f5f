import { inject, Injectable } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskRow, TaskTab } from '../task.records';
import { joined } from '../task.rules';
import type { ViewTaskParams } from '../task/view-task.page';

/** What several lists read and do alike. */
@Injectable({ providedIn: 'root' })
export class TaskLists {
  private readonly provider = inject(TaskManagementProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  /** The tasks of every status. */
  async history(tab: TaskTab): Promise<TaskRow[]> {
    if (tab === 'approvalTask') return joined(await this.provider.approvalAllTaskDetails());
    return joined(await (tab === 'to_me' ? this.provider.historyTaskAssignedByMe() : this.provider.historyTaskAssignedToMe()));
  }

  openFromHistory(tab: TaskTab, task: TaskRow): Promise<void> {
    const flags =
      tab === 'to_me' ? { taskAssignedFlag: false, fromTaskAssigned: true } : { taskAssignedFlag: task.status !== 'COMPLETED' };
    return this.navigator.push('TaskManagementViewTask', { task, ...flags });
  }

  openAsRead(task: TaskRow, params: ViewTaskParams): Promise<void> {
    this.provider.updateReadTask(task.id).catch(failure => this.reusableUtils.showHttpError(failure));
    return this.navigator.push('TaskManagementViewTask', { ...params, task });
  }
}

import { Component, computed, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { idsOf } from '@core/values/lists';
import { ListState } from '@ui/lists/list-state';
import { NameTags } from '../people/name-tags';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskViewerEntry } from '../task.records';
import { viewerUpdate } from './view-task.rules';

/** Who follows a task. */
@Component({
  selector: 'task-viewers',
  imports: [ListState, NameTags, TextPipe],
  host: { class: 'card stack' },
  template: `
    <h2>{{ 'addviewers' | t }}</h2>
    @if (viewers().state() === 'failed') {
      <list-state state="failed" (retry)="viewers().reload()" />
    } @else {
      <name-tags [tags]="tags()" (remove)="update({ removedId: $event })" />
      <button class="button outline" type="button" [disabled]="viewers().state() === 'loading'" (click)="add()">
        {{ 'addViewers' | t }}
      </button>
    }
  `,
  styles: '.button { align-self: flex-start; }',
})
export class TaskViewers {
  readonly taskId = input.required<number>();
  readonly viewers = input.required<Latest<TaskViewerEntry[]>>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);

  /** The server may list those who were removed, marked so. */
  private readonly present = computed(() => (this.viewers().value() ?? []).filter(({ deleted }) => !deleted));
  protected readonly tags = computed(() =>
    this.present().map(({ id, taskViewer, isEditableForCurrentUser }) => ({
      id,
      displayName: taskViewer?.displayName,
      canDelete: isEditableForCurrentUser,
    })),
  );

  protected async add(): Promise<void> {
    const fixed = this.present().map(({ taskViewer }) => taskViewer?.id);
    const chosen = await this.navigator.openModal('TaskManagementSearchEmployee', {
      title: 'addViewers',
      fixed,
      forViewers: true,
    });
    if (chosen) await this.update({ added: idsOf(chosen.people) });
  }

  protected async update(change: { added?: number[]; removedId?: number }) {
    await this.reusableUtils.during(async () => {
      const { employeeId } = await this.session.user();
      await this.provider.addViewers(this.taskId(), listed => viewerUpdate(listed, employeeId, change));
    });
    await this.viewers().reloadAfter(listed => listed.filter(({ id }) => !isSame(id, change.removedId)));
  }
}

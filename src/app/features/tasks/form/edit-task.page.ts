import { Component, computed, inject, input, linkedSignal, untracked, viewChild } from '@angular/core';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { Way } from '@core/navigation/way-back';
import type { Attachment, AttachmentOptions, Source } from '@core/records/attachment';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import { TaskFiles } from '../task-files';
import { TaskManagementProvider } from '../task-management.provider';
import type { Task } from '../task.records';
import { TaskForm } from './task-form';
import { draftOf, dueDays, editFields, filesOf, taskEditPayload } from './task-form.rules';

/** Changes a task. Pictures wait for the saving; documents go to the server, and leave it, at once. */
@Component({
  selector: 'page-edittasks',
  imports: [pageParts, TaskForm],
  template: `
    @let isSubTask = params().task.parentId;
    <page-header
      [title]="isSubTask ? 'editSubTask' : 'editTask'"
      [titleId]="isSubTask ? 'editSubTaskHeading' : 'editTaskHeading'"
    />
    <ion-content>
      <div class="page">
        @if (setup.value(); as it) {
          <task-form
            mode="edit"
            [fields]="it.fields"
            [config]="it.config"
            [days]="days()"
            [fileOptions]="fileOptions()"
            [(draft)]="draft"
          />
        }
        <list-state [state]="setup.state()" (retry)="setup.reload()" />
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="cancel({ with: ['TaskManagementViewTask'] })">
          {{ 'cancel' | t }}
        </button>
        <button class="button grow" type="button" [disabled]="leave.isSending() || !form()" (click)="saveEditTask()">
          {{ 'save' | t }}
        </button>
      </div>
    </page-footer>
  `,
})
export class TaskManagementTaskEdit {
  /** `dueDate` is that of the parent task. */
  readonly params = input.required<{ task: Task; dueDate?: string }>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly taskFiles = inject(TaskFiles);
  protected readonly leave = leaver();
  protected readonly form = viewChild(TaskForm);

  protected readonly setup = latest(
    () => this.params().task,
    task => this.load(task),
  );
  private readonly stored = linkedSignal(() => this.params().task);
  protected readonly days = computed(() => dueDays(today(), this.params().dueDate, this.params().task.dueDate));
  protected readonly draft = linkedSignal(() => draftOf(this.params().task, untracked(this.session.employee)));
  protected readonly fileOptions = computed((): AttachmentOptions => ({
    ...this.taskFiles.optionsFor(this.stored()),
    now: { add: (files, source) => this.attach(files, source), remove: file => this.detach(file) },
  }));

  constructor() {
    inject(Navigator).onBack(() => void this.cancel());
  }

  protected async saveEditTask() {
    if (!this.form()?.isComplete()) return;
    const body = taskEditPayload(this.draft(), this.setup.value()!.task, this.session.employee()!.employeeId);
    await this.leave.after(() => this.provider.saveEditTask(body));
  }

  protected async cancel(way?: Way) {
    const isSure = await this.reusableUtils.confirm({ title: 'taskDiscardQuestion', message: 'delete' });
    if (isSure) await this.leave(way);
  }

  /** A task without a form of its own has that of the company. */
  private async load(task: Task) {
    const own = task.fieldList?.length ? task : this.provider.initializeTaskData();
    const [{ fieldList }, config] = await Promise.all([own, this.provider.taskConfig()]);
    const whole = { ...task, fieldList };
    return { task: whole, fields: editFields(whole), config };
  }

  private async attach(added: Attachment[], source: Source) {
    if (source !== 'document') return this.setFiles(files => [...files, ...added]);
    const { id } = this.stored();
    await this.taskFiles.add(id, added);
    this.stored.set((await this.provider.getTaskData(id)) ?? this.stored());
    this.setFiles(files => [...filesOf(this.stored()), ...files.filter(file => file.document)]);
  }

  private async detach(file: Attachment) {
    if (file.id !== undefined) await this.taskFiles.remove(this.stored().id, file);
    this.setFiles(files => files.filter(other => other !== file));
  }

  private setFiles(change: (files: Attachment[]) => Attachment[]) {
    this.draft.update(draft => ({ ...draft, attachmentList: change(draft.attachmentList) }));
  }
}

import { Component, computed, inject, input, viewChild } from '@angular/core';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { freshRecord, latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { Way } from '@core/navigation/way-back';
import type { Attachment, AttachmentOptions, Source } from '@core/records/attachment';
import { draftFrom } from '@core/records/stored-record';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import { TaskFiles } from '../task-files';
import { TaskManagementProvider } from '../task-management.provider';
import type { Task, TaskAttachment } from '../task.records';
import { sentFile } from '../task.rules';
import { TaskForm } from './task-form';
import { draftOf, dueDays, editFields, taskEditPayload } from './task-form.rules';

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
            [stored]="draft.opened()"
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
  private readonly task = freshRecord(
    () => this.params().task,
    ({ id }) => this.provider.getTaskData(id),
    returns(),
  );
  protected readonly days = computed(() => dueDays(today(), this.params().dueDate, this.task.value().dueDate));
  private readonly asForm = (task: Task) =>
    draftOf({ ...task, fieldList: this.setup.value()?.fieldList ?? task.fieldList }, this.session.employee());
  protected readonly draft = draftFrom(this.task.value, this.asForm);
  protected readonly fileOptions = computed((): AttachmentOptions => ({
    ...this.taskFiles.optionsFor(this.task.value()),
    now: { add: (files, source) => this.attach(files, source), remove: file => this.detach(file) },
  }));

  constructor() {
    inject(Navigator).onBack(() => void this.cancel());
    inject(Drafts).keep(() => `task ${this.params().task.id}`, this.draft, this.draft.opened);
  }

  protected async saveEditTask() {
    if (!this.form()?.isComplete()) return;
    const { fieldList } = this.setup.value()!;
    await this.leave.after(async () => {
      const { employeeId } = await this.session.user();
      const change = (stored: Task) => taskEditPayload(this.draft.over(stored), { ...stored, fieldList }, employeeId);
      await this.provider.saveEditTask(this.params().task.id, change);
    });
  }

  protected async cancel(way?: Way) {
    const isSure = await this.reusableUtils.confirm({ title: 'leaveWithoutSaving', message: 'delete' });
    if (isSure) await this.leave(way);
  }

  /** A task without a form of its own has that of the company. */
  private async load(task: Task) {
    const own = task.fieldList?.length ? task : this.provider.initializeTaskData();
    const [{ fieldList }, config] = await Promise.all([own, this.provider.taskConfig()]);
    return { fieldList, fields: editFields({ ...task, fieldList }), config };
  }

  private async attach(added: Attachment[], source: Source) {
    if (source !== 'document') return this.setPictures(files => [...files, ...added]);
    await this.taskFiles.add(this.params().task.id, added);
    await this.showStored(files => [...files, ...added.map(sentFile)]);
  }

  private async detach(file: Attachment) {
    if (file.document) return this.setPictures(files => files.filter(other => other !== file));
    await this.taskFiles.remove(this.params().task.id, file);
    await this.showStored(files => files.filter(({ docId }) => !isSame(docId, file.id)));
  }

  private setPictures(change: (files: Attachment[]) => Attachment[]) {
    this.draft.update(draft => ({ ...draft, attachmentList: change(draft.attachmentList) }));
  }

  private showStored(change: (files: TaskAttachment[]) => TaskAttachment[]) {
    return this.task.reloadAfter(task => ({ ...task, attachmentList: change(task.attachmentList ?? []) }));
  }
}

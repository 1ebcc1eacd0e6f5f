import { Component, computed, inject, input, linkedSignal, untracked, viewChild } from '@angular/core';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { Attachment, AttachmentOptions, Source } from '@core/records/attachment';
import { Session } from '@core/server/session';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import { TaskFiles } from '../task-files';
import { TaskManagementProvider } from '../task-management.provider';
import type { Task, TaskTemplate } from '../task.records';
import { TaskForm } from './task-form';
import { dueDays, formFields, newDraft, taskPayload } from './task-form.rules';

interface CreateTaskParams {
  taskTemplate?: TaskTemplate;
  /** With `task`, its parent. */
  isSubTask?: boolean;
  task?: Task;
  /** With `taskDetails`, the original. */
  cloneTask?: boolean;
  taskDetails?: Task;
  parentMaxDate?: string;
}

/** A new task, sub-task or clone. */
@Component({
  selector: 'create-task',
  imports: [pageParts, TaskForm],
  template: `
    @let isSubTask = params()?.isSubTask;
    <page-header
      [title]="isSubTask ? 'subTask' : 'createTask'"
      [titleId]="isSubTask ? 'createSubTaskHeader' : 'createTaskHeader'"
    />
    <ion-content>
      <div class="page">
        @if (setup.value(); as it) {
          <task-form
            [mode]="isSubTask ? 'subTask' : 'task'"
            [fields]="it.fields"
            [config]="it.config"
            [days]="days()"
            [fileOptions]="fileOptions"
            [(draft)]="draft"
          />
        }
        <list-state [state]="setup.state()" (retry)="setup.reload()" />
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="cancel()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" [disabled]="leave.isSending() || !form()" (click)="submit()">
          {{ 'createTask' | t }}
        </button>
      </div>
    </page-footer>
  `,
})
export class TaskManagementCreateTask {
  readonly params = input<CreateTaskParams>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  protected readonly leave = leaver();
  protected readonly form = viewChild(TaskForm);

  protected readonly setup = latest(
    () => this.params()?.taskTemplate,
    given => this.load(given),
  );
  private readonly origin = computed(() => {
    const { isSubTask, task, cloneTask, taskDetails } = this.params() ?? {};
    return { parent: isSubTask ? task : undefined, original: cloneTask ? taskDetails : undefined };
  });
  protected readonly days = computed(() => {
    const { parent, original } = this.origin();
    return dueDays(today(), original?.parentId ? this.params()?.parentMaxDate : parent?.dueDate);
  });
  protected readonly draft = linkedSignal(() =>
    newDraft(this.origin(), this.setup.value()?.fields ?? [], untracked(today), untracked(this.session.employee)),
  );
  protected readonly fileOptions: AttachmentOptions = {
    ...inject(TaskFiles).options,
    now: {
      add: (files, source) => this.attach(files, source),
      remove: async file => this.setFiles(files => files.filter(other => other !== file)),
    },
  };

  constructor() {
    inject(Navigator).onBack(() => void this.cancel());
    const name = () => {
      if (!this.setup.value()) return undefined;
      const { parent, original } = this.origin();
      return parent ? `sub-task of ${parent.id}` : original ? `clone of task ${original.id}` : 'new task';
    };
    inject(Drafts).keep(name, this.draft);
  }

  protected async submit() {
    if (!this.form()?.isComplete()) return;
    const send = async () => {
      const { employeeId } = await this.session.user();
      await this.provider.submitTaskDetails(taskPayload(this.draft(), this.origin(), this.setup.value()!.fields, employeeId));
    };
    await this.leave.after(
      send,
      { toast: 'Task Created Successfully' },
      { with: this.origin().original && ['TaskManagementViewTask'] },
    );
  }

  protected async cancel() {
    if (await this.reusableUtils.confirm({ title: 'leaveWithoutSaving', message: 'delete' })) await this.leave();
  }

  private async load(given?: TaskTemplate) {
    const [template, config] = await Promise.all([given ?? this.provider.initializeTaskData(), this.provider.taskConfig()]);
    const fields = formFields(template.fieldList);
    return fields.length ? { fields, config } : undefined;
  }

  /** The server wants to see a document when it is picked, and again with the task. */
  private async attach(added: Attachment[], source: Source) {
    if (source === 'document') await this.provider.uploadFile(added.map(file => ({ ...file, docId: 0 })));
    this.setFiles(files => [...files, ...added]);
  }

  private setFiles(change: (files: Attachment[]) => Attachment[]) {
    this.draft.update(draft => ({ ...draft, attachmentList: change(draft.attachmentList) }));
  }
}

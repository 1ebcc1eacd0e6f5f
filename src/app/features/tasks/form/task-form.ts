import { Component, computed, inject, input, model, viewChild } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { aside } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { AttachmentOptions } from '@core/records/attachment';
import type { DayLimits, FormField } from '@core/records/form-field';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { uniqueBy } from '@core/values/lists';
import { isSame } from '@core/values/likeness';
import { AttachmentField } from '@ui/forms/attachment-field';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { nobody } from '@ui/people/selection.rules';
import { AssigneeField } from '../people/assignee-field';
import { ownersOf, viewersIn } from '../people/assignees.rules';
import { NameTags } from '../people/name-tags';
import { TaskPeople } from '../people/task-people';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskConfig, TaskOwners } from '../task.records';
import { hasDefaultViewers, hasViewers } from '../task.rules';
import { problemsOf, type TaskDraft } from './task-form.rules';

const creatingFiles = (index: number): Partial<AttachmentOptions> => ({
  button: { label: 'add', id: `createTaskAttachmentClick_${index}`, name: 'Add_Attachment_Task' },
  rowIds: () => ({ icon: 'createTaskAttDocIcon', remove: 'createTaskRemoveAttachment' }),
});
const editingFiles: Partial<AttachmentOptions> = {
  button: { label: 'add', id: 'taskeditAttachmentClick' },
  rowIds: () => ({ download: 'taskEditDownloadBtnClick_', remove: 'taskEditRemoveAttachmentBtn_' }),
};

/** The form of a task, new or stored. */
@Component({
  selector: 'task-form',
  imports: [AssigneeField, AttachmentField, FormRow, NameTags, TemplateForm, TextPipe],
  templateUrl: './task-form.html',
  styles: '.button { align-self: flex-start; }',
})
export class TaskForm {
  readonly fields = input.required<FormField[]>();
  readonly config = input.required<TaskConfig>();
  readonly days = input.required<DayLimits>();
  readonly fileOptions = input.required<AttachmentOptions>();
  readonly mode = input.required<'task' | 'subTask' | 'edit'>();
  readonly draft = model.required<TaskDraft>();
  /** Of a task that is changed. */
  readonly stored = input<TaskDraft>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly people = inject(TaskPeople);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly user = inject(Session).employee;
  private readonly form = viewChild.required(TemplateForm);

  protected readonly check = (draft: TaskDraft) => problemsOf(draft, this.fields());
  protected readonly indexOf = (name: string) => this.fields().findIndex(({ fieldName }) => fieldName === name);
  protected readonly attaching = computed((): AttachmentOptions => ({
    ...this.fileOptions(),
    ...(this.mode() === 'edit' ? editingFiles : creatingFiles(this.indexOf('attachmentList'))),
  }));
  private readonly assignees = computed(() => this.draft().ownerId);
  private readonly owners = computed(() => ownersOf(this.assignees(), this.user()?.employeeId ?? 0));
  protected readonly asksViewers = computed(() => this.mode() === 'task' && hasViewers(this.config()));

  /** In some companies a task that people give themselves counts as given by their supervisor. */
  private readonly supervisor = aside(
    () => !!this.config().addSupAsAssignee && this.owners().ownerIds.some(id => isSame(id, this.user()?.employeeId)),
    async isWanted => (isWanted ? this.provider.getPrimarySupervisor() : undefined),
  );
  protected readonly ownerName = computed(() => plainText((this.supervisor.value() ?? this.user())?.displayName));
  private readonly defaultViewers = aside(this.owners, owners => this.fetchDefaultViewers(owners));
  protected readonly viewerTags = computed(() => {
    const supervisor = this.supervisor.value();
    const byHand = this.draft().viewers.map(person => ({ ...person, canDelete: true }));
    return uniqueBy([...(this.defaultViewers.value() ?? []), ...(supervisor ? [supervisor] : []), ...byHand], ({ id }) =>
      String(id),
    );
  });

  /** If it is not, the user is told and led there. */
  isComplete(): boolean {
    const isComplete = this.form().isComplete();
    if (!isComplete) this.reusableUtils.showToast('taskRequiredFeilds');
    return isComplete;
  }

  protected change(values: Partial<TaskDraft>) {
    this.draft.update(draft => ({ ...draft, ...values }));
  }

  protected async addViewers(): Promise<void> {
    const selection = { ...nobody, people: this.draft().viewers };
    const chosen = await this.navigator.openModal('TaskManagementSearchEmployee', {
      title: 'addViewers',
      selection,
      forViewers: true,
    });
    if (chosen) this.change({ viewers: chosen.people });
  }

  protected removeViewer(id: number) {
    this.change({ viewers: this.draft().viewers.filter(person => !isSame(person.id, id)) });
  }

  private async fetchDefaultViewers(owners: TaskOwners) {
    if (!this.user() || !this.asksViewers() || !hasDefaultViewers(this.config())) return [];
    const { ownerIds, selectAll } = owners;
    const employeeIds = [...ownerIds, ...(await this.people.firstOfOthers(owners))];
    if (!employeeIds.length && !selectAll) return [];
    return viewersIn(await this.provider.getSupervisorByEmpId({ employeeIds, selectAllEmployee: selectAll || undefined }));
  }
}

import { Component, computed, inject, input, linkedSignal, untracked, viewChild } from '@angular/core';
import { today } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { Attachment } from '@core/records/attachment';
import type { FormField } from '@core/records/form-field';
import type { Person } from '@core/records/people';
import { Session } from '@core/server/session';
import { bareName } from '@ui/forms/attachments.rules';
import { Drafts } from '@ui/forms/drafts';
import { missing } from '@ui/forms/form.rules';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Stage } from '../mission.records';
import { daysOf, dayWithin } from '../mission.rules';
import { taskFiles } from './stage-task.rules';

interface TaskDraft {
  tasKTitle: string;
  description: string;
  assignedBy: string;
  assignedTo?: Person;
  taskDueDate: string;
  attachments: Attachment[];
}

const fields: FormField<keyof TaskDraft>[] = [
  { fieldName: 'tasKTitle', fieldType: 'textarea', isMandatory: true, maxLength: 1000, labelId: 'createTaskNameLbl_0' },
  { fieldName: 'description', fieldType: 'textarea', isMandatory: true, maxLength: 2000, labelId: 'createTaskNameLbl_1' },
  {
    fieldName: 'assignedBy',
    fieldType: 'text',
    isMandatory: true,
    isDisabled: true,
    labelId: 'createTaskNameLbl_2',
    controlId: 'createTaskNameNotEditableTxt_2',
  },
  { fieldName: 'assignedTo', fieldType: 'list', isMandatory: true },
  { fieldName: 'taskDueDate', fieldType: 'date', isMandatory: true, labelId: 'createTaskDateLbl', controlId: 'createTaskDate' },
  {
    fieldName: 'attachments',
    fieldType: 'file',
    title: 'files',
    labelId: 'createTaskAttachmentName+5',
    attachments: { ...taskFiles, same: 'bareName', button: { id: 'createTaskAttachmentClick_5', name: 'Add_Attachment_Task' } },
  },
];

@Component({
  selector: 'create-stage-task-page',
  imports: [pageParts, FormRow, TemplateForm],
  templateUrl: './create-stage-task.page.html',
})
export class CreateStageTaskPage {
  readonly params = input.required<{ stage: Stage; missionId: number }>();

  protected readonly leave = leaver();
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly assignedBy = plainText(inject(Session).employee()?.displayName);
  private readonly form = viewChild.required(TemplateForm);

  protected readonly fields = fields;
  protected readonly days = computed(() => ({ ...daysOf(this.params().stage), pattern: 'MMM DD YYYY' }));
  protected readonly draft = linkedSignal((): TaskDraft => {
    const taskDueDate = dayWithin(untracked(today), this.days());
    return { tasKTitle: '', description: '', assignedBy: this.assignedBy, taskDueDate, attachments: [] };
  });
  protected readonly owner = computed(() => plainText(this.draft().assignedTo?.displayName));

  constructor() {
    inject(Drafts).keep(() => `task of stage ${this.params().stage.id}`, this.draft);
  }

  protected change(part: Partial<TaskDraft>) {
    this.draft.update(draft => ({ ...draft, ...part }));
  }

  protected async openSearchEmployeeModal() {
    const answer = await this.navigator.openModal('StageTaskSearchAssigneePage', { missionId: this.params().missionId });
    if (answer) this.change({ assignedTo: answer.user });
  }

  protected async createStageTask() {
    if (missing(fields, this.draft())) this.reusableUtils.showToast('PleaseEnterMandatorydetails!');
    if (!this.form().isComplete()) return;
    const { tasKTitle: title, description, assignedTo, taskDueDate: dueDate } = this.draft();
    const attachments = this.draft().attachments.map(file => ({ ...file, docName: bareName(file.docName) }));
    const task = { title, description, owners: [assignedTo!.id!], dueDate, attachments };
    await this.leave.after(() => this.missionBoardProvider.createStageTask(this.params().stage.id, task));
  }
}

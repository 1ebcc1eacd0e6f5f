import { Component, computed, inject, input, viewChild } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { freshRecord } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { draftFrom } from '@core/records/stored-record';
import { Drafts } from '@ui/forms/drafts';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Stage, StageTask } from '../mission.records';
import { daysOf } from '../mission.rules';
import { unchanged } from './stage-task.rules';
import { TaskAttachments } from './task-attachments';

@Component({
  selector: 'edit-task-page',
  imports: [pageParts, TaskAttachments, TemplateForm],
  templateUrl: './edit-task.page.html',
})
export class EditTaskPage {
  readonly params = input.required<{ stageTaskObj: StageTask; stage: Stage }>();

  protected readonly leave = leaver();
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly form = viewChild.required(TemplateForm);

  protected readonly stored = freshRecord(
    () => this.params().stageTaskObj,
    ({ missionTaskId }) => this.missionBoardProvider.getStageTaskDetails(missionTaskId),
  );
  protected readonly task = this.stored.value;
  protected readonly owner = computed(() => plainText(this.task().taskOwners?.[0]?.displayName));
  protected readonly days = computed(() => ({ ...daysOf(this.params().stage), pattern: 'MMM DD YYYY' }));
  protected readonly fields = computed((): FormField<keyof ReturnType<typeof unchanged>>[] => {
    const id = this.task().task?.id;
    const text = { fieldType: 'textarea', isMandatory: true } as const;
    return [
      { fieldName: 'title', title: 'tasKTitle', controlId: `editTaskTitleTxt_${id}`, ...text },
      { fieldName: 'description', title: 'taskDescription', controlId: `editTaskDescriptionTxt_${id}`, ...text },
      {
        fieldName: 'dueDate',
        fieldType: 'date',
        title: 'taskDueDate',
        controlId: `editTaskDueDate_${id}`,
        isMandatory: !!this.task().dueDate,
      },
    ];
  });
  protected readonly draft = draftFrom(this.task, unchanged);
  protected readonly disableSave = computed(() => !this.draft().title.trim() || !this.draft().description.trim());

  constructor() {
    inject(Drafts).keep(() => `stage task ${this.task().missionTaskId}`, this.draft, this.draft.opened);
  }

  protected async saveTask() {
    if (!this.form().isComplete()) return;
    await this.leave.after(() => this.missionBoardProvider.updateStageTask(this.task().missionTaskId, this.draft.over));
  }
}

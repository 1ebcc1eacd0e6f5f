import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import { TextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { AttachmentField } from '@ui/forms/attachment-field';
import { MissionBoardProvider } from '../mission-board.provider';
import type { StageTask } from '../mission.records';
import { filesOf, type TaskFile, taskFiles } from './stage-task.rules';

/** The files of a task. Each goes to the server, or away from it, at once; the rest of the page stays as it is. */
@Component({
  selector: 'task-attachments',
  imports: [AttachmentField, TextPipe],
  host: { class: 'field' },
  template: `
    <span class="label">{{ 'files' | t }}</span>
    <attachment-field [options]="options()" [files]="files()" [hasButton]="canAdd()" [disabled]="!task().canEdit" />
  `,
})
export class TaskAttachments {
  readonly task = input.required<StageTask>();
  /** Reads the task again, so that all of its page knows the files. */
  readonly reload = input.required<() => Promise<void>>();
  readonly buttonId = input<string>();
  readonly canAdd = input(true);

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly files = linkedSignal(() => filesOf(this.task()));
  protected readonly options = computed((): AttachmentOptions => ({
    ...taskFiles,
    button: { id: this.buttonId() },
    rowIds: ({ docId }: TaskFile) => ({ icon: `taskViewAttIcon_${docId}` }),
    load: ({ id }) => this.missionBoardProvider.downloadTaskFile(this.task().missionTaskId, id!),
    canRemove: () => !!this.task().canEdit,
    now: { add: files => this.add(files), remove: file => this.remove(file) },
  }));

  private async add(files: Attachment[]) {
    const { missionTaskId } = this.task();
    try {
      for (const file of files) await this.missionBoardProvider.addStageTaskAttachments(missionTaskId, [file]);
    } finally {
      // Some may have arrived before one failed.
      await this.reload()();
    }
  }

  private async remove({ id }: Attachment) {
    await this.missionBoardProvider.deleteStageTaskAttachment(this.task().missionTaskId, id!);
    this.files.update(files => files.filter(file => !isSame(file.id, id)));
    this.reusableUtils.showToast('fileDeletedSuccessFully');
    await this.reload()();
  }
}

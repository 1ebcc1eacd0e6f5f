/*
 * Holds the rules for files on a task and carries out their sending, loading and removal through
 * the provider. A form for a new task can use `options` as they are, while a stored task needs
 * `optionsFor`, which adds file types and a check on removal.
 */
import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import { isSame } from '@core/values/likeness';
import { TaskManagementProvider } from './task-management.provider';
import type { Task } from './task.records';
import { sentFile } from './task.rules';

/** What may be attached to a task, and how its files get to the server and back. */
@Injectable({ providedIn: 'root' })
export class TaskFiles {
  private readonly provider = inject(TaskManagementProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  readonly options: AttachmentOptions = {
    from: ['library', 'camera', 'document'],
    most: BuildConfig.maxTMImages,
    eachMb: 10,
    same: 'bareName',
    asksToRemove: 'all',
    documentsNeedNetwork: true,
    texts: { remove: 'removeAttachmentTitle', tooLarge: 'Maximum file size exceeded' },
    load: ({ id }) => this.provider.downloadFile(id!),
  };

  /** A task that is stored takes more kinds of files than a new one. */
  optionsFor({ attachmentList }: Task): AttachmentOptions {
    // A file that carries `document` can be removed. For the others, the attachment with the same
    // id in the task decides by its `canDelete`; an id that the task does not list cannot be
    // removed.
    const canRemove = ({ id, document }: Attachment) =>
      !!document || !!attachmentList?.find(({ docId }) => isSame(docId, id))?.canDelete;
    // The spread makes a new object, so the shared `options` stay unchanged for other users of
    // this service.
    return { ...this.options, types: this.reusableUtils.filesExtensionAllowed, canRemove };
  }

  async add(taskId: number, files: Attachment[]) {
    // Files go out one after another, each in its own request. If the second of three fails, the
    // first is already stored, the third is not sent, and the caller gets the error.
    for (const file of files) await this.provider.sendAttachedFiles(taskId, [sentFile(file)]);
  }

  async remove(taskId: number, { id }: Attachment) {
    // The message follows the server's answer; a failed removal rejects here and shows no success.
    await this.provider.removeAttachment(taskId, id!);
    this.reusableUtils.showToast('fileDeletedSuccessFully');
  }
}

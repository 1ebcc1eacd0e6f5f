import { dayOf } from '@core/dates/days';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import { ending } from '@core/server/file-name';
import { isSame } from '@core/values/likeness';
import { idsOf } from '@core/values/lists';
import type { StageTask, TaskChange } from '../mission.records';

export const taskFiles: AttachmentOptions = {
  from: ['library', 'camera', 'document'],
  most: 5,
  eachMb: 10,
  asksToRemove: 'all',
  documentsNeedNetwork: true,
  texts: { tooLarge: 'Maximum file size exceeded' },
};

export type TaskFile = Attachment & { docId?: number };

export const filesOf = ({ task }: StageTask): TaskFile[] =>
  (task?.taskAttachments ?? []).map(({ id, docId, docName, attachment }) => {
    // The camera counts its pictures.
    const name = String(attachment?.docName ?? docName ?? '');
    return { id, docId, docName: name, docType: ending(name) };
  });

/** The task as it is: the server wants all of it, also where only one thing changes. */
export const unchanged = ({ task, taskOwners, dueDate }: StageTask): TaskChange => ({
  title: htmlEntitiesDecode(task?.title),
  description: htmlEntitiesDecode(task?.description),
  owners: idsOf(taskOwners),
  status: task?.status ?? 'INPROGRESS',
  dueDate: dayOf(dueDate) ?? dueDate,
});

export const completed = (stored: StageTask): StageTask => ({
  ...stored,
  task: stored.task && { ...stored.task, status: 'COMPLETED' },
});

/** What the task's page offers this employee. */
export function offers({ task, canEdit, canComplete }: StageTask, employeeId: number | undefined) {
  const isCreator = isSame(task?.creator?.id, employeeId);
  return {
    edit: !!canEdit && isCreator,
    complete: !!canComplete && task?.status === 'INPROGRESS',
    /** Whoever asked for the work judges it, once it is done. */
    rating: isCreator && task?.status === 'COMPLETED',
  };
}

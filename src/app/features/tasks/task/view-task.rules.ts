import { inOwnWords } from '@core/dates/moments';
import { plainText } from '@core/display/display.rules';
import { isSame } from '@core/values/likeness';
import { showNumber } from '@core/values/typed-numbers';
import type { Task, TaskViewerEntry, TaskViewerUpdate } from '../task.records';
import { figureOf, toneOf } from '../task.rules';

interface Fact {
  label: string;
  /** Its element is called "taskView", this, and the id of the task. */
  part: string;
  value: string | number | false | null | undefined;
  /** The value is a text key, shown as a chip of this colour. */
  tone?: string;
}

/** The lines of the task page that this user gets to see. */
export function factsOf(task: Task, userId: number | undefined, viewOnlyMode = false): Fact[] {
  const isCompleted = task.status === 'COMPLETED';
  const showsStatus = isCompleted || viewOnlyMode || isSame(task.creatorId, userId);
  const facts: Fact[] = [
    { label: 'taskId', part: 'Id', value: task.taskId },
    { label: 'dueBy', part: 'DueDate', value: inOwnWords(task.dueDate) },
    { label: 'taskstatus', part: 'StatusTxt', value: showsStatus ? task.status : null, tone: toneOf(task.status) || 'plain' },
    { label: 'createdDate', part: 'CreatedDate', value: viewOnlyMode && inOwnWords(task.createdDate) },
    { label: 'taskEffortEstimate', part: 'EffortEstimate', value: showNumber(figureOf(task.effortEstimate) || null) },
    { label: 'completionDate', part: 'CompletionDate', value: isCompleted && inOwnWords(task.completionDate) },
    { label: 'taskCompletionScore', part: 'CompletionScore', value: isCompleted && showNumber(task.taskCompletionScore) },
    { label: 'taskOverallScore', part: 'OverallScore', value: showNumber(task.taskOverallScore) },
    { label: 'feed_back', part: 'Feedback', value: plainText(task.feedback) },
    { label: 'remarks', part: 'Remarks', value: plainText(task.remarks) },
  ];
  return facts.filter(({ value }) => value || value === 0);
}

/** All viewers as the server wants them after a change: those it has listed, then the new ones, each once. Whoever was removed can come back. */
export function viewerUpdate(
  listed: TaskViewerEntry[],
  userId: number,
  { added = [], removedId }: { added?: number[]; removedId?: number },
): TaskViewerUpdate[] {
  const lines: TaskViewerUpdate[] = [
    ...listed.map(({ id, creator, taskViewer, deleted, isEditable }) => ({
      id,
      creatorId: creator?.id,
      empId: taskViewer?.id,
      deleted: isSame(id, removedId) || (deleted && !added.some(one => isSame(one, taskViewer?.id))),
      isEditable,
    })),
    ...added.map(empId => ({ creatorId: userId, empId, deleted: false, isEditable: true })),
  ];
  return lines.filter((line, place) => lines.findIndex(({ empId }) => isSame(empId, line.empId)) === place);
}

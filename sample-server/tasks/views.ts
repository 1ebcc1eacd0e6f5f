import dayjs from 'dayjs';
import { formatDay, today } from '../../src/app/core/dates/days';
import { escapeMarkup } from '../../src/app/core/display/escape';
import {
  type Conversation,
  type Task,
  type TaskAttachment,
  type TaskBuckets,
  taskDay,
  type TaskRow,
  type TaskStatus,
} from '../../src/app/features/tasks/task.records';
import type { KeptFile } from '../shared/files';
import { card, type SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { mayRate, mayRemove } from './steps';
import { isParty, scoresOf, type StoredTask, subTasksOf } from './tasks.state';
import { fieldList } from './templates';

function statusOf(world: World, task: StoredTask): TaskStatus {
  if (task.completion) return 'COMPLETED';
  if (task.dueDate < today(world.now())) return 'INCOMPLETE';
  return subTasksOf(world, task).length || task.messages.some(({ by }) => by === task.owner) ? 'INPROGRESS' : 'TODO';
}

/** What a list and the task itself tell alike. */
const headOf = (world: World, user: SamplePerson, task: StoredTask) => ({
  id: task.id,
  title: escapeMarkup(task.title),
  status: statusOf(world, task),
  dueDate: formatDay(task.dueDate, taskDay),
  starRating: task.starRating ?? null,
  canRateTask: mayRate(world, user, task),
});

export function rowOf(world: World, user: SamplePerson, task: StoredTask, person = task.owner): TaskRow {
  const { displayName, imageUrl, employeeId } = card(person);
  const isRead = task.readBy.has(user);
  return { ...headOf(world, user, task), displayName, imageUrl, employeeId, unRead: !isRead, viewerUnRead: isRead };
}

export function bucketsOf(
  world: World,
  user: SamplePerson,
  tasks: StoredTask[],
  shows: 'owner' | 'creator' = 'owner',
): TaskBuckets {
  const day = today(world.now());
  const sorted = [...tasks].sort((a, b) => a.dueDate.localeCompare(b.dueDate));
  const due = (when: (dueDate: string) => boolean) =>
    sorted.filter(task => when(task.dueDate)).map(task => rowOf(world, user, task, task[shows]));
  return { PAST_DUE: due(date => date < day), DUE_TODAY: due(date => date === day), UPCOMING: due(date => date > day) };
}

export function ratingOf(tasks: StoredTask[]) {
  const stars = tasks.flatMap(({ starRating }) => starRating ?? []);
  return { starRating: stars.length ? Number((stars.reduce((sum, one) => sum + one) / stars.length).toFixed(1)) : 0 };
}

export const fileOf = ({ id, docName, docType }: KeptFile): TaskAttachment => ({
  docId: id,
  docName: docName.replace(/\.\w+$/, ''),
  docType,
});

export function detailsOf(world: World, user: SamplePerson, task: StoredTask): Task {
  const { completion, creator, owner, parent } = task;
  const mayChange = user === creator && !completion;
  return {
    ...headOf(world, user, task),
    ...scoresOf(world, task),
    // Who has a task sees who gave it, everybody else who has it.
    displayName: card(user === owner ? creator : owner).displayName,
    taskId: `T-${task.id}`,
    description: escapeMarkup(task.description),
    effortEstimate: task.effortEstimate,
    createdDate: dayjs(task.createdOn).format(taskDay),
    completionDate: completion && dayjs(completion.at).format(taskDay),
    remarks: completion && escapeMarkup(completion.remarks),
    ownerId: owner.id,
    creatorId: creator.id,
    parentId: parent?.id ?? null,
    subTaskCount: subTasksOf(world, task).length,
    attachmentList: task.files.map(({ file, by }) => ({ ...fileOf(file), canDelete: mayRemove(task, user, by) })),
    canAddSubTask: isParty(task, user) && !completion && !parent,
    canCloneTask: user === creator && !parent?.completion,
    canEditTask: mayChange,
    canDeleteTask: mayChange,
    allocateFrom: isParty(task, user) ? undefined : 'viewOnlyTask',
    fieldList,
  };
}

export function conversationOf(world: World, { messages }: StoredTask): Conversation {
  const days: Conversation = {};
  for (const { by, text, at } of [...messages].reverse()) {
    const label = today(at) === today(world.now()) ? 'Today' : formatDay(today(at));
    (days[label] ??= []).push({ ...card(by), comments: escapeMarkup(text), time: dayjs(at).format('hh:mm A') });
  }
  return days;
}

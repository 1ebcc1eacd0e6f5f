import dayjs from 'dayjs';
import { today } from '../../src/app/core/dates/days';
import type { ActivityType } from '../../src/app/features/tasks/task.records';
import { todos } from '../hub/todos';
import { type KeptFile } from '../shared/files';
import { card, type SamplePerson } from '../shared/people';
import { allow, supervisorOf } from '../shared/rights';
import { found, state, type World } from '../shared/world';

export interface StoredTask {
  id: number;
  title: string;
  description: string;
  effortEstimate: number;
  dueDate: string;
  createdOn: number;
  creator: SamplePerson;
  owner: SamplePerson;
  parent?: StoredTask;
  viewers: { id: number; person: SamplePerson; addedBy?: SamplePerson }[];
  files: { file: KeptFile; by: SamplePerson }[];
  messages: { by: SamplePerson; text: string; at: number }[];
  /** Who has seen it since it last changed. */
  readBy: Set<SamplePerson>;
  completion?: { at: number; remarks: string };
  isApproved?: boolean;
  starRating?: number;
}

interface Activity {
  id: number;
  type: ActivityType;
  task: StoredTask;
  by: SamplePerson;
  to: SamplePerson;
  at: number;
  isRead: boolean;
}

export const limits = { title: 1024, description: 2000, effort: 365, files: 5, fileBytes: 10 * 1024 ** 2 };

export const tasks = state(() => new Set<StoredTask>());
export const activities = state((): Activity[] => []);
export const cards = todos<StoredTask>({
  shows: ({ id, title, creator }) => ({ taskId: id, taskName: title, employee: card(creator) }),
});

export const tasksWhere = (world: World, test: (task: StoredTask) => unknown) => [...tasks(world)].filter(test);
export const subTasksOf = (world: World, task: StoredTask) => tasksWhere(world, ({ parent }) => parent === task);
export const hasOpenSubTasks = (world: World, task: StoredTask) => subTasksOf(world, task).some(one => !one.completion);

/** Whoever gave a task approves and rates it. What people give themselves goes to their supervisor. */
export const approverOf = (world: World, { creator, owner }: StoredTask) =>
  creator === owner ? supervisorOf(world, owner) : creator;
export const isParty = ({ creator, owner }: StoredTask, user: SamplePerson) => user === creator || user === owner;
export const isViewer = (task: StoredTask, user: SamplePerson) => task.viewers.some(({ person }) => person === user);

export const maySee = (world: World, user: SamplePerson, task: StoredTask): boolean =>
  isParty(task, user) ||
  isViewer(task, user) ||
  approverOf(world, task) === user ||
  (!!task.parent && maySee(world, user, task.parent));

export function taskOf(world: World, user: SamplePerson, id: number | string): StoredTask {
  const task = found(tasksWhere(world, one => one.id === Number(id))[0], 'This task is no longer there');
  allow(maySee(world, user, task), 'This task is only for the people concerned');
  return task;
}

export const activitiesOf = (world: World, user: SamplePerson) =>
  activities(world)
    .filter(({ to, task }) => to === user && tasks(world).has(task))
    .sort((a, b) => b.at - a.at || b.id - a.id);

export const outsideTeamOf = (world: World, user: SamplePerson) =>
  world.people.filter(one => one !== user && one.supervisorId !== user.id);

/** Out of 100: each day of delay costs ten. The overall score weighs that and the stars alike. */
export function scoresOf(world: World, { completion, dueDate, starRating }: StoredTask) {
  const daysLate = dayjs(today(completion?.at ?? world.now())).diff(dueDate, 'day');
  const taskCompletionScore = Math.max(0, 100 - 10 * Math.max(0, daysLate));
  return { taskCompletionScore, taskOverallScore: starRating ? (taskCompletionScore + 20 * starRating) / 2 : null };
}

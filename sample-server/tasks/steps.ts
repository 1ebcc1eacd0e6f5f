/*
 * Carries out what people do to tasks: give, edit, complete, approve, rate, discuss, share and
 * delete them. A step checks rights and input through allow and need, changes the stored task and
 * then brings cards and activities up to date. Activities are written by notify, which also makes
 * the task unread for whoever it tells. A completed task can still be approved, rated and
 * discussed, but no longer edited, deleted or given files.
 */
import { parseDay, today } from '../../src/app/core/dates/days';
import { todoTypes } from '../../src/app/core/records/type-codes';
import type {
  ActivityType,
  TaskAttachment,
  TaskEditPayload,
  TaskOwners,
  TaskPayload,
} from '../../src/app/features/tasks/task.records';
import { files } from '../shared/files';
import { type SamplePerson } from '../shared/people';
import { allow, supervisorOf } from '../shared/rights';
import { found, need, type World } from '../shared/world';
import {
  activities,
  activitiesOf,
  approverOf,
  cards,
  hasOpenSubTasks,
  isParty,
  isViewer,
  limits,
  outsideTeamOf,
  type StoredTask,
  subTasksOf,
  taskOf,
  tasks,
} from './tasks.state';

/**
 * Duplicates, missing people and the one who acts are passed over, so complete may name an
 * approver who is also the creator without telling them twice.
 */
function notify(world: World, type: ActivityType, task: StoredTask, by: SamplePerson, people: (SamplePerson | undefined)[]) {
  for (const to of new Set(people)) {
    if (!to || to === by) continue;
    task.readBy.delete(to);
    activities(world).push({ id: world.newId(), type, task, by, to, at: world.now(), isRead: false });
  }
}

const everybodyOn = (task: StoredTask) => [task.creator, task.owner, ...task.viewers.map(({ person }) => person)];

/** Whoever opens a task knows what has happened to it. */
export function markSeen(world: World, user: SamplePerson, task: StoredTask) {
  for (const activity of activitiesOf(world, user)) if (activity.task === task) activity.isRead = true;
}

export function markRead(world: World, user: SamplePerson, task: StoredTask) {
  task.readBy.add(user);
  markSeen(world, user, task);
}

/**
 * Exclusions thin out the whole groups but not the people picked by id. With a team of 5, 7 and 9,
 * selectAllForTeam, 7 excluded and 7 also picked, the owners are 7, 5 and 9.
 */
function ownersOf(world: World, user: SamplePerson, body: Partial<TaskOwners>): SamplePerson[] {
  const excluded = (body.excludedEmpIds ?? []).map(Number);
  const whole = [
    ...(body.selectAll || body.selectAllForTeam ? world.teamOf(user) : []),
    ...(body.selectAll || body.selectedAllEmployee ? outsideTeamOf(world, user) : []),
  ];
  const picked = (body.ownerIds ?? []).map(id => world.person(Number(id)));
  return [...new Set([...picked, ...whole.filter(({ id }) => !excluded.includes(id))])];
}

/** A day that has passed can be kept, but not chosen. */
function checked(world: World, body: Partial<TaskPayload | TaskEditPayload>, parent?: StoredTask, dueBefore?: string) {
  const [title, description] = [body.title?.trim() ?? '', body.description?.trim() ?? ''];
  const [dueDate, effortEstimate] = [parseDay(body.dueDate), Number(body.effortEstimate ?? 0)];
  need(title && dueDate, 'A task needs a title and a due date');
  need(title.length <= limits.title && description.length <= limits.description, 'This text is too long');
  // An effort that is not a number becomes NaN, fails the comparison and is refused as well.
  need(effortEstimate >= 0 && effortEstimate <= limits.effort, `The effort can be ${limits.effort} days at the most`);
  // dueBefore comes from edit alone. On the 10th, a task due on the 5th can be saved with that
  // day, but moving it to the 7th is refused.
  need(dueDate === dueBefore || dueDate >= today(world.now()), 'The due date has passed already');
  need(!parent || dueDate <= parent.dueDate, 'A sub-task cannot be due after its task');
  return { title, description, dueDate, effortEstimate };
}

/**
 * The number of files the task has already comes in as present. All limits are checked before the
 * first file is stored.
 */
function keep(world: World, by: SamplePerson, sent: TaskAttachment[] = [], present = 0) {
  need(present + sent.length <= limits.files, `A task can have ${limits.files} files at the most`);
  need(
    sent.every(({ document = '' }) => Buffer.byteLength(document, 'base64') <= limits.fileBytes),
    'Maximum file size exceeded',
  );
  return sent.map(({ docName, docType, document }) => ({
    by,
    file: files(world).keep({ docName: `${docName}.${docType}`, document }),
  }));
}

/** Each assignee gets a task of their own, which their supervisor can follow. */
export function create(world: World, user: SamplePerson, body: Partial<TaskPayload>): StoredTask[] {
  const parent = body.parentId ? taskOf(world, user, body.parentId) : undefined;
  allow(!parent || (isParty(parent, user) && !parent.completion), 'No sub-task can be added to this task');
  const fields = checked(world, body, parent);
  const owners = ownersOf(world, user, body);
  need(owners.length, 'Please choose who is to do this task');
  const viewers = (body.taskViewerIds ?? []).map(id => world.person(id));
  const original = body.cloneTaskId ? taskOf(world, user, body.cloneTaskId) : undefined;
  // Cloning carries over just the files named in attachmentIds, and they count towards the limit.
  const carried = (original?.files ?? []).filter(({ file }) => body.attachmentIds?.includes(file.id));
  const attached = [...carried, ...keep(world, user, body.attachmentList, carried.length)];

  return owners.map(owner => {
    // The lists are made anew for each owner, so a file or message added to one task does not show
    // up in the others.
    const lists = { viewers: [], files: [...attached], messages: [], readBy: new Set([user]) };
    const task: StoredTask = { id: world.newId(), ...fields, ...lists, createdOn: world.now(), creator: user, owner, parent };
    tasks(world).add(task);
    // The supervisor comes before the chosen viewers: addViewer skips who is a viewer already, so
    // a supervisor who was also chosen stays one that nobody can remove.
    assign(world, task);
    for (const person of viewers) addViewer(world, task, person, user);
    return task;
  });
}

function assign(world: World, task: StoredTask) {
  const supervisor = supervisorOf(world, task.owner);
  if (supervisor && !isParty(task, supervisor)) addViewer(world, task, supervisor);
  cards(world).raise(todoTypes.TASK_ASSIGNED, task.owner, task);
  notify(world, 'ASSIGNED', task, task.creator, [task.owner]);
}

export function edit(world: World, user: SamplePerson, body: TaskEditPayload) {
  const task = taskOf(world, user, body.id);
  allow(user === task.creator && !task.completion, 'Only who gave a task can change it, and only while it is open');
  const fields = checked(world, body, task.parent, task.dueDate);
  need(
    subTasksOf(world, task).every(({ dueDate }) => dueDate <= fields.dueDate),
    'A sub-task is due after this day',
  );
  const owner = world.person(Number(body.ownerId));
  const isHandedOn = owner !== task.owner;
  // The files can still be refused, so they are kept before the fields and the owner change.
  task.files.push(...keep(world, user, body.attachmentList, task.files.length));
  Object.assign(task, fields, { owner });
  // The old card is settled before a new one is raised, because the task may have changed hands.
  // assign reads the owner from the task, so the new owner must be in place by now.
  cards(world).settle(task);
  if (isHandedOn) return assign(world, task);
  cards(world).raise(todoTypes.TASK_ASSIGNED, owner, task);
  notify(world, 'UPDATED', task, user, [owner]);
}

export function remove(world: World, user: SamplePerson, task: StoredTask) {
  allow(user === task.creator && !task.completion, 'Only who gave a task can delete it, and only while it is open');
  for (const gone of [task, ...subTasksOf(world, task)]) {
    tasks(world).delete(gone);
    cards(world).settle(gone);
  }
}

/**
 * Open sub-tasks do not stop a task from being completed; they stop approve.
 */
export function complete(world: World, user: SamplePerson, task: StoredTask, remarks = '') {
  allow(user === task.owner, 'Only who has the task can complete it');
  need(!task.completion, 'This task is completed already');
  need(remarks.trim(), 'Please write a comment');
  task.completion = { at: world.now(), remarks };
  cards(world).settle(task);
  notify(world, 'COMPLETED', task, user, [approverOf(world, task), ...everybodyOn(task)]);
}

/**
 * Approving twice is allowed and tells the owner once.
 */
export function approve(world: World, user: SamplePerson, task: StoredTask) {
  allow(user === approverOf(world, task), 'This task is not for you to approve');
  need(task.completion, 'This task is not completed yet');
  need(!hasOpenSubTasks(world, task), 'This task still has open sub-tasks');
  if (!task.isApproved) notify(world, 'APPROVED', task, user, [task.owner]);
  task.isApproved = true;
}

/**
 * A rating can be given once and does not wait for approval. The list of given tasks uses the same
 * rule to keep unrated ones in view.
 */
export const mayRate = (world: World, user: SamplePerson, task: StoredTask) =>
  user === approverOf(world, task) && !!task.completion && !task.starRating;

export function rate(world: World, user: SamplePerson, task: StoredTask, stars: number) {
  allow(mayRate(world, user, task), 'You cannot rate this task');
  // Halves and numbers sent as text are refused too.
  need([1, 2, 3, 4, 5].includes(stars), 'A rating is one to five stars');
  task.starRating = stars;
  notify(world, 'RATED', task, user, [task.owner]);
}

export function say(world: World, by: SamplePerson, task: StoredTask, text = '') {
  need(text.trim(), 'Please write a message');
  task.messages.push({ by, text, at: world.now() });
  notify(world, 'COMMENTED', task, by, everybodyOn(task));
}

/** Without anybody who adds them they are viewers by the company's rule, and stay. */
export function addViewer(world: World, task: StoredTask, person: SamplePerson, addedBy?: SamplePerson) {
  if (isViewer(task, person)) return;
  task.viewers.push({ id: world.newId(), person, addedBy });
  notify(world, 'VIEWER_ADDED', task, addedBy ?? task.creator, [person]);
}

/**
 * Viewers and files share this rule: who added one may remove it, and so may the task's creator.
 * Without addedBy the answer is no, even for the creator.
 */
export const mayRemove = (task: StoredTask, user: SamplePerson, addedBy?: SamplePerson) =>
  !!addedBy && [addedBy, task.creator].includes(user);

export function attach(world: World, user: SamplePerson, task: StoredTask, sent: TaskAttachment[]) {
  allow(isParty(task, user) && !task.completion, 'No file can be added to this task');
  task.files.push(...keep(world, user, sent, task.files.length));
}

export function detach(user: SamplePerson, task: StoredTask, docId: number) {
  const entry = found(task.files.find(({ file }) => file.id === docId));
  allow(mayRemove(task, user, entry.by) && !task.completion, 'You cannot remove this file');
  task.files = task.files.filter(one => one !== entry);
}

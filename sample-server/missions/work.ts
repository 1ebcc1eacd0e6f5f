/*
 * Makes the changes to stages, tasks and the discussion of a mission. The order is rights, checks,
 * writing, then the feed entry, so a refused change shows up in neither the records nor the feed.
 * Dates have to stay nested: stages within the mission, due dates within the stage. The stage
 * functions leave the question of who may call them to the caller, while updating, rating and
 * deleting a task check it themselves. Ratings and comments make no feed entry.
 */
import { missionTypes as types } from '../../src/app/core/records/type-codes';
import type {
  CommentToPost,
  DocumentEntry,
  NewStage,
  NewTask,
  Status,
  TaskChange,
} from '../../src/app/features/missions/mission.records';
import { hub } from '../hub/hub.state';
import { files } from '../shared/files';
import { takeOut } from '../shared/lists';
import type { SamplePerson } from '../shared/people';
import { allow } from '../shared/rights';
import { dayIn } from '../shared/time';
import { found, need, type World } from '../shared/world';
import { putIntoFeed } from './feed';
import {
  inOrder,
  isFilled,
  isRunning,
  isStatus,
  isText,
  type Message,
  type Mission,
  runs,
  type Stage,
  type Task,
  teamOf,
} from './missions.state';
import { peopleOf } from './team';

const mostFiles = 5;

const tellOfStage = (world: World, by: SamplePerson, type: string, { mission, name }: Stage) =>
  putIntoFeed(world, mission, by, { type, reference: { stageName: name } });

/**
 * Names the first owner even if there are several. There has to be one, which validTask ensures.
 */
const tellOfTask = (world: World, by: SamplePerson, type: string, { stage, title, owners }: Task) =>
  putIntoFeed(world, stage.mission, by, { type, reference: { stageName: stage.name, title, assignee: owners[0].displayName } });

function validStage(mission: Mission, { name, description, startDate, endDate }: NewStage): NewStage {
  need(isFilled(name, 255) && isFilled(description, 255), 'A stage needs a name and a description of up to 255 characters');
  // One chain checks three things: the stage starts no earlier than the mission, ends no earlier
  // than it starts, and ends no later than the mission. Equal days pass.
  need(inOrder(mission.startDate, startDate, endDate, mission.endDate), 'A stage has to lie within the dates of its mission');
  // Picks these four fields, so anything else that was sent never reaches the stage.
  return { name, description, startDate, endDate };
}

/** All of them, or none. */
export function createStages(world: World, mission: Mission, by: SamplePerson, sent: NewStage[]): Stage[] {
  need(sent.length, 'There is no stage to save');
  // All are checked before the first is stored: if the third is refused, the first two are not
  // saved either.
  const stages = sent.map((one): Stage => ({
    ...validStage(mission, one),
    id: world.newId(),
    mission,
    status: 'INPROGRESS',
    tasks: [],
  }));
  mission.stages.push(...stages);
  for (const stage of stages) tellOfStage(world, by, types.MISSION_STAGE_CREATED, stage);
  return stages;
}

export function updateStage(world: World, stage: Stage, by: SamplePerson, change: NewStage & { status?: Status }) {
  // The start of a stage is fixed. Whatever start was sent is replaced by the present one before
  // the check.
  const fields = validStage(stage.mission, { ...change, startDate: stage.startDate });
  // The type lets the status be absent, but a change without one is refused.
  need(isStatus(change.status), 'A stage is in progress or completed');
  need(
    stage.tasks.every(({ dueDate }) => dueDate <= fields.endDate),
    'A stage cannot end before its tasks are due',
  );
  Object.assign(stage, fields, { status: change.status });
  tellOfStage(world, by, types.MISSION_STAGE_UPDATED, stage);
}

export function deleteStage(world: World, stage: Stage, by: SamplePerson) {
  // Its tasks go with it, as they are reached through the stage. The stage still knows its
  // mission, which the feed entry needs.
  takeOut(stage.mission.stages, stage);
  tellOfStage(world, by, types.MISSION_STAGE_DELETED, stage);
}

/**
 * Closes a completed stage to new tasks only; rightsTo does not look at the stage's status, so
 * existing ones can still change.
 */
export const takesTasks = ({ mission, status }: Stage) => isRunning(mission) && status === 'INPROGRESS';

/** Whoever asked for a task decides what it is; whoever has it brings files and completes it. */
export function rightsTo(person: SamplePerson, { stage: { mission }, status, creator, owners }: Task) {
  const decides = isRunning(mission) && (person === creator || runs(person, mission));
  // Once a task is completed nobody can edit or reopen it, while its creator and those who run the
  // mission can still delete it. When the mission stops running, all three rights are gone.
  const works = isRunning(mission) && status === 'INPROGRESS' && (decides || owners.includes(person));
  return { canEdit: works, canComplete: works, canDelete: decides };
}

function validTask(world: World, stage: Stage, sent: Omit<NewTask, 'attachments'>, ownersBefore: SamplePerson[] = []) {
  const { title, description, dueDate } = sent;
  const owners = peopleOf(world, sent.owners);
  // Somebody who has left the mission may keep a task they already had. Otherwise a mere change of
  // title would be refused until they were replaced.
  const allowed = [...teamOf(stage.mission), ...ownersBefore];
  need(
    isText(title, 1000) && isText(description, 2000),
    'A task needs a title of up to 1000 and a description of up to 2000 characters',
  );
  // The length is needed because every is true for an empty list.
  need(owners.length && owners.every(owner => allowed.includes(owner)), 'A task is for a member of the mission');
  need(inOrder(stage.startDate, dueDate, stage.endDate), 'A task has to be due within the dates of its stage');
  return { title, description, dueDate, owners };
}

export function keepFiles(world: World, sent: DocumentEntry[] = [], present = 0) {
  // Counted before anything is kept: 4 present and 1 sent pass, 4 and 2 are refused as a whole.
  need(present + sent.length <= mostFiles, `There is room for ${mostFiles} files`);
  return files(world).keepAll(sent);
}

export function createTask(world: World, stage: Stage, creator: SamplePerson, sent: NewTask): Task {
  need(takesTasks(stage), 'This stage is completed');
  const fields = validTask(world, stage, sent);
  // The middle of three sorted days is today, held between the start of the stage and the due
  // date. For a stage from the 10th and a due date on the 20th, today the 15th gives the 15th, the
  // 5th gives the 10th, and the 25th gives the 20th.
  const startDate = [dayIn(world), stage.startDate, fields.dueDate].sort()[1];
  // Too many files stop the call in here, before the task is in its stage.
  const task: Task = {
    ...fields,
    id: world.newId(),
    stage,
    status: 'INPROGRESS',
    creator,
    startDate,
    files: keepFiles(world, sent.attachments),
  };
  stage.tasks.push(task);
  tellOfTask(world, creator, types.MISSION_TASK_CREATED, task);
  return task;
}

export function updateTask(world: World, task: Task, by: SamplePerson, change: TaskChange) {
  const { canEdit, canDelete: decides } = rightsTo(by, task);
  allow(canEdit, 'You cannot change this task');
  need(isStatus(change.status), 'A task is in progress or completed');
  const { dueDate = task.dueDate } = change;
  // Those who decide replace title, description, due date and owners, and a due date left out
  // stays as it was. For an owner without that right these fields are ignored without a word, and
  // completing is the one change allowed.
  if (decides) Object.assign(task, validTask(world, task.stage, { ...change, dueDate }, task.owners));
  else allow(change.status === 'COMPLETED', 'Only whoever asked for this task can change it');
  task.status = change.status;
  tellOfTask(world, by, types.MISSION_TASK_UPDATED, task);
}

export function rateTask(task: Task, by: SamplePerson, stars: number) {
  allow(by === task.creator, 'Only whoever asked for this task can rate it');
  // A missing rating marks a task as unrated. That works because the lowest rating is 1, so no
  // stored rating counts as false.
  need(task.status === 'COMPLETED' && !task.starRating, 'A task is rated once, when it is completed');
  // Takes whole numbers only: 4.5 and the text "5" are both refused.
  need([1, 2, 3, 4, 5].includes(stars), 'A rating has one to five stars');
  task.starRating = stars;
}

export function deleteTask(world: World, task: Task, by: SamplePerson) {
  allow(rightsTo(by, task).canDelete, 'You cannot delete this task');
  takeOut(task.stage.tasks, task);
  // The task is out of the list but still points to its stage, from which the entry takes its
  // names.
  tellOfTask(world, by, types.MISSION_TASK_DELETED, task);
}

/** Members who are named in it get a mail. */
export function say(world: World, mission: Mission, author: SamplePerson, comment: Partial<CommentToPost>): Message {
  const { comments: text = '', taggedUsersList = [], attachments = [], parentCommentId, linkPreview } = comment;
  // Blanks are enough when a file comes along.
  need(text.trim() || attachments.length, 'A comment needs some words or a file');
  const others = teamOf(mission).filter(person => person !== author);
  // The parent is looked up before the files are kept, so an answer to an unknown comment leaves
  // no files behind. A preview without a title is dropped.
  const message: Message = {
    id: world.newId(),
    author,
    text,
    at: world.now(),
    answers: parentCommentId ? found(mission.discussion.find(({ id }) => id === parentCommentId)) : undefined,
    files: keepFiles(world, attachments),
    linkPreview: linkPreview?.title ? linkPreview : undefined,
    unreadBy: new Set(hub(world).isRecent() ? others : []),
  };
  mission.discussion.push(message);
  // Goes through the team, not the tagged ids: somebody tagged twice gets one mail, and the author
  // or a person outside the mission gets none.
  for (const { email } of others.filter(({ id }) => taggedUsersList.includes(id)))
    world.mails.push({ to: email, subject: `${author.displayName} has named you in ${mission.name}`, text });
  return message;
}

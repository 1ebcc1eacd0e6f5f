/*
 * Turns stored records into the shapes that the client receives. The records point back to their
 * parents and could not be written as JSON as they are, so fields are picked one by one and people
 * become cards. Counts, percentages and rights are worked out at each call and stored nowhere. The
 * rights come from the same tests that guard the changes, so what the client offers follows the
 * same rules.
 */
import { escapeMarkup } from '../../src/app/core/display/escape';
import type * as Sent from '../../src/app/features/missions/mission.records';
import { files, type KeptFile } from '../shared/files';
import { authorOf, card, type SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { isRunning, type Message, type Mission, runs, type Stage, type Task, tasksOf } from './missions.state';
import { rightsTo, takesTasks } from './work';

/**
 * The first match wins, so an open application hides an open invitation. An accepted invitation
 * does not count: somebody who joined through one and was removed later is at NONE again. So is an
 * administrator outside the team.
 */
export function associationOf(person: SamplePerson, mission: Mission): NonNullable<Sent.Mission['association']> {
  if (mission.owners.includes(person)) return { association: 'OWNER' };
  if (mission.members.includes(person)) return { association: 'MEMBER' };
  const application = mission.applications.find(one => one.person === person);
  if (application) return { association: 'APPLICANT', date: application.date };
  return {
    association: mission.invitations.some(one => one.person === person && one.status === 'INVITED') ? 'INVITEE' : 'NONE',
  };
}

/** The share of its tasks that are done. Without tasks, a thing is done or it is not. */
function completedPercentage(tasks: Task[], status: Sent.Status): number {
  // Also keeps the division below from dividing by zero. Once there are tasks the status no longer
  // matters: a completed stage with one of two tasks done shows 50.
  if (!tasks.length) return status === 'COMPLETED' ? 100 : 0;
  return (100 * tasks.filter(task => task.status === 'COMPLETED').length) / tasks.length;
}

/**
 * The percentage counts tasks, not stages: one stage with its only task done and another with none
 * of three done make 25, not 50.
 */
export function missionFor(person: SamplePerson, mission: Mission): Sent.Mission {
  const { id, name, description, startDate, endDate, applicationDueDate, status, deleted, missionType, imageUrl } = mission;
  return {
    ...{ id, name, description, startDate, endDate, applicationDueDate, status, deleted, missionType, imageUrl },
    qualificationCriteria: mission.qualificationCriteria,
    rewards: mission.rewards,
    association: associationOf(person, mission),
    owners: mission.owners.map(card),
    canCreateStage: isRunning(mission) && runs(person, mission),
    noOfStages: mission.stages.length,
    noOfTasks: tasksOf(mission).length,
    completedPercentage: completedPercentage(tasksOf(mission), status),
  };
}

export function stageFor(stage: Stage): Sent.Stage {
  const { id, name, description, startDate, endDate, status, tasks } = stage;
  return {
    ...{ id, name, description, startDate, endDate, status },
    canCreateTask: takesTasks(stage),
    noOfTasks: tasks.length,
    completedPercentage: completedPercentage(tasks, stage.status),
  };
}

/**
 * The rights depend on the person who asks, so the result for one person must not be given to
 * another. Title and description are escaped in the result only; the task keeps its text as it
 * was.
 */
export function taskFor(person: SamplePerson, task: Task): Sent.StageTask {
  const { id, title, description, status, starRating, feedback, remarks, startDate, dueDate } = task;
  // The id in here is that of the file and hides the id of the task for the length of this
  // function.
  const taskAttachments = task.files.map(({ id, docName }) => ({ id, docId: id, docName, attachment: { docName } }));
  return {
    missionTaskId: id,
    task: {
      id,
      title: escapeMarkup(title),
      description: escapeMarkup(description),
      status,
      starRating,
      feedback,
      remarks,
      creator: card(task.creator),
      taskAttachments,
    },
    taskOwners: task.owners.map(card),
    startDate,
    dueDate,
    ...rightsTo(person, task),
  };
}

/**
 * Shows one level of answers. If C answers B and B answers A, then C comes with B, but B without
 * A. The parent is copied before its own parent is cleared, so the stored message keeps it. Files
 * are listed without their content.
 */
export const commentOf = ({ id, author, text, at, files, linkPreview, answers }: Message): Sent.MissionComment => ({
  id,
  comments: text,
  commentedBy: authorOf(author),
  commentedOn: at,
  attachments: files.map(({ id, docName, docType }) => ({ docId: id, docName, docType })),
  linkPreview,
  parentCommentData: answers && commentOf({ ...answers, answers: undefined }),
});

export const documentOf = (world: World, file: KeptFile): Sent.DocumentEntry => ({
  docName: file.docName,
  docType: file.docType,
  document: files(world).base64(file),
});

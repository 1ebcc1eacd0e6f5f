import { inject, Injectable } from '@angular/core';
import { employeeFilter } from '@core/clients/profileinfo.rules';
import { everyPage, toPage } from '@core/lists/page';
import { changeStored, holdsTexts } from '@core/records/stored-record';
import type { Values } from '@core/server/address';
import { DataAccess } from '@core/server/data-access';
import { unlessArrived } from '@core/server/failure';
import { isSame } from '@core/values/likeness';
import { missionPaths as paths } from './mission.paths';
import type {
  CommentToPost,
  DocumentEntry,
  Mission,
  MissionChange,
  MissionPayload,
  NewStage,
  NewTask,
  Paged,
  Risk,
  Stage,
  StageTask,
  TaskChange,
} from './mission.records';
import { boardFilter } from './mission.rules';

const allOf = <T>(read: (page: number) => Promise<Paged<T>>) =>
  everyPage(async page => toPage(await read(page + 1), page + 1, 1));

/** Pages count from 1, those of the feed and of the discussion from 0. Nothing comes from the stored copy. */
@Injectable({ providedIn: 'root' })
export class MissionBoardProvider {
  private readonly dataAccess = inject(DataAccess);

  getMission(missionId: number) {
    return this.dataAccess.noOfflineGet(paths.mission, { missionId });
  }

  getAllMission(page: number, filter: Values) {
    return this.dataAccess.noOfflineGet(paths.missions, { page, ...filter });
  }

  getMissionHistory(page: number) {
    return this.dataAccess.noOfflineGet(paths.history, { page });
  }

  publishMission(payload: MissionPayload) {
    const { name, description, startDate } = payload;
    const isThere = async () => {
      const stored = await allOf(page => this.getAllMission(page, boardFilter(true)));
      return stored.some(one => holdsTexts(one, { name, description, startDate }));
    };
    return this.dataAccess.post(paths.publish, payload).catch(unlessArrived(isThere));
  }

  updateMission(missionId: number, change: (stored: Mission) => MissionChange) {
    return changeStored(this.getMission(missionId), change, body => this.dataAccess.post(paths.update, body, { missionId }));
  }

  deleteMission(missionId: number) {
    return this.dataAccess.post(paths.delete, {}, { missionId });
  }

  applyForMission(missionId: number) {
    return this.dataAccess.post(paths.apply, {}, { missionId });
  }

  contactOwner(body: { message: string }, missionId: number) {
    return this.dataAccess.post(paths.contactOwner, body, { missionId });
  }

  getMissionMembers(missionId: number, page: number, searchKey = '') {
    return this.dataAccess.noOfflineGet(paths.members, { missionId, page, searchKey });
  }

  addMissionMember(missionId: number, employeeIds: number[]) {
    return this.dataAccess.post(paths.addMembers, employeeIds, { missionId });
  }

  removeMissionMember(missionId: number, employeeId: number) {
    return this.dataAccess.post(paths.removeMember, {}, { missionId, employeeId });
  }

  getApplications(missionId: number, page: number) {
    return this.dataAccess.noOfflineGet(paths.applications, { missionId, page });
  }

  acceptAppliedMember(applicationId: number, decision: 'ACCEPTED') {
    return this.dataAccess.post(paths.accept, { decision }, { applicationId });
  }

  declineAppliedMember(applicationId: number, message: string) {
    return this.dataAccess.post(paths.decline, { message }, { applicationId });
  }

  getInvitations(missionId: number, page: number) {
    return this.dataAccess.noOfflineGet(paths.invitations, { missionId, page });
  }

  cancelInvitation(invitationIds: number[]) {
    return this.dataAccess.post(paths.cancelInvitations, invitationIds);
  }

  getEmpInfoByGroup(groupId: number, page: number) {
    return this.dataAccess.postToReadRecord(paths.groupEmployees, employeeFilter('', page), { groupId });
  }

  getMissionHub(missionId: number, page: number) {
    return this.dataAccess.noOfflineGet(paths.hub, { missionId, page });
  }

  postRisk(missionId: number, risk: Risk) {
    return this.dataAccess.post(paths.risk, risk, { missionId });
  }

  /** Newest first. What the server sends counts as read. */
  getDiscussions(missionId: number, page: number) {
    return this.dataAccess.noOfflineGet(paths.discussions, { missionId, page });
  }

  getDiscussionUnreadReadCount(missionId: number) {
    return this.dataAccess.noOfflineGet(paths.unreadDiscussions, { missionId });
  }

  postComment(missionId: number, comment: CommentToPost) {
    return this.dataAccess.post(paths.comment, comment, { missionId });
  }

  downloadFile(docId: number) {
    return this.dataAccess.noOfflineGet(paths.document, { docId });
  }

  getStages(missionId: number, page: number) {
    return this.dataAccess.noOfflineGet(paths.stages, { missionId, page });
  }

  getStage(stageId: number) {
    return this.dataAccess.noOfflineGet(paths.stage, { stageId });
  }

  createStages(missionId: number, stages: NewStage[]) {
    const areThere = async () => {
      const stored = await allOf(page => this.getStages(missionId, page));
      return stages.every(stage => stored.some(one => holdsTexts(one, stage)));
    };
    return this.dataAccess.post(paths.createStages, stages, { missionId }).catch(unlessArrived(areThere));
  }

  updateStage(stageId: number, change: (stored: Stage) => Stage) {
    const write = (stage: Stage) => this.dataAccess.post(paths.updateStage, stage, { stageId });
    return changeStored(this.getStage(stageId), change, write);
  }

  deleteStage(stageId: number) {
    return this.dataAccess.post(paths.deleteStage, {}, { stageId });
  }

  /** Of these statuses; without any, all. */
  getStageTasks(stageId: number, page: number, statuses: string[]) {
    return this.dataAccess.noOfflineGet(paths.tasks, { stageId, page, statuses: statuses.length ? statuses : undefined });
  }

  getStageTaskDetails(missionTaskId: number) {
    return this.dataAccess.noOfflineGet(paths.task, { missionTaskId });
  }

  createStageTask(stageId: number, task: NewTask) {
    const { title, description, dueDate, owners } = task;
    const isThere = async () => {
      const stored = await allOf(page => this.getStageTasks(stageId, page, []));
      return stored.some(
        one =>
          holdsTexts(one.task, { title, description }) &&
          holdsTexts(one, { dueDate }) &&
          isSame(one.taskOwners?.[0]?.id, owners[0]),
      );
    };
    return this.dataAccess.post(paths.createTask, task, { stageId }).catch(unlessArrived(isThere));
  }

  updateStageTask(missionTaskId: number, change: (stored: StageTask) => TaskChange) {
    // An emptied field is no day.
    const write = ({ dueDate, ...task }: TaskChange) =>
      this.dataAccess.post(paths.updateTask, { ...task, dueDate: dueDate || undefined }, { missionTaskId });
    return changeStored(this.getStageTaskDetails(missionTaskId), change, write);
  }

  rateStageTask(missionTaskId: number, starRating: number) {
    return this.dataAccess.post(paths.rateTask, { starRating }, { missionTaskId });
  }

  deleteStageTask(missionTaskId: number) {
    return this.dataAccess.post(paths.deleteTask, {}, { missionTaskId });
  }

  addStageTaskAttachments(missionTaskId: number, files: DocumentEntry[]) {
    return this.dataAccess.post(paths.taskFiles, files, { missionTaskId });
  }

  deleteStageTaskAttachment(missionTaskId: number, id: number) {
    return this.dataAccess.post(paths.deleteTaskFile, {}, { missionTaskId, id });
  }

  downloadTaskFile(missionTaskId: number, id: number) {
    return this.dataAccess.noOfflineGet(paths.taskFile, { missionTaskId, id });
  }
}

import { inject, Injectable } from '@angular/core';
import { employeeFilter } from '@core/clients/profileinfo.rules';
import type { Person } from '@core/records/people';
import { changeStored } from '@core/records/stored-record';
import type { Values } from '@core/server/address';
import { DataAccess } from '@core/server/data-access';
import { unlessEmpty } from '@core/server/failure';
import type { MissionItem } from './info-modal/info.records';
import { missionPaths as paths } from './mission.paths';
import type {
  Application,
  CommentToPost,
  DocumentEntry,
  Invitation,
  Mission,
  MissionChange,
  MissionComment,
  MissionPayload,
  NewStage,
  NewTask,
  Paged,
  Risk,
  Stage,
  StageTask,
  TaskChange,
} from './mission.records';

/** Pages count from 1, those of the feed and of the discussion from 0. Nothing comes from the stored copy. */
@Injectable({ providedIn: 'root' })
export class MissionBoardProvider {
  private readonly dataAccess = inject(DataAccess);

  getMission(missionId: number) {
    return this.read<Mission>(paths.mission, { missionId });
  }

  getAllMission(page: number, filter: Values) {
    return this.read<Paged<Mission>>(paths.missions, { page, ...filter });
  }

  getMissionHistory(page: number) {
    return this.read<Paged<Mission>>(paths.history, { page });
  }

  publishMission(payload: MissionPayload) {
    return this.write(paths.missions, payload);
  }

  updateMission(missionId: number, change: (stored: Mission) => MissionChange) {
    return changeStored(this.getMission(missionId), change, body => this.write(paths.update, body, { missionId }));
  }

  deleteMission(missionId: number) {
    return this.write(paths.delete, {}, { missionId });
  }

  applyForMission(missionId: number) {
    return this.write(paths.apply, {}, { missionId }).then(unlessEmpty);
  }

  contactOwner(body: { message: string }, missionId: number) {
    return this.write(paths.contactOwner, body, { missionId });
  }

  getMissionMembers(missionId: number, page: number, searchKey = '') {
    return this.read<Paged<Person>>(paths.members, { missionId, page, searchKey });
  }

  addMissionMember(missionId: number, employeeIds: number[]) {
    return this.write(paths.members, employeeIds, { missionId });
  }

  removeMissionMember(missionId: number, employeeId: number) {
    return this.write(paths.removeMember, {}, { missionId, employeeId });
  }

  getApplications(missionId: number, page: number) {
    return this.read<Paged<Application>>(paths.applications, { missionId, page });
  }

  acceptAppliedMember(applicationId: number, decision: 'ACCEPTED') {
    return this.write(paths.accept, { decision }, { applicationId }).then(unlessEmpty);
  }

  declineAppliedMember(applicationId: number, message: string) {
    return this.write(paths.decline, { message }, { applicationId });
  }

  getInvitations(missionId: number, page: number) {
    return this.read<Paged<Invitation>>(paths.invitations, { missionId, page });
  }

  cancelInvitation(invitationIds: number[]) {
    return this.write(paths.cancelInvitations, invitationIds);
  }

  getEmpInfoByGroup(groupId: number, page: number) {
    return this.dataAccess.post<Paged<Person>>(paths.groupEmployees, employeeFilter('', page), { groupId });
  }

  getMissionHub(missionId: number, page: number) {
    return this.read<{ tasks: MissionItem[]; totalCount: number; unreadInfoCount: number }>(paths.hub, { missionId, page });
  }

  postRisk(missionId: number, risk: Risk) {
    return this.write(paths.risk, risk, { missionId }).then(unlessEmpty);
  }

  /** Newest first. What the server sends counts as read. */
  getDiscussions(missionId: number, page: number) {
    return this.read<{ unReadCount: number; discussions: Paged<MissionComment> }>(paths.discussions, { missionId, page });
  }

  getDiscussionUnreadReadCount(missionId: number) {
    return this.read<{ unReadCount: number }>(paths.unreadDiscussions, { missionId });
  }

  postComment(missionId: number, comment: CommentToPost) {
    return this.write(paths.discussions, comment, { missionId });
  }

  downloadFile(docId: number) {
    return this.read<DocumentEntry>(paths.document, { docId });
  }

  getStages(missionId: number, page: number) {
    return this.read<Paged<Stage>>(paths.stages, { missionId, page });
  }

  getStage(stageId: number) {
    return this.read<Stage>(paths.stage, { stageId });
  }

  createStages(missionId: number, stages: NewStage[]) {
    return this.write(paths.stages, stages, { missionId }).then(unlessEmpty);
  }

  updateStage(stageId: number, change: (stored: Stage) => Stage) {
    const write = (stage: Stage) => this.write(paths.updateStage, stage, { stageId }).then(unlessEmpty);
    return changeStored(this.getStage(stageId), change, write);
  }

  deleteStage(stageId: number) {
    return this.write(paths.deleteStage, {}, { stageId });
  }

  /** Of these statuses; without any, all. */
  getStageTasks(stageId: number, page: number, statuses: string[]) {
    return this.read<Paged<StageTask>>(paths.tasks, { stageId, page, statuses: statuses.length ? statuses : undefined });
  }

  getStageTaskDetails(missionTaskId: number) {
    return this.read<StageTask>(paths.task, { missionTaskId });
  }

  createStageTask(stageId: number, task: NewTask) {
    return this.write(paths.tasks, task, { stageId }).then(unlessEmpty);
  }

  updateStageTask(missionTaskId: number, change: (stored: StageTask) => TaskChange) {
    const write = (task: TaskChange) => this.write(paths.updateTask, task, { missionTaskId }).then(unlessEmpty);
    return changeStored(this.getStageTaskDetails(missionTaskId), change, write);
  }

  rateStageTask(missionTaskId: number, starRating: number) {
    return this.write(paths.rateTask, { starRating }, { missionTaskId });
  }

  deleteStageTask(missionTaskId: number) {
    return this.write(paths.deleteTask, {}, { missionTaskId });
  }

  addStageTaskAttachments(missionTaskId: number, files: DocumentEntry[]) {
    return this.write(paths.taskFiles, files, { missionTaskId });
  }

  deleteStageTaskAttachment(missionTaskId: number, id: number) {
    return this.write(paths.deleteTaskFile, {}, { missionTaskId, id });
  }

  downloadTaskFile(missionTaskId: number, id: number) {
    return this.read<DocumentEntry>(paths.taskFile, { missionTaskId, id });
  }

  private read<T>(path: string, values?: Values) {
    return this.dataAccess.noOfflineGet<T>(path, values);
  }

  private write(path: string, body: unknown, values?: Values) {
    return this.dataAccess.post(path, body, values);
  }
}

import type { EmployeeFilter } from '@core/clients/profileinfo.rules';
import type { Person } from '@core/records/people';
import { path, type Something } from '@core/server/path';
import type { MissionItem } from './info-modal/info.records';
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

const mission = '/v1/mission/:missionId';
const stage = '/v1/missionStage/:stageId';
const task = '/v1/missionTask/:missionTaskId';

interface Message {
  message: string;
}

export const missionPaths = {
  missions: path<Paged<Mission>>('/v1/missions'),
  history: path<Paged<Mission>>('/v1/missions/history'),
  mission: path<Mission>(mission),
  publish: path<unknown, MissionPayload>('/v1/missions'),
  update: path<unknown, MissionChange>(`${mission}/update`),
  delete: path(`${mission}/delete`, 'removal'),

  apply: path<Something>(`${mission}/apply`, 'answer'),
  contactOwner: path<unknown, Message>(`${mission}/contactOwner`),
  members: path<Paged<Person>>(`${mission}/members`),
  addMembers: path<unknown, number[]>(`${mission}/members`),
  removeMember: path(`${mission}/members/:employeeId/delete`, 'removal'),
  applications: path<Paged<Application>>(`${mission}/applications`),
  accept: path<Something, { decision: 'ACCEPTED' }>('/v1/missionApplication/:applicationId/accept', 'answer'),
  decline: path<unknown, Message>('/v1/missionApplication/:applicationId/decline'),
  invitations: path<Paged<Invitation>>(`${mission}/invitations`),
  cancelInvitations: path<unknown, number[]>('/v1/missionInvitations/cancel', 'removal'),
  groupEmployees: path<Paged<Person>, EmployeeFilter>('/v1/mobileApp/userGroups/:groupId/employees'),

  hub: path<{ tasks: MissionItem[]; totalCount: number; unreadInfoCount: number }>(`${mission}/hub`),
  risk: path<Something, Risk>(`${mission}/risk`, 'answer'),
  discussions: path<{ unReadCount: number; discussions: Paged<MissionComment> }>(`${mission}/discussions`),
  comment: path<Something | null, CommentToPost>(`${mission}/discussions`),
  unreadDiscussions: path<{ unReadCount: number }>(`${mission}/discussions/unreadCount`),
  document: path<DocumentEntry>('/v1/missionDocument/:docId'),

  stages: path<Paged<Stage>>(`${mission}/stages`),
  createStages: path<Something, NewStage[]>(`${mission}/stages`, 'answer'),
  stage: path<Stage>(stage),
  updateStage: path<Something, Stage>(`${stage}/update`, 'answer'),
  deleteStage: path(`${stage}/delete`, 'removal'),
  tasks: path<Paged<StageTask>>(`${stage}/tasks`),
  createTask: path<Something, NewTask>(`${stage}/tasks`, 'answer'),
  task: path<StageTask>(task),
  updateTask: path<Something, TaskChange>(`${task}/update`, 'answer'),
  rateTask: path<unknown, { starRating: number }>(`${task}/rate`),
  deleteTask: path(`${task}/delete`, 'removal'),
  taskFiles: path<unknown, DocumentEntry[]>(`${task}/attachments`),
  taskFile: path<DocumentEntry>(`${task}/attachments/:id`),
  deleteTaskFile: path(`${task}/attachments/:id/delete`, 'removal'),
};

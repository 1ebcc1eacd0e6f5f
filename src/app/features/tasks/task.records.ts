import type { FormField } from '@core/records/form-field';
import type { Person } from '@core/records/people';

export type TaskStatus = 'TODO' | 'INPROGRESS' | 'INCOMPLETE' | 'COMPLETED';
export type TaskTab = 'to_me' | 'by_me' | 'approvalTask';
export type Bucket = 'PAST_DUE' | 'DUE_TODAY' | 'UPCOMING' | 'INPROGRESS';

/** How the days of a task arrive. They are sent as "YYYY-MM-DD". */
export const taskDay = 'DD-MM-YYYY';

export interface Reply<T = undefined> {
  success: boolean;
  message?: string;
  data?: T;
}

/** A task in a list. The person on it is the other party: who gave it, or who has to do it. */
export interface TaskRow {
  id: number;
  title?: string;
  displayName?: string;
  imageUrl?: string | null;
  employeeId?: number;
  status?: TaskStatus;
  dueDate?: string;
  starRating?: number | null;
  canRateTask?: boolean;
  unRead?: boolean;
  /** Whatever its name says: true once the user, as a viewer, has read it. */
  viewerUnRead?: boolean;
  isApproved?: boolean;
}

export interface Task extends TaskRow {
  /** The number that people see. */
  taskId?: string;
  description?: string;
  createdDate?: string;
  completionDate?: string;
  effortEstimate?: number | null;
  ownerId?: number;
  creatorId?: number;
  parentId?: number | null;
  subTaskCount?: number | null;
  attachmentList?: TaskAttachment[] | null;
  taskCompletionScore?: number | null;
  taskOverallScore?: number | null;
  feedback?: string;
  remarks?: string;
  canAddSubTask?: boolean;
  canCloneTask?: boolean;
  canDeleteTask?: boolean;
  canEditTask?: boolean;
  allocateFrom?: string;
  fieldList?: TemplateField[] | null;
}

export type TaskBuckets = Partial<Record<Bucket, TaskRow[] | null>>;

export interface TaskSummary {
  starRating?: number | null;
  nonApprovedTaskCount?: number;
}

export interface TaskViewSummary {
  totalTaskCount: number;
  completedTaskCount: number;
  pendingTaskCount: number;
  unreadTaskAssignedToMeCount: number;
}

export interface UnreadInfo {
  unreadTaskViewerCount: number;
  unreadApprovalTaskCount: number;
}

export interface TaskConfig {
  taskAccessSet?: ('INTERNAL' | 'EXTERNAL' | 'GLOBAL' | 'SELF')[] | null;
  addSupAsAssignee?: boolean;
  enableApprovalTaskTab?: boolean;
  /** "NO_VIEWER", "ADD_VIEWER_MANUALLY", or anything else for the assignees' supervisors. */
  taskViewerType?: string;
}

export interface TemplateField extends FormField {
  placeholderText?: string;
}

export interface TaskTemplate {
  fieldList?: TemplateField[] | null;
}

export interface TaskAttachment {
  docId?: number;
  /** Without its extension. */
  docName: string | number;
  docType: string;
  document?: string;
  canDelete?: boolean;
}

export interface TaskViewerEntry {
  id: number;
  taskViewer?: Person;
  creator?: Person;
  deleted: boolean;
  isEditable: boolean;
  isEditableForCurrentUser: boolean;
}

export interface TaskViewerUpdate {
  id?: number;
  creatorId?: number;
  empId?: number;
  deleted: boolean;
  isEditable: boolean;
}

export interface DefaultViewers {
  employeeId: number;
  employeeIdentityData?: Person[] | null;
}

export interface TaskOwners {
  ownerIds: number[];
  excludedEmpIds: string[];
  /** Everybody in the directory. */
  selectAll: boolean;
  selectAllForTeam: boolean;
  /** Everybody outside the team. */
  selectedAllEmployee: boolean;
}

interface TaskFields {
  title?: string;
  description?: string;
  effortEstimate?: number | null;
  dueDate?: string;
  parentId: number | null;
  attachmentList: TaskAttachment[];
}

export interface TaskPayload extends TaskFields, TaskOwners {
  taskViewerIds: number[];
  cloneTaskId: number | null;
  /** Files of the cloned task that go along. */
  attachmentIds: number[];
}

export interface TaskEditPayload extends TaskFields {
  id: number;
  ownerId?: number;
  selectAll: false;
  excludedEmpIds: [];
}

export interface TaskComment extends Person {
  comments?: string;
  time?: string;
}

/** By the label of the day. The newest day comes first, and in it the newest message. */
export type Conversation = Record<string, TaskComment[] | null>;

export type ActivityType = 'ASSIGNED' | 'UPDATED' | 'COMPLETED' | 'APPROVED' | 'RATED' | 'COMMENTED' | 'VIEWER_ADDED';

export interface TaskActivity extends Person {
  activityId: number;
  taskId?: number;
  type: ActivityType;
  /** The title of the task, where it is a text. */
  reference?: unknown;
  createdOn?: string;
  isRead?: boolean | number;
}

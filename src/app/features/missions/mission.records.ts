import type { Person } from '@core/records/people';

/** Of a mission, a stage and a task alike. */
export type Status = 'INPROGRESS' | 'COMPLETED';
export type MissionType = 'PUBLIC' | 'PRIVATE';
/** What the signed-in employee is to a mission. */
export type Association = 'OWNER' | 'MEMBER' | 'INVITEE' | 'APPLICANT' | 'NONE';

export interface Paged<T> {
  content: T[];
  first: boolean;
  last: boolean;
}

export interface Criterion {
  key: string;
  operator: string;
  value: string;
}

export interface Reward {
  name: string;
  min: string;
  max: string;
}

export interface Mission {
  id: number;
  name: string;
  description?: string;
  startDate?: string;
  endDate?: string;
  applicationDueDate?: string;
  status?: Status;
  deleted?: boolean;
  missionType?: MissionType;
  /** `date` is the day of the application. */
  association?: { association: Association; date?: string };
  owners?: Person[];
  imageUrl?: string;
  qualificationCriteria?: Criterion[];
  rewards?: Reward[];
  canCreateStage?: boolean;
  noOfStages?: number;
  noOfTasks?: number;
  completedPercentage?: number;
}

export interface MissionPayload {
  name: string;
  description: string;
  startDate: string;
  endDate: string;
  /** Only of a public mission. */
  applicationDueDate?: string;
  employeesToBeOwners: number[];
  employeesToBeInvited: number[];
  employeesToBeAdded: number[];
  members: never[];
  /** Base64. */
  image: string;
  imageExtension: string;
  qualificationCriteria: Criterion[];
  rewards: Reward[];
  missionType: MissionType;
}

export type MissionChange = Required<Pick<Mission, 'name' | 'status' | 'endDate' | 'description'>>;

export interface Application {
  id: number;
  applicant: Person;
}

export interface Invitation {
  id: number;
  /** "INVITED" while it is open. */
  status: string;
  invitee: Person;
}

export type RiskLevel = 'HIGH' | 'MEDIUM' | 'LOW';

export interface Risk {
  description: string;
  mitigationPlan?: string;
  generalComments: string;
  probability: RiskLevel;
  impact: RiskLevel;
}

/** A file on its way to or from the server. */
export interface DocumentEntry {
  docName: string | number;
  docType: string;
  document?: string;
}

export interface LinkPreview {
  title?: string;
  description?: string;
  imageLink?: string;
}

export interface MissionComment {
  id: number;
  /** May hold markup. */
  comments?: string;
  commentedBy?: Person;
  commentedOn?: number;
  attachments?: (DocumentEntry & { docId: number })[];
  linkPreview?: LinkPreview | null;
  /** The comment that it answers. */
  parentCommentData?: MissionComment | null;
}

export interface CommentToPost {
  comments: string;
  taggedUsersList: number[];
  attachments: (DocumentEntry & { docId: 0 })[];
  parentCommentId: number | null;
  linkPreview: LinkPreview;
}

export interface NewStage {
  name: string;
  description: string;
  startDate: string;
  endDate: string;
}

export interface Stage extends NewStage {
  id: number;
  status?: Status;
  canCreateTask?: boolean;
  canEdit?: boolean;
  canDelete?: boolean;
  noOfTasks?: number;
  completedPercentage?: number;
}

export interface TaskAttachment {
  id: number;
  docId: number;
  docName?: string | number;
  attachment?: { docName: string | number };
}

export interface StageTask {
  /** The key of every operation; `task.id` is only shown. */
  missionTaskId: number;
  task?: {
    id: number;
    title?: string;
    description?: string;
    status?: Status;
    creator?: Person;
    starRating?: number;
    feedback?: string;
    remarks?: string;
    taskAttachments?: TaskAttachment[];
  };
  taskOwners?: Person[];
  startDate?: string;
  dueDate?: string;
  canEdit?: boolean;
  canDelete?: boolean;
  canComplete?: boolean;
}

interface TaskFields {
  title: string;
  description: string;
  owners: number[];
}

export type NewTask = TaskFields & { dueDate: string; attachments: DocumentEntry[] };
export type TaskChange = TaskFields & { dueDate?: string; status: Status };

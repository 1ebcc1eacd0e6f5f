import type { Attachment } from './attachment';
import type { HubThread } from './hub';
import type { Person } from './people';

/** ISO texts in UTC. */
export interface CoachInTimes {
  coachinDate: string;
  startTime: string;
  endTime: string;
  taskDueDate?: string;
}

/** A coaching talk as the form sends it. */
export interface CoachInToPost extends CoachInTimes {
  coachInConductedAs: 'COACH' | 'ATTENDEE';
  employeeIds: number[];
  ccEmployeeIds?: number[];
  /** The texts of the form by their field names, and the place. */
  data: { title?: string; location?: string; lattitude?: number | ''; longitude?: number | ''; [field: string]: unknown };
  attachmentList: Attachment[];
}

/** Whom a talk is with, and who gets a copy. The text "null" stands for nobody chosen yet. */
export interface CoachInPeople {
  selectedEmployeeDetails: Person[] | 'null';
  selectedCCDetails: Person[] | 'null';
}

/** A talk while somebody writes it down. */
export interface CoachInDraft {
  title: string;
  description: string;
  date: string;
  time: string;
  latCord: string;
  longCord: string;
  currentDate: string;
  currentTime: string;
  employeeIds: number[];
  attachedImages: string[];
  ccEmployeeIds: number[];
  maxPhotoAttachmentCount: number;
}

/** What was talked about. All texts may hold markup. */
export interface CoachIn {
  title?: string;
  description?: string;
  goals?: string;
  reality?: string;
  options?: string;
  objective?: string;
  challenges?: string;
  nextAction?: string;
  willAndWay?: string;
  location?: string;
  latitude?: number;
  longitude?: number;
  createdOn?: number;
  /** The pictures: a record with their addresses under `ImageUrl`, or the text of one. */
  contentData?: unknown;
}

/** A coaching talk as its hub cards read it. */
export interface CoachInSummary {
  data?: CoachIn;
  responseCount?: number;
  coachInEmployeesIdentity?: Person[];
}

/** As it was sent, but for its pictures. */
export interface CoachInDetails extends Partial<CoachInTimes> {
  id: number;
  data?: CoachInToPost['data'] | null;
  /** Addresses of the pictures. */
  attachmentList?: string[];
}

export interface Invitee extends Person {
  comments?: string | null;
}

export type InviteeGroup = 'accepted' | 'declined' | 'tentative' | 'unresolved';
export type Invitees = Record<InviteeGroup, Invitee[]>;
export type InviteeAction = 'ACCEPT' | 'DECLINED' | 'TENTATIVE';

export interface CoachInHistoryPage {
  data: { content: HubThread[]; totalElements: number };
}

export interface PointsEntry {
  category: string;
  theDate: string;
  points: number;
  subEmployee?: Person;
}

/** What has been told with an earlier page may be left out. */
export interface PointsPage {
  data?: { rewardsThreadDataPage?: PointsEntry[]; pointsEarned?: number; totalCoachIn?: number; totalCount?: number };
}

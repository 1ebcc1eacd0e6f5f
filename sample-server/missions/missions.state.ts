/*
 * Keeps the missions of the sample world as live objects, with the small tests that other code
 * runs on them. A mission holds its stages, a stage its tasks, and each of these points back to
 * its parent, so a task leads to its mission by way of its stage. People are compared as objects,
 * so a copy of a person would not count as a member. Dates are year-month-day texts, which sort
 * correctly as plain strings.
 */
import type * as Sent from '../../src/app/features/missions/mission.records';
import type { KeptFile } from '../shared/files';
import type { SamplePerson } from '../shared/people';
import { state } from '../shared/world';

export interface Mission extends Required<Pick<Sent.Mission, 'id' | 'name' | 'description' | 'startDate' | 'endDate'>> {
  applicationDueDate?: string;
  missionType: Sent.MissionType;
  status: Sent.Status;
  deleted: boolean;
  imageUrl?: string;
  qualificationCriteria: Sent.Criterion[];
  rewards: Sent.Reward[];
  owners: SamplePerson[];
  /** Without the owners. */
  members: SamplePerson[];
  /** Those that wait for an answer. */
  applications: Application[];
  /**
   * Accepted ones stay in the list with their new status; cancelled ones are taken out.
   */
  invitations: Invitation[];
  stages: Stage[];
  /** Oldest first. */
  discussion: Message[];
}

export interface Application {
  id: number;
  mission: Mission;
  person: SamplePerson;
  date: string;
}

export interface Invitation {
  id: number;
  mission: Mission;
  person: SamplePerson;
  by: SamplePerson;
  status: 'INVITED' | 'ACCEPTED';
}

export interface Stage extends Sent.NewStage {
  id: number;
  mission: Mission;
  status: Sent.Status;
  tasks: Task[];
}

export interface Task {
  id: number;
  stage: Stage;
  title: string;
  description: string;
  status: Sent.Status;
  creator: SamplePerson;
  owners: SamplePerson[];
  startDate: string;
  dueDate: string;
  files: KeptFile[];
  starRating?: number;
  feedback?: string;
  remarks?: string;
}

export interface Message {
  id: number;
  author: SamplePerson;
  text: string;
  at: number;
  files: KeptFile[];
  linkPreview?: Sent.LinkPreview;
  answers?: Message;
  unreadBy: Set<SamplePerson>;
}

/** Newest first. */
export const missions = state((): Mission[] => []);

/**
 * Builds a new array at each call, so adding to the result does not change the team.
 */
export const teamOf = ({ owners, members }: Mission) => [...owners, ...members];
export const tasksOf = ({ stages }: Mission) => stages.flatMap(({ tasks }) => tasks);

export const isAdmin = ({ operations }: SamplePerson) => operations.includes('MISSION_ADMIN');
/**
 * An administrator passes without being an owner, so a yes here does not mean that the person is
 * in the team.
 */
export const runs = (person: SamplePerson, mission: Mission) => isAdmin(person) || mission.owners.includes(person);
/** May see what goes on inside. */
export const isInside = (person: SamplePerson, mission: Mission) => runs(person, mission) || mission.members.includes(person);
/**
 * Deleting sets the flag and leaves the status alone, so the status by itself is not enough.
 */
export const isRunning = ({ status, deleted }: Mission) => status === 'INPROGRESS' && !deleted;

/** Blanks alone will do. */
export const isFilled = (text: unknown, most = Infinity) => typeof text === 'string' && !!text && text.length <= most;
/**
 * Three blanks pass isFilled but fail here. The length counts blanks too: 255 letters and a
 * trailing blank are too long for a limit of 255.
 */
export const isText = (text: unknown, most: number) => isFilled(text, most) && !!String(text).trim();
export const isStatus = (status: unknown): status is Sent.Status => status === 'INPROGRESS' || status === 'COMPLETED';

/** Are they all days, and none before the one in front of it? */
export const inOrder = (...days: (string | undefined)[]) =>
  days.every((day, index) => /^\d{4}-\d\d-\d\d$/.test(day ?? '') && (!index || days[index - 1]! <= day!));

export interface AnnouncementFile {
  /** A picture is named by the time at which it was attached, without an ending. */
  docName: string;
  docType: string;
  /** Base64. */
  document: string;
  /** Megabytes, with two decimals. */
  documentSize: number;
}

export type Frequency = 'ONCE' | 'DAILY' | 'WEEKLY' | 'MONTHLY';

/** An announcement on its way. Each page hands on a copy with its own part filled in. */
export interface AnnouncementData {
  employeeIds: number[];
  title: string | null;
  triggerDtm: string | null;
  videoURL: string[];
  /** Pictures first, then files. */
  attachmentList: AnnouncementFile[];
  textContent: string | null;
  isPinned: boolean | null;
  scheduleFrequency: Frequency | null;
  startDate: string | null;
  endDate: string | null;
  recurrence: number | null;
  selectAll: boolean;
  sendPush: boolean;
  cronExpression: string | null;
  /** Exceptions to `selectAll` and `selectAllFromTeam`. */
  excludeEmpIds: number[];
  edited: boolean;
  id: number | null;
  isAdmin: boolean;
  userGroupIds?: number[];
  selectAllGroups?: boolean;
  selectAllFromTeam?: boolean;
  announcementStatus?: 'POSTED';
}

export interface PostAnswer {
  /** It has been posted. */
  pushEnabled?: boolean;
  errorMessage?: string;
  success?: boolean;
}

/** With `pageInfo` "missionHub" the announcement is for the feed of a mission, and needs no audience. */
export interface Origin {
  pageInfo?: string;
  missionId?: number;
  missionEndDate?: string;
}

export const missionOf = ({ pageInfo, missionId }: Origin) => (pageInfo === 'missionHub' ? missionId : undefined);

export const newAnnouncement: AnnouncementData = {
  employeeIds: [],
  title: null,
  triggerDtm: null,
  videoURL: [],
  attachmentList: [],
  textContent: null,
  isPinned: null,
  scheduleFrequency: null,
  startDate: null,
  endDate: null,
  recurrence: null,
  selectAll: false,
  sendPush: true,
  cronExpression: null,
  excludeEmpIds: [],
  edited: false,
  id: null,
  isAdmin: false,
};

export const withFiles = (data: AnnouncementData, files: AnnouncementFile[] = []): AnnouncementData => ({
  ...data,
  attachmentList: [...data.attachmentList, ...files],
});

import type { Attachment } from '@core/records/attachment';
import type { Person } from '@core/records/people';

/** One answer. A date is "YYYY-MM-DD", ticked options are their names joined by ",". */
export interface CheckInAnswer {
  /** Without it the title tells the question. */
  formId?: number | string;
  title?: string;
  empValue?: string | null;
  /** After the supervisor's review. This is the one that is shown. */
  supValue?: string | null;
}

export interface CheckInFieldOption {
  name: string;
  followUpQuestionEnable?: boolean;
  childField?: CheckInFormField[] | null;
}

export interface CheckInFormField {
  id?: number | string;
  title: string;
  fieldType: 'text' | 'date' | 'checkbox' | 'radio' | 'list';
  isMandatory?: boolean;
  menu?: CheckInFieldOption[] | null;
  /** Only in `customFormDataWithDetails`. */
  checkInDetailsData?: CheckInAnswer | null;
}

export interface CheckInTemplate {
  fields?: CheckInFormField[] | null;
}

export interface StoredAttachment {
  attachment: Attachment;
}

export interface UsefulnessAnswer {
  /** 1 to 3. */
  feedbackStarRating?: number | null;
  /** The reasons for one star, as JSON text. */
  feedbackResponse?: string | null;
}

/** What a program asks for, and what has been written so far. */
interface CheckInContent {
  checkinsId: number;
  frequency?: string;
  ratingRequired?: number | boolean;
  supervisorCommentMandatory?: boolean;
  locateMe?: boolean;
  allowAttachments?: boolean;
  isFeedbackQstForSubEnabled?: boolean;
  customFormData?: CheckInTemplate | null;
  checkInDetailsData?: CheckInAnswer[] | null;
  checkInAttachments?: StoredAttachment[] | null;
  /** "name|latitude|longitude", or "NIL". */
  location?: string | null;
  starRating?: number | null;
  userComment?: string | null;
}

/** A check-in as its form gets it. */
export interface CheckInOptions extends CheckInContent, UsefulnessAnswer {
  programId?: number;
  programName?: string;
  startDate?: string | null;
  endDate?: string | null;
  /** The fewest characters of a text answer. */
  charLimit?: number | null;
  supervisorComment?: string | null;
}

export interface CheckInTeamMember {
  id: number;
  employeeId?: number;
  displayName?: string;
  imageUrl?: string | null;
  designation?: { name?: string } | null;
  /** A day, or a moment in milliseconds. */
  responseDate?: string | number | null;
}

export interface ActiveOpenCheckIn {
  checkinDetails?: CheckInOptions | null;
  myTeam?: CheckInTeamMember[] | null;
}

export interface CheckInSubmission extends UsefulnessAnswer {
  checkInDetailsDataList: CheckInAnswer[];
  /** New files, those to delete, and those that stay. */
  checkInAttachments: (Attachment | { docId: number; deleted: true } | StoredAttachment)[];
  location: string | null;
  userComment?: string | null;
}

/** What is sent for a stored check-in. */
export interface WrittenCheckIn {
  checkinsId: number;
  ratings: number;
  submission: CheckInSubmission;
}

/** A check-in that waits for its review, under the name of whoever wrote it. */
export interface CheckInReviewOwner extends CheckInContent {
  employeeId?: number;
  displayName?: string;
  imageUrl?: string | null;
  responseDate?: string | number | null;
  threadId?: number;
  customFormDataWithDetails?: CheckInTemplate | null;
}

export interface CheckInReviewInfo {
  startDate?: string | null;
  /** An open check-in has none, or the text "null". */
  endDate?: string | null;
  selfRating?: number | null;
  checkinsCommentsList?: unknown[];
}

/** For the hub's card. */
export interface CheckInReviewSummary {
  teamSelfRating?: number | null;
}

export interface CheckInReviewSubmission {
  checkInId: number;
  threadId?: number;
  reject: boolean;
  commentsStr: string;
  starRating: number | null;
  /** Only from an employee about whom the supervisor wrote. */
  submitCheckInResponse?: CheckInSubmission;
}

export interface CheckInHistoryRow {
  checkinsId?: number;
  ownerData?: Person;
  reviewerData?: Person;
  state: 'PENDING' | 'SENT_BACK' | 'PUBLISHED';
  /** Whom it waits for, or who decided. */
  actor: 'OWNER' | 'REVIEWER';
  responseDate?: string | number | null;
}

export interface CheckInHistoryPage {
  content?: CheckInHistoryRow[] | null;
  first?: boolean;
  last?: boolean;
}

export interface PublishedCheckIn extends UsefulnessAnswer {
  ownerData?: Person;
  programName?: string;
  responseDate?: string | number | null;
  customFormDataWithDetails?: CheckInTemplate | null;
  isFeedbackQstForSubEnabled?: boolean;
  canViewFeedbackRatingAndResponse?: boolean;
  selfRating?: number | null;
  checkInAttachments?: StoredAttachment[] | null;
  comments?: string | null;
  supervisorInfo?: Person | null;
}

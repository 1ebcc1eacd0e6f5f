import type {
  Circle,
  CohortChange,
  CommentCategory,
  CommentGroup,
  Competency360,
  CountSummary,
  FeedbackQuestionnaire,
  FeedbackSettings,
  FeedbackSubordinate,
  Invitee,
  InviteeResponse,
  Outsider,
  QuestionnaireResponse,
} from '../records/feedback';
import type { Something } from '../server/path';

/** Whose reviewers, in which program. */
export interface Subject {
  programId: number;
  subordinateId: number;
}
export interface SubjectSheet extends Subject {
  scorecardId: number;
}
interface Search extends Subject {
  searchKey: string;
}
interface OutsideSearch extends Search {
  /** From 1. */
  pageNum: number;
  pageSize: number;
  isPush: boolean;
  groupThreadId?: number;
}
interface Done {
  success: boolean;
  errorMessage?: string;
}
interface OutsiderAdded {
  /** Only false and 0 say no. */
  success?: boolean | number | null;
  errorMessage?: string;
  /** Comes with an invitation, not with a suggestion. */
  data?: { idsList?: number[] } | null;
}

/** What is read of 360 degree feedback: what each operation is sent, and what it answers. */
export interface CompetencyOperations {
  // Whom to ask
  getCompetency: [{ programId: number }, FeedbackSettings];
  fetchScorecardResults: [{ scorecardId: number }, { inviteeSuggested: boolean; closedSuggestion: boolean }];
  externalInvitees: [OutsideSearch, Invitee[]];
  searchOutsideInvitees: [OutsideSearch, Circle];
  searchMyTeamInvitees: [Search, Circle];
  recentInvitees: [Subject, Invitee[]];
  inviteCountInfo: [Subject & { childThreadType?: string }, CountSummary];
  searchCohort: [Search, Invitee[]];
  getSubordinateInfo: [{ threadGroupId: number; isPush: boolean }, FeedbackSubordinate[]];

  // Being asked
  getInviteeDetails: [{ threadId?: number; isPush: boolean }, Invitee[]];
  getFeedbackQuestionnaire: [{ threadType?: string; programId?: number; employeeIds: number[] }, FeedbackQuestionnaire];
  getComments: [Pick<InviteeResponse, 'commentsTitleId'>, CommentCategory[]];

  // What came out of it
  getSubmittedInviteeDetails: [{ threadId: number }, Invitee[]];
  getFeedbackQuestionnaireInfo: [{ programId?: number; employeeId: number; threadId: number }, FeedbackQuestionnaire];
  getCompetencySnapshotView: [{ text: string; isPush: boolean; threadId: number }, Competency360];
  getFeedbackCommentsInfo: [{ scorecardId: number }, CommentGroup[]];
}

/** Operations that change something, and say in their own way whether they did. */
export interface CompetencyWrites {
  /** The new invitation's id; nothing when that person cannot be invited. */
  addInvitee: [SubjectSheet & { invitee: Invitee }, number | undefined];
  addExternalInvitee: [SubjectSheet & { body: Outsider }, OutsiderAdded];
  suggestExternalInvitee: [SubjectSheet & { body: Outsider }, OutsiderAdded];
  /** 1: they are sent. */
  sendInvitation: [SubjectSheet, { response: number | string | boolean }];
  sendConsideredInvitee: [SubjectSheet, { response: boolean; errorMessage?: string }];
  acceptInvitation: [{ invitationId?: number | null }, Done];
  markCompetencyInfoCardAsRead: [{ threadId: number }, unknown];
}

/** Has a path of its own, which says that it removes something. */
export interface CompetencyRemovals {
  removeInvitee: [Invitee, Something];
}

/** Operations that change something, and that the server confirms: nothing, 0 and `false` say that it was not done. */
export interface CompetencyChanges {
  saveInviteeCohort: [CohortChange[], Something];
  /** `id` holds the reason. */
  declineInvitation: [{ invitationId?: number | null; id: string }, Something];
  saveFeedbackResponse: [QuestionnaireResponse[], Something];
  saveFeedback: [QuestionnaireResponse[], Something];
  submitFeedback: [QuestionnaireResponse, Something];
}

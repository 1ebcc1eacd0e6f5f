import type {
  CountSummary,
  FeedbackInvitee,
  FeedbackQuestion,
  FeedbackResult,
  QuestionnaireEntry,
  QuestionnaireResponse,
} from '../records/feedback';

interface Invitation {
  programId: number;
  scorecardId: number;
  subordinateId: number;
}
interface Search {
  programId: number;
  subordinateId: number;
  /** From 1. */
  pageNum: number;
  pageSize: number;
  searchKey: string;
  isPush: boolean;
  groupThreadId: number;
}
interface Outsider {
  externalName: string;
  externalEmail: string;
  externalType: string;
}
interface Cohorts {
  seniors: FeedbackInvitee[];
  juniors: FeedbackInvitee[];
  peers: FeedbackInvitee[];
}
interface CohortChange {
  inviteeId: number;
  inviteeType: string;
  oldInviteeType: string;
  programId: number;
  scorecardId: number;
  subjectId: number;
}
interface Questionnaire {
  inviteeList: QuestionnaireEntry[];
  questionCategoryUiData: FeedbackQuestion[];
}
interface Done {
  success: boolean;
  errorMessage?: string;
}

/** Operations of 360 degree feedback: what each is sent, and what it answers. */
export interface CompetencyOperations {
  // Whom to ask
  getCompetency: [{ programId: number }, ProgramSettings];
  fetchScorecardResults: [{ scorecardId: number }, { inviteeSuggested: boolean; closedSuggestion: boolean }];
  externalInvitees: [Search, FeedbackInvitee[]];
  searchOutsideInvitees: [Search, Cohorts];
  searchMyTeamInvitees: [Pick<Search, 'programId' | 'subordinateId' | 'searchKey'>, Cohorts];
  recentInvitees: [Pick<Search, 'programId' | 'subordinateId'>, FeedbackInvitee[]];
  /** The new invitation's id; nothing when that person cannot be invited. */
  addInvitee: [Invitation & { invitee: FeedbackInvitee }, number | undefined];
  removeInvitee: [FeedbackInvitee, boolean];
  addExternalInvitee: [Invitation & { body: Outsider }, Done & { data?: { idsList: number[] } }];
  suggestExternalInvitee: [Invitation & { body: Outsider }, Done];
  sendInvitation: [Invitation, { response: number }];
  sendConsideredInvitee: [Invitation, { response: boolean; errorMessage?: string }];
  inviteCountInfo: [{ subordinateId: number; programId: number; childThreadType: string }, CountSummary];
  searchCohort: [Pick<Search, 'programId' | 'subordinateId' | 'searchKey'>, FeedbackInvitee[]];
  saveInviteeCohort: [CohortChange[], unknown];
  getSubordinateInfo: [{ threadGroupId: number; isPush: boolean }, (FeedbackInvitee & { scorecardId: number })[]];

  // Being asked
  getInviteeDetails: [{ threadId: number; isPush: boolean }, FeedbackInvitee[]];
  acceptInvitation: [{ invitationId: number }, Done];
  /** `id` holds the reason. */
  declineInvitation: [{ invitationId: number; id: string }, Done];
  getFeedbackQuestionnaire: [{ threadType: string; programId: number; employeeIds: number[] }, Questionnaire];
  getFeedbackQuestionnaireInfo: [{ programId: number; employeeId: number; threadId: number }, Questionnaire];
  getComments: [{ commentsTitleId: number }, { id: number; title: string; default: boolean; responseCommentId: number }[]];
  saveFeedbackResponse: [QuestionnaireResponse[], unknown];
  saveFeedback: [QuestionnaireResponse[], unknown];
  submitFeedback: [QuestionnaireResponse, unknown];

  // What came out of it
  getSubmittedInviteeDetails: [{ threadId: number }, FeedbackInvitee[]];
  markCompetencyInfoCardAsRead: [{ threadId: number }, unknown];
  getCompetencySnapshotView: [{ text: string; isPush: boolean; threadId: number }, FeedbackResult];
  getFeedbackCommentsInfo: [{ scorecardId: number }, { title: string; answerComments: { comment?: string }[] }[]];
}

interface ProgramSettings {
  revertInvite: boolean;
  enableModifyNetwork: boolean;
  employeeLevel: string;
  limitNetworkFeedbackSuggestion: boolean;
}

import type { Person } from './people';

export type InvitationStatus =
  | 'INVITATION_PENDING'
  | 'INVITATION_CONSIDERING'
  | 'INVITATION_SENT'
  | 'INVITATION_ACCEPTED'
  | 'INVITATION_REJECTED'
  | 'INVITATION_CANCELLED'
  | 'RESPONSE_CREATED'
  | 'RESPONSE_SUBMITTED';

/** Senior, junior, peer, other stakeholder. */
export type Cohort = 'SI' | 'JI' | 'PI' | 'OS';

/** The person on the other side of an invitation, or somebody who may get one. */
export interface Invitee extends Person {
  employeeId: number;
  programId?: number;
  status?: InvitationStatus | null;
  invitationId?: number | null;
  feedbackPercentage?: number;
  /** The cohort of a reviewer; among the recent ones, what somebody from outside is to the company. */
  inviteeType?: string;
  email?: string;
}

/** Somebody from outside the company. */
export interface Outsider {
  externalName: string;
  externalEmail: string;
  externalType: string;
}

export type Circle = Record<'seniors' | 'juniors' | 'peers', Invitee[]>;

type Counts = Record<`${'senior' | 'junior' | 'peer' | 'total'}${'Count' | 'MinCount' | 'MaxCount'}`, number>;

/** Everybody who is asked about one person. A maximum of 0 is none. */
export interface CountSummary extends Circle, Counts {
  otherStakeholders: Invitee[];
  external: Invitee[];
  externalCount: number;
  externalMaxCount: number;
  canSendInvite: boolean;
}

export interface CohortChange {
  inviteeId: number;
  inviteeType: Cohort;
  oldInviteeType?: string;
  programId: number;
  scorecardId: number;
  subjectId: number;
}

export interface FeedbackSettings {
  /** True: invitations that were sent can not be taken back. */
  revertInvite: boolean;
  enableModifyNetwork: boolean;
  /** "MYTEAM": people outside the work circle are one list. */
  employeeLevel: string;
  /** Suggestions are sent once. */
  limitNetworkFeedbackSuggestion: boolean;
}

export interface FeedbackSubordinate extends Person {
  employeeId: number;
  programId: number;
  scorecardId: number;
  status?: string;
}

type QuestionType = 'RANGE_SCORING' | 'OPEN_ENDED_QUESTION' | 'MULTIPLE_CHOICE_QUESTIONS' | 'STAR_RATING';

export interface QuestionOption {
  id: number;
  option: string;
  /** Its score; of a band, the lowest. */
  marks: number;
  /** Where the next band begins. */
  toPoint?: number;
  scaleColor?: string;
  isNA?: boolean;
}

export interface FeedbackQuestion {
  id: number;
  name?: string;
  heading: string;
  type: QuestionType | null;
  /** Without it no reason is asked for. */
  reasonLabel?: string | null;
  /** The first question has those of the whole questionnaire. */
  instructions?: string;
  /** In rising order, "not applicable" last. */
  questionOptionCat?: { questionOption?: QuestionOption[] };
}

export interface FeedbackAnswer {
  id: number;
  questionId: number;
  type?: QuestionType | null;
  questionOptionId: number | null;
  reasonDescription?: string | null;
  /** A reason has to be given. */
  reasonLabel?: boolean | number;
  /** Text where it was typed. */
  marks?: number | string | null;
  isNA?: boolean | number;
}

export interface FeedbackComment {
  comment: string;
  queResponseCommentCategoryId: number | '';
}

export interface CommentCategory {
  id: number;
  title: string;
  /** Has to be filled in. */
  default: boolean;
  responseCommentId: number;
}

/** Answers about one colleague, as they are filled in. */
export interface InviteeResponse {
  employeeId: number;
  displayName?: string;
  questionnaireResponseId: number;
  commentsTitleId?: number;
  responseCommentList: FeedbackComment[];
  responseAnswerList: FeedbackAnswer[];
}

/** The answers to a questionnaire, as they are sent. */
export interface QuestionnaireResponse {
  questionnaireResponseId?: number;
  responseCommentList: FeedbackComment[];
  responseAnswerList?: Pick<FeedbackAnswer, 'id' | 'questionId' | 'questionOptionId' | 'reasonDescription' | 'marks'>[];
}

export interface FeedbackQuestionnaire {
  inviteeList: InviteeResponse[];
  questionCategoryUiData: FeedbackQuestion[];
}

export interface ResultCategory {
  categoryName: string;
  score?: number | null;
  scoreColor?: string;
  selfScore?: number | null;
  selfScoreColor?: string;
  maxScore: number;
  /** One value for each title. */
  chartData?: (number | null)[];
  titles?: string[];
}

/** What one program has found out about somebody. */
export interface Competency360 {
  id?: number;
  scorecardId: number;
  scorecardName: string;
  startDate: string;
  endDate: string;
  programID?: number;
  programId?: number;
  /** Names what the program shows: "SCORE", "CHART", "COMMENT". */
  showConfigForScoreCommentChart?: string;
  competencyChartDataList?: ResultCategory[] | null;
}

export interface CommentGroup {
  title: string;
  answerComments?: { comment?: string | null }[];
}

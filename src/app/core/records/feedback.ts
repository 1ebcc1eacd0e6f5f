import type { Person } from './people';

export type QuestionType = 'RANGE_SCORING' | 'OPEN_ENDED_QUESTION' | 'MULTIPLE_CHOICE_QUESTIONS' | 'STAR_RATING';

export interface FeedbackAnswer {
  id: number;
  questionId: number;
  type?: QuestionType | null;
  questionOptionId: number | null;
  reasonDescription?: string;
  marks?: number;
}

export interface FeedbackComment {
  comment: string;
  queResponseCommentCategoryId: number;
}

/** Answers about one colleague, as they are filled in. */
export interface QuestionnaireEntry {
  employeeId: number;
  displayName?: string;
  questionnaireResponseId: number;
  commentsTitleId?: number;
  responseCommentList: FeedbackComment[];
  responseAnswerList: FeedbackAnswer[];
}

/** The same as they are sent. */
export interface QuestionnaireResponse {
  questionnaireResponseId?: number;
  responseCommentList: FeedbackComment[];
  responseAnswerList?: Omit<FeedbackAnswer, 'type'>[];
}

export interface FeedbackQuestion {
  id: number;
  name?: string;
  heading: string;
  type: QuestionType | null;
  reasonLabel?: string | null;
  instructions?: string;
  questionOptionCat: {
    questionOption: {
      id: number;
      option: string;
      marks?: number;
      toPoint?: number;
      scaleColor?: string;
      isNA?: boolean;
    }[];
  };
}

/** Somebody who is asked for feedback, or may be. */
export interface FeedbackInvitee extends Person {
  programId?: number;
  status?: string;
  invitationId?: number | null;
  feedbackPercentage?: number;
  /** How the two stand to each other: senior, junior, peer or from outside. */
  inviteeType?: string;
}

type Counts = Record<`${'senior' | 'junior' | 'peer' | 'total'}${'Count' | 'MinCount' | 'MaxCount'}`, number>;

export interface CountSummary extends Counts {
  seniors: FeedbackInvitee[];
  juniors: FeedbackInvitee[];
  peers: FeedbackInvitee[];
  otherStakeholders: FeedbackInvitee[];
  external: FeedbackInvitee[];
  externalCount: number;
  externalMaxCount: number;
  canSendInvite: boolean;
}

/** What came out of a round of feedback. */
export interface FeedbackResult {
  scorecardId: number;
  scorecardName: string;
  startDate: string;
  endDate: string;
  programID: number;
  /** Names what the program shows: "SCORE", "CHART", "COMMENT". */
  showConfigForScoreCommentChart: string;
  competencyChartDataList: {
    categoryName: string;
    score: number;
    scoreColor: string;
    selfScore?: number;
    selfScoreColor?: string;
    maxScore: number;
    /** One value for each title. */
    chartData: number[];
    titles: string[];
  }[];
}

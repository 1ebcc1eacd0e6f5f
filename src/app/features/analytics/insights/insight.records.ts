import type { Json, pageSection } from '../data/section.records';

export interface InsightReference {
  snapshotId?: number;
  isInsightPollEnabled?: boolean;
  isImportant?: boolean;
  postType?: string;
  createdOn?: number;
  createdBy?: string;
}

export interface PollOption {
  refId: number;
  name?: string;
}

export interface PollQuestion {
  refId: number;
  name?: string;
  options?: PollOption[];
}

/** As they may be sent: in these words, or in those of surveys. */
interface SentOption {
  refId?: number;
  id?: number;
  name?: string;
  option?: string;
}

export interface SentQuestion {
  refId?: number;
  id?: number;
  name?: string;
  heading?: string;
  options?: SentOption[] | null;
  questionOptionCat?: { questionOption?: SentOption[] | null } | null;
}

/** The question, and the ids that an answer refers to. */
export interface Poll<Question = PollQuestion> {
  name?: string;
  refInvitationId?: number;
  refQuestionnaireResponseId?: number;
  responseAnswerList?: { refQuestionResponseId?: number; refQuestionOptionId?: number }[];
  questionCategory?: { name?: string; questionMetaData?: Question[] };
}

/** As the server sends it: some wrap the question once more. */
export interface PollMetadata extends Poll<SentQuestion> {
  programName?: string;
  questionnaireData?: Poll<SentQuestion>;
}

export interface PollResponse {
  responseAnswerList: {
    refId?: number;
    refQuestionId?: number;
    refQuestionOptionId: number;
    type: 'MULTIPLE_CHOICE_QUESTIONS';
    questionOptionValue: never[];
  }[];
  responseCommentList: { comment: string }[];
  refInvitationId?: number;
  refQuestionnaireResponseId?: number;
}

/** A widget or a page of them, as it was when it was sent. */
export interface InsightSnapshot {
  scorecardSnapshot?: string;
  isPollResponded?: boolean;
  pollMetadata?: PollMetadata;
}

export type ActionType = 'announcement' | 'coachin' | 'kudos' | 'task';

export interface InsightSection extends pageSection {
  imageUrl?: string;
  scenarioSectionRelations?: { scenarioId?: number | null; metadata?: Json<{ bgColor?: string; imageUrl?: string }> }[];
}

export interface InsightPage {
  id?: number;
  name?: string;
  metadata?: Json<{ profileType?: string; imageUrl?: string; actions?: { actionType: ActionType; enabled?: boolean }[] }>;
  sections?: InsightSection[];
  activeScenario?: { id?: number };
}

/** What the card draws. */
export interface Insight {
  insightData: InsightSnapshot;
  /** As markup. */
  header: string;
  showsDate: boolean;
  profileType?: string;
  customImageUrl?: string;
  /** Each with its width in twelfths. */
  columns: { section: InsightSection; width: number }[];
  actions: ActionType[];
  poll?: Poll;
}

export type LoadedInsight = Insight | 'failed';

import type { Attachment } from '@core/records/attachment';
import type {
  CompetencyCategory,
  Kpi,
  Scorecard,
  ScorecardPerspective,
  ScorecardSubordinate,
  TargetType,
} from '@core/records/scorecard';

/** One employee in one program on a reviewer's to-do. */
export interface ReviewSubordinate extends ScorecardSubordinate {
  programId: number;
  empCode: string;
  businessName?: string;
}

/** How a team's actuals are made one figure. */
export const aggregates = ['sum', 'average', 'max', 'min'] as const;

export interface QualityRating {
  value: number;
  title: string;
}

/** A KPI in one period of a review. `score` is what counts; `originalScore` is what the employee has said. */
export interface ReviewKpi extends Kpi {
  childKpis?: ReviewKpi[];
  /** A child's own id. */
  kpi?: number;
  originalScore?: number | string | null;
  /** The employee's own actual in a qualitative program. */
  empDateActual?: string | null;
  textScoreEmp?: string | null;
  /** "SUMMATION": its periods add up. */
  targetType?: string;
  kpiPeriodDataHolders?: { periodId: number; originalScore?: number | string | null }[];
  /** Text key. */
  actualUpdateType?: string;
  supComments?: string;
  verifierComments?: string;
  employeeQualitativeStatus?: string;
  supervisorQualitativeStatus?: string;
  supRatingLevel?: number | string;
  qualityRating?: QualityRating[];
  aggregateTeamScore?: Partial<Record<(typeof aggregates)[number], number>>;
}

/** A scorecard under review, as the one who asks may see it. */
export interface PerformanceReviewInfo extends Scorecard {
  snapshotId: number;
  strategyId: number;
  reviewHistoryId: number;
  perspectiveList?: ScorecardPerspective<ReviewKpi>[];
  templateType?: string;
  /** The last review of the program. */
  isFinal?: boolean;
  reviewLabel?: string;
  score?: number | string;
  scoreColor?: string;
  overallScoreInfo?: { overallScore?: number | string; scoreColor?: string };
  hideReviewCompletedOverallScore?: boolean;

  /** There are results of 360 degree feedback to show. */
  competencyRequired?: boolean;
  /** No reviewer answers questions. */
  noneCanReview?: boolean;
  /** The one who asks does. */
  canReview?: boolean;
  /** The employee does. */
  selfReviewRequired?: boolean;
  selfReviewRequiredForCompetency?: boolean;
  isCommentsMandatory?: boolean;
  isCommentsMandatoryForCompetency?: boolean;
  hideCompetencyScore?: boolean;
  /** System KPIs need the supervisor's comment too. */
  requireSystemKpiValues?: boolean;
  systemKpiAttachmentMandatory?: boolean;
  canRejectReview?: boolean;
  kpiFeedbackEnabled?: boolean;
  enableFutureDate?: boolean;
  isYTDorMTD?: string;
  allowQualityRating?: string;
  qualityRating?: QualityRating[];
  qualitativeStatus?: { title: string }[];
  /** Who has sent it back; why stands in `comments`, as markup. */
  verifierName?: string;
}

export interface ReviewPeriod {
  perspectiveMobileList?: ScorecardPerspective<ReviewKpi>[];
  score?: number | string;
  scoreColor?: string;
}

/** One KPI in one period, as it is saved. */
export interface MobileKpiScoreHolder {
  periodId?: number;
  kpiId: number;
  scoreId?: number;
  docId?: number | null;
  isDna: boolean;
  score: number | string | null;
  dateScore: string | null;
  originalScore?: number | string | null;
  comments?: string;
  supComments?: string;
  verifierComments?: string;
  supRatingLevel: number;
  employeeQualitativeStatus?: string;
  supervisorQualitativeStatus?: string;
  textScore?: string;
  textScoreEmp?: string | null;
  empDateActual?: string | null;

  /** Only from the employee. */
  kpiYTDActualType?: TargetType;
  docName?: string | number;
  docType?: string;
  /** Base64. */
  scoreDocument?: string;
  deleteAttachment?: boolean;
}

export interface ScoreSave extends Pick<PerformanceReviewInfo, 'scorecardId' | 'snapshotId' | 'startDate' | 'endDate'> {
  mobileKpiScoreHolder: MobileKpiScoreHolder;
}

export interface ScoreAnswer {
  scorecardScore?: number;
  scorecardColor?: string;
  overallScore?: number;
  overallScoreColor?: string;
}

/** Without a document it takes away the one that is there. */
export interface SystemKpiAttachment {
  snapshotId: number;
  scorecardId: number;
  kpiId: number;
  docId: number | null;
  docName: string | number | null;
  docType: string | null;
  kpiDocument: string | null;
}

export interface ReviewQuestion {
  id: number;
  type: 'MULTIPLE_CHOICE_QUESTIONS' | 'DESCRIPTIVE' | (string & {});
  /** A text key, or the question itself. */
  heading: string;
  mandatory?: boolean;
  comments?: string | null;
  optionId?: number | null;
  questionOptionCat?: { questionOption?: { id: number; option: string }[] };
  normalisedScore?: Record<string, number | string>;
}

export interface QuestionCategory {
  /** Markup. */
  name?: string;
  questionMetaData?: ReviewQuestion[];
  subCategoryList?: Omit<QuestionCategory, 'subCategoryList'>[];
}

/** The questions to one person, with what they have answered. */
export interface ReviewQuestionSet {
  feedbackId: number;
  meetingDate?: string;
  reviewerId?: number;
  reviewerName?: string;
  reviewerImageUrl?: string | null;
  /** It has not been handed in yet. */
  isCommentEditable?: boolean;
  questionsList?: QuestionCategory[];
}

export interface ResponseAnswer {
  questionId: string;
  comments?: string | null;
  questionOptionId?: number | string | null;
}

export interface ReviewAnswers {
  responseAnswer: ResponseAnswer[];
  /** Who answers. */
  subjectId?: number;
  /** 00:00 UTC of the day. */
  meetingDate: number;
  scorecardId: number;
  overAllScoreStatus?: string;
  feedbackId?: number;
}

export interface ReviewDecision extends Pick<PerformanceReviewInfo, 'snapshotId' | 'scorecardId' | 'reviewHistoryId'> {
  /** What saving the answers has given. */
  scorecardReviewId: number | null;
  threadId?: number | string;
  comments?: string;
  /** Who gets it back. */
  rejectTo?: number;
}

export interface Outcome {
  success?: boolean;
  message?: string;
}

/** The employee's, the primary supervisor's and the secondary supervisor's. */
export type CompetencyCommentField = 'userComments' | 'primaryVisorComments' | 'superVisorComments';

export interface CompetencyItem extends Partial<Record<CompetencyCommentField, string>> {
  employeeCompetencyId: number;
  competencyName: string;
  applicable?: boolean;
  employeeRating?: number;
  scoreColor?: string;
  supervisorRating?: number;
  supervisorScoreColor?: string;
  hideCompetencyScore?: boolean;
  docId?: number | null;
  docName?: string | null;
}

export interface CompetencyRatings extends CompetencyCategory<CompetencyItem> {
  finalScore?: number;
  scoreColor?: string;
}

export interface RatingChange {
  /** `null` rates oneself. */
  employeeId: number | null;
  employeeCompetencyId: number;
  rating: number;
}

export type CompetencyComment = { scorecardId: number; employeeCompetencyId: number } & Pick<
  CompetencyItem,
  CompetencyCommentField
>;

export type CompetencyDocument = { employeeCompetencyId: number } & Pick<Attachment, 'docName' | 'docType' | 'document'>;

/** What a colleague has said of a KPI. */
export interface KpiFeedbackEntry {
  rating?: number;
  employee?: { displayName: string; imageUrl?: string | null };
  /** Markup. */
  comments?: string;
  docId?: number | 'null' | null;
  fileName?: string;
}

/** What the employee thinks of how they were reviewed. */
export interface AppraisalSatisfaction {
  satisfactionRating?: number;
  comment?: string;
  docId?: number | null;
  docName?: string | null;
}

export interface SatisfactionAnswer {
  satisfactionRating: number;
  comment: string;
  attachment: Attachment | null;
}

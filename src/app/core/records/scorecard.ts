/** "Data not available", as it is typed, as it is sent, and as the server tells an achievement of it. */
export const dna = { typed: '-', sent: -99999, achievement: 'DNA' } as const;

export type KpiType = 'MEASURE' | 'INITIATIVE' | 'QUALITATIVE';

/** How a KPI came to its scorecard. */
export type CascadeType = 'Owned' | 'Shared' | 'Supporting' | 'Individual' | 'INDIVIDUAL';

/** How the actuals of several periods become that of the year. */
export type TargetType = 'AVERAGE' | 'AVERAGE_ACHIEVEMENT' | 'NONE';

/** The states of a scorecard, each with the variant key of its label. */
export const stateFactory = {
  CREATED: 'created',
  PUBLISH_REVIEW: 'reviewPublished',
  SUBMITTED: 'pendingForApproval',
  PUBLISHED: 'published',
  SUBMIT_REVIEW: 'reviewPendingForApproval',
  PENDING_VERIFICATION: 'pendingVerification',
  REVIEW_COMPLETED: 'reviewCompleted',
  REJECTED_SC: 'rejected',
  SCORE_PUBLISHED: 'publishedCcore',
  UPDATEDUE: 'updateActualsPending',
  PENDING_REVIEW_VERIFICATION: 'pendingReviewVerification',
  PENDING_REVIEW_APPROVAL: 'pendingReviewApproval',
  SUBMIT_SCORECARD_REVIEW: 'submitScorecardReview',
  NEED_INFO_SUPERVISOR: 'needInfoSupervisor',
  HR_VERIFICATION: 'pendingCalibration',
  PENDING_APPROVAL_CONFIRMATION: 'pendingApprovalConfirmation',
  PENDING_ACKNOWLEDGE: 'pendingAck',
} as const;

export type ScorecardState = keyof typeof stateFactory;

/** A KPI or an initiative in a list. */
export interface Kpi {
  kpiId: number;
  /** May hold markup and entities. */
  kpiName: string;
  kpiType?: KpiType;
  /** Name of the unit. "Date", "Text" and "No Unit" have a meaning of their own. */
  uom?: string;
  weightage?: number | string;
  hideWeightage?: boolean;
  isZeroWeightageKpi?: boolean;
  /** Given and measured by the company: read only. */
  isSystemKpi?: boolean;
  target?: number | string;
  /** "-" while there is no update. */
  actual?: number | string;
  /** A number from 0, or "DNA". */
  currAchievement?: number | string | null;
  /** That of the year before. */
  previousAchievement?: number | string | null;
  percentage?: number;
  color?: string;
  cascadeType?: CascadeType;
  comments?: string;

  /** Goal sheets name a group and its children in one way, lists with actuals in another. */
  isGroupKpi?: boolean;
  childKpiList?: Kpi[];
  groupKpi?: boolean;
  childKpis?: Kpi[];

  /** What the approver has decided. */
  state?: 'APPROVED' | 'REJECTED' | null;
  /** Changed since it was sent back or approved. */
  isEdited?: boolean;
  /** The supervisor put it on this scorecard. */
  isPushed?: boolean;
  /** It supports a KPI of a supervisor. */
  linkedKpiId?: number | null;
  /** Only `false` takes the right away. */
  canEdit?: boolean;
  canDelete?: boolean;

  canOwn?: boolean;
  canShare?: boolean;
  kpiOwnCount?: number;
  kpiShareCount?: number;
  canPush?: boolean;

  periodId?: number;
  scoreId?: number;
  /** What was recorded before this period. An actual is sent as the step from there. */
  prevScore?: number;
  score?: number | string | null;
  docId?: number | null;
  docName?: string | null;
  isTextKpi?: boolean;
  textTarget?: string;
  /** The words that it may be updated with, each with the value that is stored for it, if there is one. */
  textTargetValues?: { textTarget: string; value?: number | string }[];
  canEnterActual?: boolean;
  showAverage?: boolean;
  kpiYTDActualType?: TargetType | '' | null;
}

export interface ScorecardTheme<K = Kpi> {
  name: string;
  kpiList?: K[];
}

export interface ScorecardPerspective<K = Kpi> {
  id: number;
  name: string;
  score?: number | string | null;
  scoreColor?: string;
  kpiList?: K[];
  themeList?: ScorecardTheme<K>[];
}

/** An entry of a period picker. */
export interface PeriodOption {
  key: string | number;
  value: string;
  checked?: boolean;
}

export interface HierarchyMember {
  id: number;
  displayName: string;
  imageUrl?: string | null;
}

/** `USER` is the owner of the scorecard. */
export type ReportingHierarchy = Partial<
  Record<'USER' | 'PRIMARY_SUPERVISOR' | 'SECONDARY_SUPERVISOR' | 'VERIFIER', HierarchyMember[]>
>;

/** A supervisor whose published scorecards offer KPIs to take over. */
export interface SupervisorScorecards {
  employeeId: number;
  displayName: string;
  imageUrl?: string | null;
  scorecardDetails: { id: number; name: string }[];
}

/** How many skills must and may be chosen. */
export interface SkillLimits {
  behaviourMinCount?: number;
  behaviourMaxCount?: number;
  technicalMinCount?: number;
  technicalMaxCount?: number;
}

/** The goals of one employee in one program. */
export interface Scorecard extends SkillLimits {
  scorecardId: number;
  programId?: number;
  programName?: string;
  /** "QUALITATIVE", or anything else for a program that measures. */
  programKpiType?: string;
  state?: ScorecardState;
  /** Where goal setting stands, such as "DRAFT" or "VERIFIER_REJECTED_TO_APPROVER". */
  scorecardState?: string | null;
  startDate?: string;
  endDate?: string;
  perspectiveList?: ScorecardPerspective[];

  /** Decimal places of targets, of weightages and of actuals. */
  tdp?: number;
  wdp?: number;
  decimalPref?: number;
  canEnterDNA?: boolean;
  initiativeAttachmentMandatory?: boolean;
  /** Of one KPI. */
  minWeightage?: number;
  maxWeightage?: number;
  minWeightageMandatory?: number;
  isPrimaryStrategyMandatory?: boolean;
  zeroWeightageKpiEnabled?: boolean;
  competencyEnabled?: boolean;

  /** The lowest and the highest number of KPIs, joined by "-". */
  minMaxKpi?: string;
  totalKpiCount?: number;
  totalWeightage?: number;
  maxTotalWeightage?: number;
  strategyContribution?: number;
  minStrategyContribution?: number;
  strategyContributionColor?: string;
  coreKpiWeightage?: number;
  minCoreKpiWeightage?: number;
  indKpiWeightage?: number;
  maxIndKpiWeightage?: number;
  initiativeWeightage?: number;
  maxInitiativeWeightage?: number;
  systemKPIWeightage?: number;
  minSystemKpiWeightage?: number;

  supPublishScorecardList?: SupervisorScorecards[];
  canApproveScorecard?: boolean;
  canSendBackScorecard?: boolean;
  /** Who sent it back, and why. */
  declinerSupervisorData?: { displayName: string };
  comments?: string;
  reportingHierarchy?: ReportingHierarchy;

  /** For entering actuals. */
  strategyId?: number;
  months?: PeriodOption[];

  /** The hub thread on which it is talked about. */
  threadId?: number;
  reviewHistoryId?: number;
  currAchievement?: number | null;
  overallScore?: number | string;
  overallScoreColor?: string;
  overAllScoreAsDesc?: string;
  scaleColor?: string;
  reviewDraftPublished?: boolean;
  enableReviewDraft?: boolean;
}

/** Such programs speak of goals and pillars, and have neither scales nor frequencies. */
export const isQualitative = (scorecard: { programKpiType?: string } | undefined) =>
  scorecard?.programKpiType === 'QUALITATIVE';

/** A goal sheet that waits for a decision. */
export interface ScorecardSubordinate {
  employeeId: number;
  displayName: string;
  imageUrl?: string | null;
  designation?: string;
  scorecardId: number;
  scorecardName?: string;
  threadId: number;
  submissionDate?: string | number;
  valueUpdated?: boolean;
}

export type SkillType = 'TECHNICAL' | 'BEHAVIOUR';

/** A skill that can be chosen for a scorecard. Reviews add what was said of it. */
export interface CompetencySkill {
  competencyName: string;
  applicable?: boolean;
  /** It may be chosen and dropped. */
  canDelete?: boolean;
  employeeCompetencyId: number;
  competencySkillId: number;
  description?: string;
  employeeRating?: number;
  supervisorRating?: number;
  userComments?: string;
  superVisorComments?: string;
  docId?: number | null;
  docName?: string | null;
}

export interface CompetencyCategory<Skill = CompetencySkill> {
  behaviour?: Skill[];
  technical?: Skill[];
}

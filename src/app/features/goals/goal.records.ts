import type { CascadeType, KpiType, ScorecardPerspective, TargetType } from '@core/records/scorecard';

/** The id of a perspective, group or strategy that has not been chosen. */
export const notChosen = -999;

/** What is done with a supervisor's KPI. */
export type CascadeAction = 'OWN' | 'SHARE' | 'SUPPORT';

export type KpiEditableInput =
  | 'NAME'
  | 'DESCRIPTION'
  | 'GROUP'
  | 'PRIMARY_STRATEGY'
  | 'UOM'
  | 'FREQUENCY'
  | 'TARGET'
  | 'TARGET_ADDS_UP'
  | 'TARGET_SPLIT'
  | 'TARGET_RULER'
  | 'WEIGHTAGE'
  | 'BASIS_OF_SCORING'
  | 'LINK_KPI_TO_SUPERVISOR'
  | 'KPI_LOCK';

export interface Named {
  id: number;
  name: string;
}

/** A place for a KPI: a perspective, or a theme of one. */
export interface StrategyOption extends Named {
  perspectiveId: number;
  themeId?: number | null;
  isDisabled?: boolean;
}

export interface Frequency extends Named {
  /** "ONCE" has no periods. */
  key: string;
}

export interface ScaleOption extends Named {
  isAbsolute?: boolean;
}

export interface ScaleLevel {
  scaleIndex: number;
  title: string;
  /** 100 is the target itself. */
  persOfTarget: number;
  /** A number as text, a day, or a word. */
  value?: string | number | null;
  /** The word of this level in a Text KPI. That of the third level is the target. */
  fromPoint?: string;
  textTarget?: string;
  /** Typed by the user instead of following from the target. */
  canEdit?: boolean;
  isEditable?: boolean;
  mandatory?: boolean;
  isApplicable?: boolean;
  hideLevel?: boolean;
  color?: string;
}

export interface MasterScale {
  scaleValues: ScaleLevel[];
  /** Its levels are values of their own, not shares of the target. */
  isAbsolute?: boolean;
}

export interface TargetPeriod {
  periodId: number;
  name?: string;
  target?: string | number | null;
}

/** One KPI as its forms edit it. */
export interface KpiSkeleton {
  kpiId?: number;
  scorecardId?: number;
  kpiName?: string;
  description?: string | null;
  weightage?: string | number;
  isZeroWeightageKpi?: boolean;
  privateKpi?: boolean;

  perspectiveList?: StrategyOption[];
  strategyId?: number | null;
  perspectiveId?: number | null;
  themeId?: number | null;
  perspectiveName?: string;
  secStrategyList?: number[] | null;
  groupKpiList?: Named[];
  groupId?: number | null;

  uomList?: Named[];
  uomUnit?: string;
  uom?: number;
  frequencyList?: Frequency[];
  frequencyKey?: string;
  frequency?: number;

  target?: string;
  textTarget?: string;
  isTextKpi?: boolean;
  originalTarget?: number | string;
  /** The targets of the periods add up to the target. Otherwise each of them is the whole. */
  targetAddsUp?: boolean;
  targetDataList?: TargetPeriod[];

  scales?: ScaleOption[];
  masterScaleId?: number | null;
  kpiScaleId?: number | null;
  scaleData?: ScaleLevel[];
  basisOfScoring?: string;

  editableInputs?: KpiEditableInput[];
  hiddenFields?: KpiEditableInput[];
  mandatoryFields?: 'KPI_DESCRIPTION'[];

  cascadeType?: CascadeType;
  linkKpiList?: Named[];
  linkedSupScorecardId?: number | null;
  linkedKpiId?: number | null;
  isReset?: boolean;
  resetType?: string;
  clonedFromKpiId?: number | null;
  clonedKpiCascadeType?: string | null;
  displayOrder?: number;
}

/** A KPI with all that is told about it. */
export interface KpiInfo extends KpiSkeleton {
  groupName?: string;
  kpiGroup?: string;
  parentGroup?: string;
  primaryStrategy?: string;
  secondaryStrategy?: string[];
  masterScaleName?: string;
  achievementType?: string;
  calculationMethod?: string;
}

/** A KPI as it is sent to be created, changed or taken over. */
export interface KpiBody extends Omit<KpiSkeleton, 'target'> {
  kpiType?: KpiType;
  target?: string | number | null;
  /** The supervisor's KPI that is taken over. */
  parentKpiId?: number;
}

export interface GroupKpiBody {
  kpiId?: number;
  scorecardId: number;
  kpiName: string;
  description?: string;
  weightage: string | number;
  perspectiveId: number | null;
  strategyId: number | null;
  themeId: number | null;
  secStrategyList: number[];
}

export interface PushKpiBody {
  supervisorKpiId: number;
  programId: number;
  scorecardIds: number[];
  type: CascadeAction;
  updatedKpiData: KpiBody;
}

export interface PushSubordinate {
  employeeId: number;
  employeeName: string;
  imageUrl?: string | null;
  designation?: string;
  scorecardId: number;
  canOwn?: boolean;
  canShare?: boolean;
}

export interface PushProgram {
  programId: number;
  programName?: string;
  masterScaleId?: number | null;
  subordinateDetails: PushSubordinate[];
}

/** The server asks back how the KPIs that hang on a changed one are to be reset. */
export interface ResetQuestion {
  status?: string;
  dataList?: string[];
  /** How many KPIs that concerns. */
  value?: number;
}

export type SubmitErrorKey =
  | 'SCORECARD_TOTAL_WEIGHTAGE'
  | 'STRATEGY_TOTAL_WEIGHTAGE'
  | 'SCORECARD_MIN_NUM_KPI'
  | 'SCORECARD_MAX_NUM_KPI'
  | 'SCORECARD_INITIATIVE_TOTAL_WEIGHTAGE'
  | 'SCORECARD_CONTAINS_REJECTED_KPI';

/** What the server finds before a scorecard is submitted. All texts may hold markup. */
export interface SubmitCheck {
  scorecardStatus?: string;
  errorMsg?: string[];
  waringMsg?: string[];
}

/** The KPIs of one period. */
export interface PeriodKpis {
  perspectiveMobileList?: ScorecardPerspective[];
  score?: number | string;
  scoreColor?: string;
}

/** The actual of one KPI in one period, as it is sent. */
export interface KpiActual {
  periodId?: number;
  kpiId: number;
  scoreId?: number;
  isDna: boolean;
  docId?: number | null;
  dateScore: string | null;
  /** A number, or the actual of a KPI that is told in words. */
  score: number | string | null;
  kpiYTDActualType?: TargetType;
  docName?: string | number;
  docType?: string;
  /** Base64. */
  scoreDocument?: string;
}

export interface ScorecardMetric {
  name: string;
  noOfKpis: number;
  score: number;
}

export interface ScorecardHistoryEntry {
  reviewer?: { displayName: string; imageUrl?: string | null };
  /** A translation key. */
  status?: string;
  reviewDate?: number | string;
  comments?: string;
}

import type { DateValue } from '../data/filter.records';
import type { Json, MeasureValue, pageSection, SectionConfig } from '../data/section.records';
import { readConfig } from '../data/section.rules';

export interface RuleMetadata {
  filter?: {
    range?: string;
    psd?: string;
    ped?: string;
    dimensionFilter?: unknown[];
    measureFilter?: unknown[];
    pre_time_filters?: unknown;
  };
}

export interface ContestRule {
  measureId: number | string;
  scope?: unknown;
  metadata?: Json<RuleMetadata>;
}

export interface ContestData {
  subContestId?: number;
  startDate?: DateValue;
  endDate?: DateValue;
  detailedContestCategoryList?: {
    contestCategoryRewardRuleList?: {
      detailedContestRewardId?: number;
      ruleMasterData?: { ruleGroupDetList?: { rules?: ContestRule[] }[] };
    }[];
  }[];
}

interface ContestConfig extends SectionConfig {
  contestType?: string;
  rewardType?: 'current' | 'next';
  contestData?: ContestData;
  /** Only the user's own team, not the teams below it. */
  directReport?: boolean;
  enableToolTip?: boolean;
  showTotalVirtualChart?: boolean;
  teamContestHeader?: { propertyName: string; label?: string; enable?: number }[];
}

export const contestConfig = (section: pageSection): ContestConfig => readConfig(section);

export const isTeamContest = (section: pageSection) => readConfig(section).type === 'teamContest';

export interface ContestMeasure {
  metadata: { MEASURE_ID: number | string; MEASURE_NAME?: string; MEASURE_FORMAT?: string; MEASURE_UOM?: string };
  value: MeasureValue & { textTarget?: string; gapText?: string };
}

export interface Reward {
  id?: number;
  name?: string;
  description?: string;
}

/** Where somebody stands in a contest. */
export interface ContestEntry {
  dv?: string;
  metrics?: { measures?: ContestMeasure[] };
  current?: Reward;
  next?: Reward;
}

export interface RewardRule {
  rewardId: number;
  rewardName: string;
  measureId: number | string;
  ruleValue: string;
}

export type TeamRow = Pick<ContestEntry, 'metrics'> & Record<string, unknown>;

export interface DateLevel {
  dimLevelType?: string;
  dimId: number;
  dimHierarchyLevelId: number;
}

/** The measure of a contest whose trend is wanted. */
export interface VirtualWidget {
  rowData: { fullName: string; metadata: ContestMeasure['metadata']; contestRewardData?: ContestEntry };
  contestData?: ContestData;
}

import type { Competency360 } from '@core/records/feedback';

export const successionPath = '/v1/mobileApp/successionPlanning/op/:operation';

export interface NominationPosition {
  id: number;
  positionTitle: string;
  designationName?: string;
  nominationStatus: 'Open' | 'Closed';
  /** Of the one who holds it. */
  empDisplayName?: string;
  employee?: { imageUrl?: string | null };
}

export interface Nominee {
  id: number;
  empDisplayName: string;
  imageUrl?: string | null;
  aspirationRole?: boolean;
  isUnderPip?: boolean;
  /** How well they fit the position, in per cent. */
  score?: number;
  /** In a list that runs over several positions. */
  pos?: NominationPosition;
}

export const degrees = ['Low', 'Medium', 'High'] as const;
export const periods = ['Year(s)', 'Month(s)', 'Week(s)', 'Day(s)'] as const;

export type Degree = (typeof degrees)[number];

/** What the supervisor says of a nominee. */
export interface Nomination {
  /** How soon they are ready, in units of the period. */
  readiness?: number;
  period?: string;
  comments?: string;
}

export interface NominationDetails extends Nomination {
  flightRisk?: Degree;
  mobility?: Degree;
}

export interface TalentYear {
  year: number | string;
  /** From 1 to 9. */
  gridPosition?: number;
  matrixName?: string;
  potentialRating?: Degree;
  performanceScore?: number | string;
}

/** Categories with their scores. What the chart of one is made from may be missing. */
export type CategoryView = Pick<Competency360, 'competencyChartDataList'>;

export interface NomineeDetails {
  details?: NominationDetails;
  isNominated?: boolean;
  /** This year first. */
  potentialPerformanceScoreInfo?: TalentYear[];
  competencyScorecardView?: CategoryView[];
}

/** Who could be nominated for a position, who is, and everybody whom the supervisor has nominated for any. */
export type ListKind = 'funnel' | 'nominated' | 'mine';

/** `empId` is the supervisor's. */
export interface NomineeList {
  empId: number;
  positionId?: number;
  listKind: ListKind;
}

export interface SuccessionOperations {
  getCriticalPositions: [{ empId: number }, NominationPosition[]];
  getTalentFunnelEmpList: [Omit<NomineeList, 'listKind'>, Nominee[]];
  getNominatedEmpList: [Omit<NomineeList, 'listKind'>, Nominee[]];
  getMyList: [{ empId: number }, Nominee[]];
  filterByNBG: [NomineeList & { positions: number[] }, { content?: Nominee[] }];
  searchEmpByName: [NomineeList & { searchText: string }, { content?: Nominee[] }];
  getNomineeDetails: [{ nomineeId: number; positionId?: number }, NomineeDetails];
}

export interface SuccessionChanges {
  saveNomination: [{ empId: number; positionId: number; nomineeId: number } & Nomination, unknown];
}

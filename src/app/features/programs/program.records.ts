/*
 * Describes the data of programs, their initiatives and their milestones, as types alone, so
 * nothing is checked at run time. Work holds the common fields; Plan adds owners, risks and a
 * budget, and Program and Initiative extend it, while Milestone extends Work directly. Progress is
 * nested by year and then month, a budget by breakdown, budget and period. The types for creating
 * or changing work are separate, since they carry ids for people and strings for amounts where the
 * records hold objects and numbers.
 */
import type { Attachment } from '@core/records/attachment';
import type { Person } from '@core/records/people';

export type ProgramStatus = 'DRAFT' | 'CREATED' | 'INPROGRESS' | 'PAUSED' | 'STOPPED' | 'DELETED' | 'COMPLETED';
export type RiskLevel = 'HIGH' | 'MEDIUM' | 'LOW';
export type BudgetType = 'CAPEX' | 'OPEX';

export interface PagedResult<T> {
  /**
   * The items may be left out altogether, so a reader has to allow for undefined as well as for an
   * empty list.
   */
  content?: T[];
  first: boolean;
  last: boolean;
}

export interface ProgramMember extends Person {
  id: number;
}

export interface EmployeeSelection {
  selectedEmployees: ProgramMember[];
}

export type GroupType = 'programOwners' | 'initiativeOwners' | 'initiativeMembers';

export interface Deliverable {
  keyDeliverable: string;
}

export interface Risk {
  description: string;
  mitigationPlan: string;
  probability: RiskLevel;
  impact: RiskLevel;
}

/** Percentages, counted from the beginning. */
export interface MonthProgress {
  month: number;
  planned: number;
  /**
   * Zero is a valid actual. Test for a missing one with null and undefined, not by truthiness, or
   * a month with 0 percent counts as not filled in.
   */
  actual?: number | null;
  variance?: number | null;
}

export interface YearProgress {
  year: number;
  monthlyProgresses?: MonthProgress[];
}

export interface BudgetPeriod {
  id: number;
  year: number;
  /** The quarter. */
  seqNum: number;
  budgetedAmount: number;
  spentAmount?: number | null;
  variance?: number | null;
}

export interface Budget {
  id: number;
  name: string;
  budgetType: BudgetType;
  budgetPeriods?: BudgetPeriod[];
}

export interface BudgetBreakdown {
  id: number;
  /** Of a program. */
  overallBudget?: number;
  budgets?: Budget[];
}

/** What programs, initiatives and milestones have in common. */
export interface Work {
  id: number;
  name: string;
  description: string;
  /** A milestone need not say it: its dates do. */
  status?: ProgramStatus;
  plannedStartDate: string;
  plannedEndDate: string;
  actualStartDate?: string | null;
  actualEndDate?: string | null;
}

/** A program or an initiative. */
export interface Plan extends Work {
  strategicObjective: string;
  keyDeliverables?: Deliverable[];
  risks?: Risk[];
  owners?: ProgramMember[];
  budgetBreakdown?: BudgetBreakdown;
  overallPlanned?: number;
  overallActual?: number;
}

export interface Program extends Plan {
  /**
   * The same YearProgress list goes by another name in each kind of work: programProgress here,
   * progress in an initiative, milestoneProgress in a milestone.
   */
  programProgress?: YearProgress[];
  currentPlanned?: number;
  currentActual?: number;
  isPartOfProgram?: boolean;
  canViewProgram?: boolean;
}

export interface Initiative extends Plan {
  weightage: number;
  members?: ProgramMember[];
  progress?: YearProgress[];
  onTrack?: number;
  delay?: number;
  offTrack?: number;
  canAddInitiativeOwner?: boolean;
  canRemoveInitiativeOwner?: boolean;
  canAddInitiativeMember?: boolean;
  canRemoveInitiativeMember?: boolean;
  canUpdateBudgetSpent?: boolean;
}

export interface Milestone extends Work {
  weightage: number;
  milestoneProgress?: YearProgress[];
  /** A month that has no actual may get one. */
  canEditActual?: boolean;
  /** Last month's actual may be corrected. */
  canUpdateActual?: boolean;
}

/** How the user came to the pages of a program: `readOnly` from the history. */
export interface Visit {
  isAdmin?: boolean;
  readOnly?: boolean;
}

export interface YearMonth {
  year: number;
  month: number;
}

/**
 * Here the id is required; MilestoneToCreate takes the plain Attachment instead.
 */
export interface MilestoneAttachment extends Attachment {
  id: number;
  canDownload?: boolean;
  canDelete?: boolean;
}

export interface MilestoneReply {
  id: number;
  replay: string;
  replayedBy?: Person;
  createdOn?: number;
}

export interface MilestoneComment {
  id: number;
  comments: string;
  commentedBy?: Person;
  createdOn?: number;
  replayData?: MilestoneReply[];
}

export interface TemplateField {
  fieldName: string;
  fieldType: string;
  isMandatory?: boolean;
  maxLength?: number;
  placeholderText?: string;
}

/** The fields of all steps of a creation, in their order. */
export type ProgramTemplate = TemplateField[];

/**
 * Omit has to drop budgetPeriods first, because an interface cannot redeclare an inherited
 * property with an incompatible type: the amount is a string here and a number in BudgetPeriod.
 * The periods have no id, but the budget itself still needs one.
 */
export interface BudgetToCreate extends Omit<Budget, 'budgetPeriods'> {
  budgetPeriods: { seqNum: number; year: number; budgetedAmount: string }[];
}

export interface WorkToCreate extends Pick<Work, 'name' | 'description' | 'plannedStartDate' | 'plannedEndDate'> {
  weightage?: number;
}

export interface PlanToCreate extends WorkToCreate {
  strategicObjective: string;
  /**
   * The literal type lets the compiler reject a new plan in any other status.
   */
  status: 'DRAFT';
  budgetBreakdown: { budgets: BudgetToCreate[] };
  keyDeliverables: Deliverable[];
  /**
   * Ids only, where a Plan holds whole ProgramMember records.
   */
  employeesToBeOwners: number[];
  employeesToBeMembers?: number[];
  risks: Risk[];
}

export interface MilestoneToCreate extends WorkToCreate {
  milestoneProgress: YearProgress[];
  attachments: Attachment[];
}

/** What can be changed later. Each kind of work has some of it. */
export interface WorkChanges {
  name: string;
  description: string;
  strategicObjective?: string;
  keyDeliverables?: Deliverable[];
  weightage?: number;
}

/**
 * Flat, one row per period, so each row has to name both its budget and its period. An unknown
 * spent amount or variance must be given as null; it cannot be left out as in BudgetPeriod.
 */
export interface SpentAmounts {
  budgetBreakdownId?: number;
  budgetPeriodBreakdowns: {
    budgetId: number;
    budgetPeriodId: number;
    budgetedAmount: number;
    spentAmount: number | null;
    variance: number | null;
  }[];
}

export interface MonthActual extends YearMonth {
  actual: string;
}

import type { Budget, Deliverable, Risk } from '../../src/app/features/programs/program.records';
import type { KeptFile } from '../shared/files';
import { sum } from '../shared/numbers';
import type { SamplePerson } from '../shared/people';
import { state } from '../shared/world';

/** Months are counted from the year 0, so that they can be compared and stepped through. */
export type Month = number;

export const monthAt = (year: number | string, month: number | string): Month => Number(year) * 12 + Number(month) - 1;
export const monthOf = (day: string) => monthAt(day.slice(0, 4), day.slice(5, 7));
export const yearAndMonth = (month: Month) => ({ year: Math.floor(month / 12), month: (month % 12) + 1 });

export interface KeptWork {
  id: number;
  name: string;
  description: string;
  plannedStartDate: string;
  plannedEndDate: string;
}

export interface KeptPlan extends KeptWork {
  strategicObjective: string;
  keyDeliverables: Deliverable[];
  risks: Risk[];
  owners: SamplePerson[];
  budgetBreakdownId: number;
  budgets: Required<Budget>[];
}

/** Work towards a goal of the company, with a budget. The cycles of goals and reviews are in `../programs.ts`. */
export interface KeptProgram extends KeptPlan {
  isDraft: boolean;
  /** People know of it, also while it is a draft again. */
  wasPublished: boolean;
  initiatives: KeptInitiative[];
}

export interface KeptInitiative extends KeptPlan {
  program: KeptProgram;
  weightage: number;
  members: SamplePerson[];
  milestones: KeptMilestone[];
}

export interface Remark {
  id: number;
  text: string;
  by: SamplePerson;
  createdOn: number;
}

export interface KeptMilestone extends KeptWork {
  initiative: KeptInitiative;
  weightage: number;
  startedOn?: string;
  endedOn?: string;
  planned: Map<Month, number>;
  actuals: Map<Month, number>;
  /** Those without a month are the milestone's own. */
  attachments: { file: KeptFile; by: SamplePerson; month?: Month }[];
  comments: (Remark & { month: Month; replies: Remark[] })[];
}

/** The newest first. */
export const keptPrograms = state((): KeptProgram[] => []);

export function monthsOf({ plannedStartDate, plannedEndDate }: KeptWork): Month[] {
  const first = monthOf(plannedStartDate);
  return Array.from({ length: monthOf(plannedEndDate) - first + 1 }, (_, index) => first + index);
}

export const weightOf = (parts: { weightage: number }[]) => sum(parts.map(part => part.weightage));

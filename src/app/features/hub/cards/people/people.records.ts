import type { Person } from '@core/records/people';

/** What was talked about in a coaching talk. All texts may hold markup. */
export interface CoachIn {
  title?: string;
  description?: string;
  objective?: string;
  challenges?: string;
  nextAction?: string;
  willAndWay?: string;
  location?: string;
  createdOn?: number;
  contentData?: unknown;
}

export interface CoachInSummary {
  data?: CoachIn;
  responseCount?: number;
  coachInEmployeesIdentity?: Person[];
}

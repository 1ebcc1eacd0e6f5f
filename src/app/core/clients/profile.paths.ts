import type { EmployeeDetails, EmployeeInfo } from '../records/employee';
import type { Competency360 } from '../records/feedback';
import type { HubThread } from '../records/hub';
import type { Scorecard } from '../records/scorecard';
import type { AnnualScore, OverallScore, TeamMember } from '../records/scores';
import { path } from '../server/path';

export const profilePaths = {
  employee: path<EmployeeInfo & EmployeeDetails>('/v1/mobileApp/employeeInfo'),
  scorecards: path<{ data?: Scorecard[] | null }>('/v1/mobileApp/scorecard/activePerformanceScorecards'),
  competencyScorecards: path<Competency360[]>('/v1/mobileApp/competency/activeCompetencyScorecards'),
  published: path<{ tasks: HubThread[]; hasNextPage: boolean }>('/v1/mobileApp/loadProfileInfo'),
  team: path<TeamMember[]>('/v1/mobileApp/myTeamWithoutScore'),
  scoredTeam: path<TeamMember[] | null>('/v1/mobileApp/myTeam'),
  annualScore: path<AnnualScore[] | Record<string, AnnualScore[] | null> | null>('/v1/hub/employeeAnnualScore'),
  overallScore: path<OverallScore>('/v1/mobileApp/scorecard/overallScore'),
} as const;

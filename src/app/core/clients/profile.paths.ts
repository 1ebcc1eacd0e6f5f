export const profilePaths = {
  employee: '/v1/mobileApp/employeeInfo',
  scorecards: '/v1/mobileApp/scorecard/activePerformanceScorecards',
  competencyScorecards: '/v1/mobileApp/competency/activeCompetencyScorecards',
  published: '/v1/mobileApp/loadProfileInfo',
  team: '/v1/mobileApp/myTeamWithoutScore',
  scoredTeam: '/v1/mobileApp/myTeam',
  annualScore: '/v1/hub/employeeAnnualScore',
  overallScore: '/v1/mobileApp/scorecard/overallScore',
} as const;

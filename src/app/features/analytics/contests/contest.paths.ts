export const contestPaths = {
  contest: '/v1/mobileApp/bi/contest/',
  rules: '/v1/mobileApp/bi/contest/rules/:contestId',
  team: '/v1/mobileApp/bi/contest/reportingUsers/:contestId',
  teamReport: '/v1/mobileApp/bi/contest/contestTeamReport/:contestId',
  dateDimension: '/v1/mobileApp/bi/dimension/date/:measureId',
  preview: '/v1/mobileApp/thumbnail/preview',
} as const;

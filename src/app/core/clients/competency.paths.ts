export const competencyPaths = {
  operation: '/v1/mobileApp/competency/op/:operation',
  teamReport: '/v1/hub/scorecard/downloadTeamReportByScorecardIdAndReviewHistoryId',
  feedbackReport: '/v1/hub/scorecard/downloadFileByScorecard',
  scorecardReport: '/v1/hub/scorecard/downloadScorecardPDFOrExcel',
} as const;

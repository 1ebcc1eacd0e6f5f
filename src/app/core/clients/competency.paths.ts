import { path } from '../server/path';

export const competencyPaths = {
  operation: '/v1/mobileApp/competency/op/:operation',
  teamReport: path<Blob>('/v1/hub/scorecard/downloadTeamReportByScorecardIdAndReviewHistoryId'),
  feedbackReport: path<Blob>('/v1/hub/scorecard/downloadFileByScorecard'),
  scorecardReport: path<Blob>('/v1/hub/scorecard/downloadScorecardPDFOrExcel'),
} as const;

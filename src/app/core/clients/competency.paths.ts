import { path } from '../server/path';
import type { CompetencyWrites } from './competency.operations';

type Invitation = CompetencyWrites['addExternalInvitee'];

export const competencyPaths = {
  operation: '/v1/mobileApp/competency/op/:operation',
  addExternalInvitee: path<Invitation[1], Invitation[0]>('/v1/mobileApp/competency/op/addExternalInvitee', 'verdict'),
  suggestExternalInvitee: path<Invitation[1], Invitation[0]>('/v1/mobileApp/competency/op/suggestExternalInvitee', 'verdict'),
  teamReport: path<Blob>('/v1/hub/scorecard/downloadTeamReportByScorecardIdAndReviewHistoryId'),
  feedbackReport: path<Blob>('/v1/hub/scorecard/downloadFileByScorecard'),
  scorecardReport: path<Blob>('/v1/hub/scorecard/downloadScorecardPDFOrExcel'),
} as const;

import { path } from '../server/path';
import type { CompetencyRemovals, CompetencyWrites } from './competency.operations';

type Invitation = CompetencyWrites['addExternalInvitee'];
type Removal = CompetencyRemovals['removeInvitee'];

export const competencyPaths = {
  operation: '/v1/mobileApp/competency/op/:operation',
  addExternalInvitee: path<Invitation[1], Invitation[0]>('/v1/mobileApp/competency/op/addExternalInvitee', 'verdict'),
  suggestExternalInvitee: path<Invitation[1], Invitation[0]>('/v1/mobileApp/competency/op/suggestExternalInvitee', 'verdict'),
  removeInvitee: path<Removal[1], Removal[0]>('/v1/mobileApp/competency/op/removeInvitee', 'answer', 'removal'),
  teamReport: path<Blob>('/v1/hub/scorecard/downloadTeamReportByScorecardIdAndReviewHistoryId'),
  feedbackReport: path<Blob>('/v1/hub/scorecard/downloadFileByScorecard'),
  scorecardReport: path<Blob>('/v1/hub/scorecard/downloadScorecardPDFOrExcel'),
} as const;

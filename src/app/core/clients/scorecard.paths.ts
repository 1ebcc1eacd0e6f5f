import type { FileContent } from '../records/attachment';
import type { CompetencyCategory, Scorecard } from '../records/scorecard';
import { path } from '../server/path';

const goals = '/v1/mobileApp/goalSetting';

export const scorecardPaths = {
  /** The scorecard that a piece of news tells of. */
  ofNews: path<Scorecard | null>(`${goals}/getPublishedScorecard/threadId/:threadId`),
  reopen: path(`${goals}/changeScrorecardState/scorecardId/:scorecardId`),
  document: path<FileContent>(`${goals}/downloadFile/docId/:docId`),
  skills: path<{ data?: CompetencyCategory } | null>(`${goals}/loadCompetencyInPushKpi/scorecardId/:scorecardId`),
} as const;

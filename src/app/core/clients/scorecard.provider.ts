import { inject, Injectable } from '@angular/core';
import { DataAccess } from '../server/data-access';
import { scorecardPaths as paths } from './scorecard.paths';

/** What goals, reviews and profiles all do with a scorecard. */
@Injectable({ providedIn: 'root' })
export class ScorecardProvider {
  private readonly dataAccess = inject(DataAccess);

  getPublishedScorecard(threadId: number) {
    return this.dataAccess.noOfflineGet(paths.ofNews, { threadId });
  }

  /** Takes a published scorecard back to editing. */
  changeScrorecardState(scorecardId: number) {
    return this.dataAccess.post(paths.reopen, {}, { scorecardId });
  }

  downloadFile(docId: number) {
    return this.dataAccess.noOfflineGet(paths.document, { docId });
  }

  loadCompetencyInPushKpi(scorecardId: number) {
    return this.dataAccess.noOfflineGet(paths.skills, { scorecardId });
  }
}

import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '../config/build-config';
import { DataAccess } from '../server/data-access';
import { unlessEmpty } from '../server/failure';
import type { CompetencyOperations } from './competency.operations';
import { competencyPaths as paths } from './competency.paths';

type ReportFormat = 'PDF' | 'EXCEL';

/** 360 degree feedback, and the reports of goal sheets and reviews. */
@Injectable({ providedIn: 'root' })
export class CompetencyProvider {
  private readonly dataAccess = inject(DataAccess);

  ask<K extends keyof CompetencyOperations>(operation: K, fields: CompetencyOperations[K][0]) {
    return this.dataAccess.post<CompetencyOperations[K][1]>(paths.operation, fields, { operation });
  }

  /** For what the server has to confirm: nothing at all says no as well. */
  async change<K extends keyof CompetencyOperations>(operation: K, fields: CompetencyOperations[K][0]) {
    return unlessEmpty(await this.ask(operation, fields));
  }

  /** Gives a no as well, for the few who read it themselves. */
  askForVerdict<K extends keyof CompetencyOperations>(operation: K, fields: CompetencyOperations[K][0]) {
    return this.dataAccess.postForVerdict<CompetencyOperations[K][1]>(paths.operation, fields, { operation });
  }

  downloadTeamReportAsExcel(reportFormat: ReportFormat, scorecardId: number, reviewId?: number) {
    return this.report(paths.teamReport, reportFormat, scorecardId, reviewId);
  }

  downloadFileByScorecard(reportFormat: ReportFormat, scorecardId: number) {
    return this.report(paths.feedbackReport, reportFormat, scorecardId);
  }

  downloadScorecardPDFOrExcel(reportFormat: ReportFormat, scorecardId: number, reviewId?: number) {
    return this.report(paths.scorecardReport, reportFormat, scorecardId, reviewId);
  }

  private report(path: string, reportFormat: ReportFormat, scorecardId: number, reviewId?: number) {
    return this.dataAccess.getBlob(path, { reportFormat, scorecardId, reviewId, client: BuildConfig.folderName });
  }
}

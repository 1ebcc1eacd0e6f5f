import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '../config/build-config';
import type { Invitee } from '../records/feedback';
import { DataAccess } from '../server/data-access';
import { unlessEmpty } from '../server/failure';
import { type Path, path } from '../server/path';
import type { CompetencyChanges, CompetencyOperations, CompetencyWrites } from './competency.operations';
import { competencyPaths as paths } from './competency.paths';

type ReportFormat = 'PDF' | 'EXCEL';

const operationPath = <Operation extends [fields: object, answer: unknown]>() =>
  path<Operation[1] | null, Operation[0]>(paths.operation);

/** 360 degree feedback, and the reports of goal sheets and reviews. */
@Injectable({ providedIn: 'root' })
export class CompetencyProvider {
  private readonly dataAccess = inject(DataAccess);

  ask<K extends keyof CompetencyOperations>(operation: K, fields: CompetencyOperations[K][0]) {
    return this.dataAccess.postToRead(operationPath<CompetencyOperations[K]>(), fields, { operation });
  }

  send<K extends keyof CompetencyWrites>(operation: K, fields: CompetencyWrites[K][0]) {
    return this.dataAccess.post(operationPath<CompetencyWrites[K]>(), fields, { operation });
  }

  /** For those that only an answer confirms. */
  async change<K extends keyof CompetencyChanges>(operation: K, fields: CompetencyChanges[K][0]) {
    return unlessEmpty(await this.dataAccess.post(operationPath<CompetencyChanges[K]>(), fields, { operation }));
  }

  removeInvitee(invitee: Invitee) {
    return this.dataAccess.post(paths.removeInvitee, invitee);
  }

  /** Gives a no as well. */
  sendForVerdict(
    operation: 'addExternalInvitee' | 'suggestExternalInvitee',
    fields: CompetencyWrites['addExternalInvitee'][0],
  ) {
    return this.dataAccess.post(paths[operation], fields);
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

  private report(path: Path<Blob>, reportFormat: ReportFormat, scorecardId: number, reviewId?: number) {
    return this.dataAccess.getBlob(path, { reportFormat, scorecardId, reviewId, client: BuildConfig.folderName });
  }
}

import { inject, Injectable } from '@angular/core';
import type { Attachment, FileContent } from '@core/records/attachment';
import type { Competency360 } from '@core/records/feedback';
import { DataAccess } from '@core/server/data-access';
import { accepted, unlessRefused } from '@core/server/failure';
import { performancePaths as paths } from './performance.paths';
import type {
  AppraisalSatisfaction,
  CompetencyComment,
  CompetencyRatings,
  KpiFeedbackEntry,
  Outcome,
  PerformanceReviewInfo,
  RatingChange,
  ReviewAnswers,
  ReviewDecision,
  ReviewPeriod,
  ReviewQuestionSet,
  ReviewSubordinate,
  ScoreAnswer,
  ScoreSave,
  SystemKpiAttachment,
} from './review.records';

type Id = number | string;
type Questions = Pick<PerformanceReviewInfo, 'reviewHistoryId' | 'scorecardId' | 'templateType'>;

const questionsOf = ({ reviewHistoryId, scorecardId, templateType }: Questions) => ({
  reviewHistoryId,
  scorecardId,
  templateType: templateType || 'null',
});

/** Reviews, from the employee's own to the published one. Nothing is read from a stored copy: all of it feeds forms. */
@Injectable({ providedIn: 'root' })
export class PerformanceProvider {
  private readonly dataAccess = inject(DataAccess);

  getSubordinateInfo(threadGroupId: Id, isPush = false) {
    return this.dataAccess.noOfflineGet<ReviewSubordinate[]>(paths.subordinates, { threadGroupId, isPush });
  }

  getPerformanceReviewInformation(threadId: Id) {
    return this.dataAccess.noOfflineGet<PerformanceReviewInfo>(paths.review, { threadId });
  }

  getSubmitScorecardInfo(threadGroupId: Id, isPush = false) {
    return this.dataAccess.noOfflineGet<PerformanceReviewInfo>(paths.ownReview, { threadGroupId, isPush });
  }

  getPerformanceReviewPublishedInfo(threadId: Id, isPush = false, groupThreadId?: Id) {
    return this.dataAccess.noOfflineGet<PerformanceReviewInfo>(paths.publishedReview, { threadId, isPush, groupThreadId });
  }

  performanceReviewGetApplicableKpiList(strategyId: number, snapshotId: number, periodKey: string) {
    return this.dataAccess.noOfflineGet<ReviewPeriod>(paths.periodKpis, { strategyId, snapshotId, periodKey });
  }

  performanceReviewSaveScore(score: ScoreSave) {
    return this.dataAccess.post<ScoreAnswer>(paths.saveScore, score).then(unlessRefused);
  }

  /** The questions to the user. */
  getPerformanceReviewCommentsInfo(review: Questions) {
    return this.dataAccess.noOfflineGet<ReviewQuestionSet>(paths.ownQuestions, questionsOf(review));
  }

  /** What everybody has answered so far. */
  getPerformanceVerifyCommentsInfo(review: Questions) {
    return this.dataAccess.noOfflineGet<ReviewQuestionSet[]>(paths.reviewersAnswers, questionsOf(review));
  }

  /** Gives the id under which the answers are stored, and nothing when they are not. */
  async submitPerformanceReviewComments(reviewHistoryId: number, feedbackId: number, answers: ReviewAnswers) {
    const id = await this.dataAccess.post<number | null>(paths.saveAnswers, answers, { reviewHistoryId, feedbackId });
    return id && accepted(id) ? id : undefined;
  }

  submitReviewComments(scorecardId: number, snapshotId: number, comments: string) {
    return this.dataAccess.post<Outcome | null>(paths.submitOwnReview, { comments }, { scorecardId, snapshotId });
  }

  /** Approves, verifies, publishes or acknowledges, or else sends back. Gives whether that was done. */
  async approveOrDeclinePerformanceReview(approve: boolean, decision: ReviewDecision) {
    const outcome = await this.dataAccess.post<Outcome | null>(paths.decide, decision, { approve });
    return !!outcome && accepted(outcome);
  }

  getCompetencyRatingDetails(scorecardId: number, employeeId?: number) {
    return this.dataAccess.noOfflineGet<{ data?: CompetencyRatings } | null>(paths.competencies, { scorecardId, employeeId });
  }

  updateRating(change: RatingChange) {
    return this.dataAccess.post(paths.rate, change).then(unlessRefused);
  }

  saveCompetencyComments(comment: CompetencyComment) {
    return this.dataAccess.post(paths.competencyComment, comment).then(unlessRefused);
  }

  saveCompetencyAttachment(employeeCompetencyId: number, { docName, docType, document }: Attachment) {
    return this.dataAccess
      .post(paths.attachToCompetency, { employeeCompetencyId, docName, docType, document })
      .then(unlessRefused);
  }

  deleteCompetencyAttachment(employeeCompetencyId: number, docId?: number) {
    return this.dataAccess.post(paths.detachFromCompetency, { employeeCompetencyId, docId }).then(unlessRefused);
  }

  getCompetencyScorecards(scorecardId: number, startDate?: string, endDate?: string) {
    return this.dataAccess.noOfflineGet<Competency360[]>(paths.results360, { scorecardId, startDate, endDate });
  }

  getKPIFeedback(kpiId: number) {
    return this.dataAccess.noOfflineGet<KpiFeedbackEntry[]>(paths.kpiFeedback, { kpiId });
  }

  getAppraisalSatisfactionFeedbackInfo(scorecardId: number) {
    return this.dataAccess.noOfflineGet<AppraisalSatisfaction>(paths.satisfaction, { scorecardId });
  }

  downloadFile(docId: Id) {
    return this.dataAccess.noOfflineGet<FileContent>(paths.document, { docId });
  }

  downloadFileBySnapshot(snapshotId: number, reviewHistoryId: number, reportFormat: 'PDF' | 'EXCEL') {
    return this.dataAccess.getBlob(paths.report, { snapshotId, reviewHistoryId, reportFormat });
  }

  /** The name comes back without its extension. */
  saveSystemKpiAttachment(attachment: SystemKpiAttachment) {
    return this.dataAccess
      .post<{ attachment?: { docName: string; docType: string; docId?: number } } | null>(paths.systemKpiDocument, attachment)
      .then(unlessRefused);
  }
}

import { inject, Injectable } from '@angular/core';
import { asRecord } from '@core/records/as-record';
import type { Attachment, FileContent } from '@core/records/attachment';
import type { Competency360 } from '@core/records/feedback';
import type { Person } from '@core/records/people';
import type { Values } from '@core/server/address';
import { DataAccess } from '@core/server/data-access';
import { accepted, unlessRefused, unlessWords } from '@core/server/failure';
import type {
  FeedbackRequest,
  KpiFeedbackBody,
  KpisForFeedback,
  SubmittedKpiFeedback,
} from './kpi-feedback/kpi-feedback.records';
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
  SatisfactionAnswer,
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
    return this.read<ReviewSubordinate[]>(paths.subordinates, { threadGroupId, isPush });
  }

  getPerformanceReviewInformation(threadId: Id) {
    return this.read<PerformanceReviewInfo>(paths.review, { threadId });
  }

  getSubmitScorecardInfo(threadGroupId: Id, isPush = false) {
    return this.read<PerformanceReviewInfo>(paths.ownReview, { threadGroupId, isPush });
  }

  performanceReviewGetApplicableKpiList(strategyId: number, snapshotId: number, periodKey: string) {
    return this.read<ReviewPeriod>(paths.periodKpis, { strategyId, snapshotId, periodKey });
  }

  performanceReviewSaveScore(score: ScoreSave) {
    return this.dataAccess.post<ScoreAnswer>(paths.saveScore, score).then(unlessWords);
  }

  /** The questions to the user. */
  getPerformanceReviewCommentsInfo(review: Questions) {
    return this.read<ReviewQuestionSet>(paths.ownQuestions, questionsOf(review));
  }

  /** What everybody has answered so far. */
  getPerformanceVerifyCommentsInfo(review: Questions) {
    return this.read<ReviewQuestionSet[]>(paths.reviewersAnswers, questionsOf(review));
  }

  /** Gives the id under which the answers are stored, and nothing when they are not. */
  async submitPerformanceReviewComments(reviewHistoryId: number, feedbackId: number, answers: ReviewAnswers) {
    const about = { reviewHistoryId, feedbackId };
    const id = await this.dataAccess.postForVerdict<number | null>(paths.saveAnswers, answers, about);
    return id && accepted(id) ? id : undefined;
  }

  submitReviewComments(scorecardId: number, snapshotId: number, comments: string) {
    return this.dataAccess.postForVerdict<Outcome | null>(paths.submitOwnReview, { comments }, { scorecardId, snapshotId });
  }

  /** Approves, verifies, publishes or acknowledges, or else sends back. The answer may be empty. */
  approveOrDeclinePerformanceReview(approve: boolean, decision: ReviewDecision) {
    return this.dataAccess.postForVerdict<Outcome | null>(paths.decide, decision, { approve });
  }

  submitHrReviewScorecard(threadGroupId: Id) {
    return this.dataAccess.post(paths.submitHrQueue, {}, { threadGroupId });
  }

  bulkSubmissionWithPrograms(threadGroupId: Id, programIds: number[]) {
    return this.dataAccess.post(paths.bulkSubmission, programIds, { threadGroupId });
  }

  getCompetencyRatingDetails(scorecardId: number, employeeId?: number) {
    return this.read<{ data?: CompetencyRatings } | null>(paths.competencies, { scorecardId, employeeId });
  }

  updateRating(change: RatingChange) {
    return this.dataAccess.post(paths.rate, change);
  }

  saveCompetencyComments(comment: CompetencyComment) {
    return this.dataAccess.post(paths.competencyComment, comment);
  }

  saveCompetencyAttachment(employeeCompetencyId: number, { docName, docType, document }: Attachment) {
    return this.dataAccess.post(paths.attachToCompetency, { employeeCompetencyId, docName, docType, document });
  }

  deleteCompetencyAttachment(employeeCompetencyId: number, docId?: number) {
    return this.dataAccess.post(paths.detachFromCompetency, { employeeCompetencyId, docId });
  }

  getCompetencyScorecards(scorecardId: number, startDate?: string, endDate?: string) {
    return this.read<Competency360[]>(paths.results360, { scorecardId, startDate, endDate });
  }

  /** The colleagues who can be asked. */
  async getReviewers(searchText: string, query: FeedbackRequest) {
    return asRecord<Person[]>(await this.dataAccess.post<Person[] | string | null>(paths.reviewers, query, { searchText }));
  }

  sendKpiFeedback(request: FeedbackRequest) {
    return this.dataAccess.post(paths.askForFeedback, request);
  }

  getKpiListForFeedback(employeeId: number, programId: number) {
    return this.read<KpisForFeedback>(paths.kpisForFeedback, { employeeId, programId });
  }

  saveKpiFeedback(feedback: KpiFeedbackBody) {
    return this.dataAccess.post(paths.saveKpiFeedback, feedback);
  }

  sumittedKpiReview(referenceId: number) {
    return this.read<SubmittedKpiFeedback>(paths.submittedKpiFeedback, { referenceId });
  }

  getKPIFeedback(kpiId: number) {
    return this.read<KpiFeedbackEntry[]>(paths.kpiFeedback, { kpiId });
  }

  saveAppraisalSatisfaction(threadGroupId: Id, answer: SatisfactionAnswer) {
    return this.dataAccess.post(paths.saveSatisfaction, answer, { threadGroupId });
  }

  getAppraisalSatisfactionFeedbackInfo(scorecardId: number) {
    return this.read<AppraisalSatisfaction>(paths.satisfaction, { scorecardId });
  }

  downloadFile(docId: Id) {
    return this.read<FileContent>(paths.document, { docId });
  }

  downloadFileBySnapshot(snapshotId: number, reviewHistoryId: number, reportFormat: 'PDF' | 'EXCEL') {
    return this.dataAccess.getBlob(paths.report, { snapshotId, reviewHistoryId, reportFormat });
  }

  /** The name comes back without its extension. */
  saveSystemKpiAttachment(attachment: SystemKpiAttachment) {
    return this.dataAccess.post<{ attachment?: { docName: string; docType: string } } | null>(
      paths.systemKpiDocument,
      attachment,
    );
  }

  private async read<T>(path: string, values: Values) {
    return unlessRefused(await this.dataAccess.noOfflineGet<T>(path, values));
  }
}

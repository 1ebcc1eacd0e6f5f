/*
 * Carries the reads and writes of performance reviews to the server through `DataAccess`, with the
 * paths and types of `performancePaths`. It keeps no review data between calls. A score is saved
 * on top of a fresh read of its KPI. A few posts, when they fail, ask the server whether the work
 * has been done all the same: they hand `unlessArrived` a function that looks at the queue, the
 * KPI list or the hub.
 */
import { inject, Injectable } from '@angular/core';
import { HubProvider } from '@core/clients/hub.provider';
import { asRecord } from '@core/records/as-record';
import type { Attachment } from '@core/records/attachment';
import type { Person } from '@core/records/people';
import { changeStored } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { accepted, unlessArrived, unlessDenied } from '@core/server/failure';
import { isSame } from '@core/values/likeness';
import type { FeedbackRequest, KpiFeedbackBody } from './kpi-feedback/kpi-feedback.records';
import { allLeaves, isSameRow } from './kit/review.rules';
import { performancePaths as paths } from './performance.paths';
import type {
  CompetencyComment,
  MobileKpiScoreHolder,
  PerformanceReviewInfo,
  RatingChange,
  ReviewAnswers,
  ReviewDecision,
  ReviewKpi,
  SatisfactionAnswer,
  SystemKpiAttachment,
} from './review.records';

type Id = number | string;

/** Where a KPI of a review is found again. */
interface KpiPlace {
  kpi: ReviewKpi;
  scorecard: PerformanceReviewInfo;
  /**
   * Part of the place, because the figures of a KPI differ from period to period.
   */
  periodKey: string;
}

/**
 * Just the three fields that tell question sets apart, so a whole review can be passed as it is.
 */
type Questions = Pick<PerformanceReviewInfo, 'reviewHistoryId' | 'scorecardId' | 'templateType'>;

/**
 * The template type fills a segment of the path, which can't be left out, so the word `null`
 * stands in for a missing one. `||` instead of `??` covers an empty string too.
 */
const questionsOf = ({ reviewHistoryId, scorecardId, templateType }: Questions) => ({
  reviewHistoryId,
  scorecardId,
  templateType: templateType || 'null',
});

/** Reviews, from the employee's own to the published one. Nothing is read from a stored copy: all of it feeds forms. */
@Injectable({ providedIn: 'root' })
export class PerformanceProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly hubProvider = inject(HubProvider);

  getSubordinateInfo(threadGroupId: Id, isPush = false) {
    return this.dataAccess.noOfflineGet(paths.subordinates, { threadGroupId, isPush });
  }

  getPerformanceReviewInformation(threadId: Id) {
    return this.dataAccess.noOfflineGet(paths.review, { threadId });
  }

  /**
   * `isPush` goes along as a parameter although the path has no placeholder for it. An `undefined`
   * from the page becomes `false` through the default.
   */
  getSubmitScorecardInfo(threadGroupId: Id, isPush = false) {
    return this.dataAccess.noOfflineGet(paths.ownReview, { threadGroupId, isPush });
  }

  performanceReviewGetApplicableKpiList(strategyId: number, snapshotId: number, periodKey: string) {
    return this.dataAccess.noOfflineGet(paths.periodKpis, { strategyId, snapshotId, periodKey });
  }

  /** A KPI as it is stored now. One that the server does not list stays as it is in hand. */
  async getKpi({ kpi, scorecard: { strategyId, snapshotId }, periodKey }: KpiPlace): Promise<ReviewKpi> {
    // The list of the whole period is fetched to find one KPI in it. An empty answer is allowed
    // for: the search then finds nothing and the KPI in hand is returned.
    const period = await this.performanceReviewGetApplicableKpiList(strategyId, snapshotId, periodKey);
    return allLeaves(period?.perspectiveMobileList).find(one => isSameRow(one, kpi)) ?? kpi;
  }

  /** The row carries what everybody has said of the KPI, so it is made of what is stored now. */
  performanceReviewSaveScore(place: KpiPlace, rowOf: (stored: ReviewKpi) => MobileKpiScoreHolder) {
    // These four fields come from the scorecard in hand; what is read anew is the KPI.
    const { scorecardId, snapshotId, startDate, endDate } = place.scorecard;
    // Read, change and post are passed as three steps. `rowOf` gets the result of `getKpi` and
    // should build on it: a row made from what the screen shows could overwrite a comment that
    // somebody else has saved since.
    return changeStored(
      this.getKpi(place),
      kpi => ({ scorecardId, snapshotId, startDate, endDate, mobileKpiScoreHolder: rowOf(kpi) }),
      score => this.dataAccess.post(paths.saveScore, score),
    );
  }

  /** The questions to the user. */
  getPerformanceReviewCommentsInfo(review: Questions) {
    return this.dataAccess.noOfflineGet(paths.ownQuestions, questionsOf(review));
  }

  /** What everybody has answered so far. */
  getPerformanceVerifyCommentsInfo(review: Questions) {
    return this.dataAccess.noOfflineGet(paths.reviewersAnswers, questionsOf(review));
  }

  /** Gives the id under which the answers are stored, and nothing when they are not. */
  async submitPerformanceReviewComments(reviewHistoryId: number, feedbackId: number, answers: ReviewAnswers) {
    const about = { reviewHistoryId, feedbackId };
    const id = await this.dataAccess.post(paths.saveAnswers, answers, about);
    // An answer of 17 that is accepted comes back as 17. `null` and 0 become `undefined` without
    // `accepted` being asked, so callers need to test for one value only.
    return id && accepted(id) ? id : undefined;
  }

  submitReviewComments(scorecardId: number, snapshotId: number, comments: string) {
    return this.dataAccess.post(paths.submitOwnReview, { comments }, { scorecardId, snapshotId });
  }

  /** Approves, verifies, publishes or acknowledges, or else sends back. The answer may be empty. */
  approveOrDeclinePerformanceReview(approve: boolean, decision: ReviewDecision) {
    return this.dataAccess.post(paths.decide, decision, { approve });
  }

  /**
   * The body is empty, as the thread in the path says which queue is meant.
   */
  submitHrReviewScorecard(threadGroupId: Id) {
    // A function, so the queue is read after a failure and not before the post.
    const isThrough = () => this.isThrough(threadGroupId);
    return this.dataAccess.post(paths.submitHrQueue, {}, { threadGroupId }).catch(unlessArrived(isThrough));
  }

  bulkSubmissionWithPrograms(threadGroupId: Id, programIds: number[]) {
    // Asks for the chosen programs alone. Others may rightly go on waiting in the same queue.
    const isThrough = () => this.isThrough(threadGroupId, programIds);
    return this.dataAccess.post(paths.bulkSubmission, programIds, { threadGroupId }).catch(unlessArrived(isThrough));
  }

  /** Whether none of its reviews waits any more, or none of these programs. */
  private async isThrough(threadGroupId: Id, programIds?: number[]) {
    const queue = await this.getSubordinateInfo(threadGroupId).catch(unlessDenied);
    // With programs 4 and 6 in the queue, the ids [4] give `false` and [5] give `true`; without
    // ids, one waiting entry is enough for `false`. A queue that comes back as nothing counts as
    // through, and so does an empty list of ids.
    return !queue?.some(({ programId }) => !programIds || programIds.some(id => isSame(id, programId)));
  }

  /**
   * `employeeId` has no placeholder in the path and may be left out, as the competency page does.
   */
  getCompetencyRatingDetails(scorecardId: number, employeeId?: number) {
    return this.dataAccess.noOfflineGet(paths.competencies, { scorecardId, employeeId });
  }

  updateRating(change: RatingChange) {
    return this.dataAccess.post(paths.rate, change);
  }

  saveCompetencyComments(comment: CompetencyComment) {
    return this.dataAccess.post(paths.competencyComment, comment);
  }

  /**
   * Takes the attachment apart, so that nothing else the record may hold is sent with it.
   */
  saveCompetencyAttachment(employeeCompetencyId: number, { docName, docType, document }: Attachment) {
    return this.dataAccess.post(paths.attachToCompetency, { employeeCompetencyId, docName, docType, document });
  }

  deleteCompetencyAttachment(employeeCompetencyId: number, docId?: number) {
    return this.dataAccess.post(paths.detachFromCompetency, { employeeCompetencyId, docId });
  }

  getCompetencyScorecards(scorecardId: number, startDate?: string, endDate?: string) {
    return this.dataAccess.noOfflineGet(paths.results360, { scorecardId, startDate, endDate });
  }

  /** The colleagues who can be asked. */
  async getReviewers(searchText: string, query: FeedbackRequest) {
    // The server may send the list as such or as its text; `asRecord` comes in between so that
    // callers get persons either way.
    return asRecord<Person[]>(await this.dataAccess.postToRead(paths.reviewers, query, { searchText }));
  }

  sendKpiFeedback(request: FeedbackRequest) {
    return this.dataAccess.post(paths.askForFeedback, request);
  }

  getKpiListForFeedback(employeeId: number, programId: number) {
    return this.dataAccess.noOfflineGet(paths.kpisForFeedback, { employeeId, programId });
  }

  saveKpiFeedback(feedback: KpiFeedbackBody, programId: number) {
    const { kpiId, employeeId } = feedback;
    // Takes the feedback as stored once the KPI is off the list of those still to be rated. With
    // 11 and 12 listed, feedback on 12 has not arrived; with 11 alone it has. A missing list
    // proves nothing and gives `false`.
    const isThere = async () => {
      const { kpiDataList } = await this.getKpiListForFeedback(employeeId, programId);
      return !!kpiDataList && !kpiDataList.some(kpi => isSame(kpi.kpiId, kpiId));
    };
    return this.dataAccess.post(paths.saveKpiFeedback, feedback).catch(unlessArrived(isThere));
  }

  sumittedKpiReview(referenceId: number) {
    return this.dataAccess.noOfflineGet(paths.submittedKpiFeedback, { referenceId });
  }

  getKPIFeedback(kpiId: number) {
    return this.dataAccess.noOfflineGet(paths.kpiFeedback, { kpiId });
  }

  saveAppraisalSatisfaction(threadGroupId: Id, answer: SatisfactionAnswer) {
    // Here the hub is asked about the task of the thread, as there is no queue to look at.
    const isDone = () => this.hubProvider.isDone(threadGroupId);
    return this.dataAccess.post(paths.saveSatisfaction, answer, { threadGroupId }).catch(unlessArrived(isDone));
  }

  getAppraisalSatisfactionFeedbackInfo(scorecardId: number) {
    return this.dataAccess.noOfflineGet(paths.satisfaction, { scorecardId });
  }

  downloadFile(docId: Id) {
    return this.dataAccess.noOfflineGet(paths.document, { docId });
  }

  /**
   * The format is passed beside the two ids of the path. The answer is fetched as a blob, not as a
   * record.
   */
  downloadFileBySnapshot(snapshotId: number, reviewHistoryId: number, reportFormat: 'PDF' | 'EXCEL') {
    return this.dataAccess.getBlob(paths.report, { snapshotId, reviewHistoryId, reportFormat });
  }

  /**
   * Serves for adding and for removing: with `null` in the document fields, the stored document is
   * taken away.
   */
  saveSystemKpiAttachment(attachment: SystemKpiAttachment) {
    return this.dataAccess.post(paths.systemKpiDocument, attachment);
  }
}

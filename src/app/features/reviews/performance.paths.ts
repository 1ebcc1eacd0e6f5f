/*
 * Holds the server paths for performance reviews, each tied to the type of its answer and, where
 * data is sent, to the type of the body. `PerformanceProvider` hands these entries to `DataAccess`
 * together with the values for their placeholders. Path and types stand side by side, so a change
 * in what the server takes or gives is made here and then shows up as type errors in the callers.
 */
import type { Attachment, FileContent } from '@core/records/attachment';
import type { Competency360 } from '@core/records/feedback';
import type { Person } from '@core/records/people';
import { path } from '@core/server/path';
import type {
  FeedbackRequest,
  KpiFeedbackBody,
  KpisForFeedback,
  SubmittedKpiFeedback,
} from './kpi-feedback/kpi-feedback.records';
import type {
  AppraisalSatisfaction,
  CompetencyComment,
  CompetencyDocument,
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

/**
 * Starts all paths below except `uploadedReview`, which lies under the hub. A change here moves
 * the others together.
 */
const reviews = '/v1/mobileApp/performanceReview';
/**
 * The tail that `ownQuestions` and `reviewersAnswers` share. The provider fills both with one
 * helper: history 3, scorecard 5 and no template type end in
 * `reviewHistoryId/3/scorecardId/5/templateType/null`.
 */
const questionsOf = 'reviewHistoryId/:reviewHistoryId/scorecardId/:scorecardId/templateType/:templateType';

/**
 * The first type is the answer, the second the body: `saveScore` posts a `ScoreSave` and gets a
 * `ScoreAnswer`. Names after a colon are placeholders for the values passed with the call, so
 * scorecard 5 and snapshot 9 make `submitOwnReview` end in `scorecardId/5/snapshotId/9`. Rename a
 * placeholder and the key in the provider has to follow. Where a type allows `null`, as in
 * `ownQuestions`, `saveAnswers` or `decide`, callers have to cope with an empty answer.
 */
export const performancePaths = {
  subordinates: path<ReviewSubordinate[]>(`${reviews}/getSubordinateInfo/threadGroupId/:threadGroupId`),
  review: path<PerformanceReviewInfo>(`${reviews}/getPerformanceReviewInformation/threadId/:threadId`),
  ownReview: path<PerformanceReviewInfo>(`${reviews}/getSubmitScorecardInfo/threadGroupId/:threadGroupId`),
  periodKpis: path<ReviewPeriod>(
    `${reviews}/performanceReviewGetApplicableKpiList/strategyId/:strategyId/snapshotId/:snapshotId/periodKey/:periodKey`,
  ),
  saveScore: path<ScoreAnswer, ScoreSave>(`${reviews}/performanceReviewSaveScore`, 'record'),

  ownQuestions: path<ReviewQuestionSet | null>(`${reviews}/getPerformanceReviewCommentsInfo/${questionsOf}`),
  reviewersAnswers: path<ReviewQuestionSet[]>(`${reviews}/getPerformanceVerifyCommentsInfo/${questionsOf}`),
  /** The id under which the answers are stored, or nothing. */
  saveAnswers: path<number | null, ReviewAnswers>(
    `${reviews}/submitPerformanceReviewComments/reviewHistoryId/:reviewHistoryId/feedbackId/:feedbackId`,
    'verdict',
  ),
  submitOwnReview: path<Outcome | null, { comments: string }>(
    `${reviews}/submitReviewComments/scorecardId/:scorecardId/snapshotId/:snapshotId`,
    'verdict',
  ),
  decide: path<Outcome | null, ReviewDecision>(`${reviews}/approveOrDeclinePerformanceReview/approve/:approve`, 'verdict'),
  submitHrQueue: path(`${reviews}/submitHrReviewScorecard/threadGroupId/:threadGroupId`),
  /** Takes the ids of the programs. */
  bulkSubmission: path<unknown, number[]>(`${reviews}/bulkSubmissionWithPrograms/threadGroupId/:threadGroupId`),

  competencies: path<{ data?: CompetencyRatings } | null>(`${reviews}/getCompetencyRatingDetails/scorecardId/:scorecardId`),
  rate: path<unknown, RatingChange>(`${reviews}/updateRating`),
  competencyComment: path<unknown, CompetencyComment>(`${reviews}/saveCompetencyComments`),
  attachToCompetency: path<unknown, CompetencyDocument>(`${reviews}/saveCompetencyAttachment`),
  detachFromCompetency: path<unknown, { employeeCompetencyId: number; docId?: number }>(
    `${reviews}/deleteCompetencyAttachment`,
    'removal',
  ),
  results360: path<Competency360[]>(`${reviews}/getCompetencyScorecards/scorecardId/:scorecardId`),

  /** As a list, or as its text. */
  reviewers: path<Person[] | string | null, FeedbackRequest>(`${reviews}/getReviewers`),
  askForFeedback: path<unknown, FeedbackRequest>(`${reviews}/sendKpiFeedback`),
  kpisForFeedback: path<KpisForFeedback>(`${reviews}/getKpiListForFeedback/employeeId/:employeeId/programId/:programId`),
  saveKpiFeedback: path<unknown, KpiFeedbackBody>(`${reviews}/saveKpiFeedback`),
  submittedKpiFeedback: path<SubmittedKpiFeedback>(`${reviews}/sumittedKpiReview/referenceId/:referenceId`),
  kpiFeedback: path<KpiFeedbackEntry[]>(`${reviews}/getKPIFeedback/kpiId/:kpiId`),

  saveSatisfaction: path<unknown, SatisfactionAnswer>(`${reviews}/saveAppraisalSatisfaction/threadGroupId/:threadGroupId`),
  satisfaction: path<AppraisalSatisfaction>(`${reviews}/getAppraisalSatisfactionFeedbackInfo/scorecardId/:scorecardId`),

  uploadedReview: path<Blob>('/v1/hub/reviewDocument/threadId/:threadId'),
  document: path<FileContent>(`${reviews}/downloadFile/docId/:docId`),
  report: path<Blob>(`${reviews}/downloadFileBySnapshot/snapshotId/:snapshotId/reviewHistoryId/:reviewHistoryId`),
  /** The name comes back without its extension. */
  systemKpiDocument: path<{ attachment?: Pick<Attachment, 'docType'> & { docName: string } } | null, SystemKpiAttachment>(
    `${reviews}/saveSystemKpiAttachment`,
  ),
};

const reviews = '/v1/mobileApp/performanceReview';
const questionsOf = 'reviewHistoryId/:reviewHistoryId/scorecardId/:scorecardId/templateType/:templateType';

export const performancePaths = {
  subordinates: `${reviews}/getSubordinateInfo/threadGroupId/:threadGroupId`,
  review: `${reviews}/getPerformanceReviewInformation/threadId/:threadId`,
  ownReview: `${reviews}/getSubmitScorecardInfo/threadGroupId/:threadGroupId`,
  periodKpis: `${reviews}/performanceReviewGetApplicableKpiList/strategyId/:strategyId/snapshotId/:snapshotId/periodKey/:periodKey`,
  saveScore: `${reviews}/performanceReviewSaveScore`,

  ownQuestions: `${reviews}/getPerformanceReviewCommentsInfo/${questionsOf}`,
  reviewersAnswers: `${reviews}/getPerformanceVerifyCommentsInfo/${questionsOf}`,
  saveAnswers: `${reviews}/submitPerformanceReviewComments/reviewHistoryId/:reviewHistoryId/feedbackId/:feedbackId`,
  submitOwnReview: `${reviews}/submitReviewComments/scorecardId/:scorecardId/snapshotId/:snapshotId`,
  decide: `${reviews}/approveOrDeclinePerformanceReview/approve/:approve`,
  submitHrQueue: `${reviews}/submitHrReviewScorecard/threadGroupId/:threadGroupId`,
  bulkSubmission: `${reviews}/bulkSubmissionWithPrograms/threadGroupId/:threadGroupId`,

  competencies: `${reviews}/getCompetencyRatingDetails/scorecardId/:scorecardId`,
  rate: `${reviews}/updateRating`,
  competencyComment: `${reviews}/saveCompetencyComments`,
  attachToCompetency: `${reviews}/saveCompetencyAttachment`,
  detachFromCompetency: `${reviews}/deleteCompetencyAttachment`,
  results360: `${reviews}/getCompetencyScorecards/scorecardId/:scorecardId`,

  reviewers: `${reviews}/getReviewers`,
  askForFeedback: `${reviews}/sendKpiFeedback`,
  kpisForFeedback: `${reviews}/getKpiListForFeedback/employeeId/:employeeId/programId/:programId`,
  saveKpiFeedback: `${reviews}/saveKpiFeedback`,
  submittedKpiFeedback: `${reviews}/sumittedKpiReview/referenceId/:referenceId`,
  kpiFeedback: `${reviews}/getKPIFeedback/kpiId/:kpiId`,

  saveSatisfaction: `${reviews}/saveAppraisalSatisfaction/threadGroupId/:threadGroupId`,
  satisfaction: `${reviews}/getAppraisalSatisfactionFeedbackInfo/scorecardId/:scorecardId`,

  uploadedReview: '/v1/hub/reviewDocument/threadId/:threadId',
  document: `${reviews}/downloadFile/docId/:docId`,
  report: `${reviews}/downloadFileBySnapshot/snapshotId/:snapshotId/reviewHistoryId/:reviewHistoryId`,
  systemKpiDocument: `${reviews}/saveSystemKpiAttachment`,
} as const;

const reviews = '/v1/mobileApp/performanceReview';
const questionsOf = 'reviewHistoryId/:reviewHistoryId/scorecardId/:scorecardId/templateType/:templateType';

export const performancePaths = {
  subordinates: `${reviews}/getSubordinateInfo/threadGroupId/:threadGroupId`,
  review: `${reviews}/getPerformanceReviewInformation/threadId/:threadId`,
  ownReview: `${reviews}/getSubmitScorecardInfo/threadGroupId/:threadGroupId`,
  publishedReview: `${reviews}/getPerformanceReviewPublishedInfo/threadId/:threadId`,
  periodKpis: `${reviews}/performanceReviewGetApplicableKpiList/strategyId/:strategyId/snapshotId/:snapshotId/periodKey/:periodKey`,
  saveScore: `${reviews}/performanceReviewSaveScore`,

  ownQuestions: `${reviews}/getPerformanceReviewCommentsInfo/${questionsOf}`,
  reviewersAnswers: `${reviews}/getPerformanceVerifyCommentsInfo/${questionsOf}`,
  saveAnswers: `${reviews}/submitPerformanceReviewComments/reviewHistoryId/:reviewHistoryId/feedbackId/:feedbackId`,
  submitOwnReview: `${reviews}/submitReviewComments/scorecardId/:scorecardId/snapshotId/:snapshotId`,
  decide: `${reviews}/approveOrDeclinePerformanceReview/approve/:approve`,

  competencies: `${reviews}/getCompetencyRatingDetails/scorecardId/:scorecardId`,
  rate: `${reviews}/updateRating`,
  competencyComment: `${reviews}/saveCompetencyComments`,
  attachToCompetency: `${reviews}/saveCompetencyAttachment`,
  detachFromCompetency: `${reviews}/deleteCompetencyAttachment`,
  results360: `${reviews}/getCompetencyScorecards/scorecardId/:scorecardId`,

  kpiFeedback: `${reviews}/getKPIFeedback/kpiId/:kpiId`,
  satisfaction: `${reviews}/getAppraisalSatisfactionFeedbackInfo/scorecardId/:scorecardId`,

  document: `${reviews}/downloadFile/docId/:docId`,
  report: `${reviews}/downloadFileBySnapshot/snapshotId/:snapshotId/reviewHistoryId/:reviewHistoryId`,
  systemKpiDocument: `${reviews}/saveSystemKpiAttachment`,
} as const;

import { knowTypes as types } from '@core/records/type-codes';

/** Text keys for the title over a single thread. */
const titles: Record<string, string> = {
  [types.PUBLISHED_COMPETENCY]: 'competencyProgram',
  [types.PUBLISHED_SCORECARD_REVIEW]: 'publishedScorecardReview',
  [types.APPROVE_SCORECARD_EMPINFO]: 'approveGoals',
  [types.VERIFY_SCORECARD_EMPINFO]: 'approveGoals',
  [types.EMPLOYEE_KPI_REVIEW_FEEDBACK]: 'reviewScorecard',
  [types.APPROVE_REVIEW_EMPINFO]: 'reviewScorecard',
  [types.VERIFY_REVIEW_EMPINFO]: 'reviewScorecard',
};

export const titleOf = (type = '') => titles[type.replace(/_SHARE$/, '')] ?? 'notification';

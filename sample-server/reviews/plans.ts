import { isQualitative } from '../../src/app/core/records/scorecard';
import type { PerformanceReviewInfo } from '../../src/app/features/reviews/review.records';
import type { Sheet } from '../goals/goals.state';

/** What follows the self-review. At `hr` it waits until HR sends the whole queue on. */
export type Step = 'review' | 'hr' | 'verification' | 'lastWord' | 'acknowledgement';

/** How HR has set a review up: whose hands it goes through, and what is asked on the way. */
export interface Plan {
  steps: Step[];
  settings: Partial<PerformanceReviewInfo>;
}

const measured: Plan['settings'] = {
  templateType: 'STANDARD',
  noneCanReview: false,
  selfReviewRequired: true,
  selfReviewRequiredForCompetency: true,
  competencyRequired: true,
  kpiFeedbackEnabled: true,
  isYTDorMTD: 'YTD',
  allowQualityRating: 'ALLOW_QUALITY_RATING_INITIATIVE',
  qualityRating: ['Needs rework', 'Sound', 'Exemplary'].map((title, index) => ({ value: index + 1, title })),
};

const wholeWay: Step[] = ['review', 'verification', 'lastWord', 'acknowledgement'];

const byDepartment: Record<string, Plan> = {
  Product: { steps: wholeWay, settings: { ...measured, templateType: 'VESMONT_REVIEW_TEMPLATE' } },
  People: { steps: wholeWay, settings: { ...measured, templateType: 'CREVAN_PARENT', isCommentsMandatoryForCompetency: true } },
  Sales: { steps: wholeWay, settings: { ...measured, templateType: 'KVT_PARENT' } },
  Operations: { steps: ['review', 'hr', 'lastWord', 'acknowledgement'], settings: measured },
};

/** Goals in words have no score to check, so their comments are all there is. */
const inWords: Plan = {
  steps: ['review', 'verification', 'acknowledgement'],
  settings: {
    templateType: 'STANDARD',
    isCommentsMandatory: true,
    qualitativeStatus: ['Not begun', 'On the way', 'Reached'].map(title => ({ title })),
  },
};

export const planOf = ({ program, owner }: Sheet): Plan => (isQualitative(program) ? inWords : byDepartment[owner.department]);

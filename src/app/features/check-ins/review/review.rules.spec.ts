import { notRated } from '../usefulness/usefulness.rules';
import { missingInReview, periodOf, reviewSubmission } from './review.rules';

describe('the review of a check-in', () => {
  it.each([
    ['2024-03-07', 'Mar 01 - Mar 07'],
    ['null', ''],
    ['', ''],
    [null, ''],
  ])('that ends on %j has the period "%s"', (endDate, period) => {
    expect(periodOf({ startDate: '2024-03-01', endDate })).toBe(period);
  });

  it('names all gaps at once, and the one first that the user is told', () => {
    const owner = { checkinsId: 1, isFeedbackQstForSubEnabled: true, ratingRequired: 1 };
    const review = { comments: ' ', ratings: null, usefulness: notRated };
    expect(Object.keys(missingInReview(owner, review, true))).toEqual(['usefulness', 'progress', 'comment']);
    expect(missingInReview(owner, review, false)).toEqual({});
  });

  it('carries the check-in back only from the employee, and usefulness only where that is asked', () => {
    const owner = { checkinsId: 1, location: 'NIL', userComment: 'Hers' };
    const review = { comments: '', ratings: null, usefulness: notRated };
    expect(reviewSubmission(owner, review, { byEmployee: false, reject: true })).not.toHaveProperty('submitCheckInResponse');
    expect(reviewSubmission(owner, review, { byEmployee: true, reject: true }).submitCheckInResponse).toEqual({
      checkInDetailsDataList: [],
      checkInAttachments: [],
      location: 'NIL',
      userComment: 'Hers',
    });
  });
});

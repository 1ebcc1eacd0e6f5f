import { notRated } from '../usefulness/usefulness.rules';
import { periodOf, reviewSubmission } from './review.rules';

describe('the review of a check-in', () => {
  it.each([
    ['2024-03-07', 'Mar 01 - Mar 07'],
    ['null', ''],
    ['', ''],
    [null, ''],
  ])('that ends on %j has the period "%s"', (endDate, period) => {
    expect(periodOf({ startDate: '2024-03-01', endDate })).toBe(period);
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

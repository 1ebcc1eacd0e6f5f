import type { HubTask } from '@core/records/hub';
import type { TodoRow } from '@ui/cards/card-rows';

const period = ({ startDate, endDate }: HubTask) => ({ startDate, endDate });

/** Everything that the hub can ask somebody to do. */
export const todoRows: TodoRow[] = [
  {
    codes: ['APPRAISAL_SATISFACTION'],
    message: (task, { text }) =>
      text('appraisalHeading', { user: task.employee?.displayName, programName: task.programName, ...period(task) }),
    action: (_, { text }) => text('submitAppraisal'),
    person: task => task.employee,
    open: task => ({ page: 'AppraisalSatisfactionMain', params: { task } }),
    read: 'opened',
  },
  {
    codes: ['SUBMIT_SCORECARD_REVIEW'],
    message: (task, { variantText, sender }) => {
      const hr = sender(task.isHRCreated).displayName;
      return variantText(task.isFinal ? 'FinalSubmitReview' : 'submitReview', { hr, ...period(task) });
    },
    action: (task, { variantText }) => variantText(task.isFinal ? 'FinalSubmitReviewBody' : 'submitReviewBody'),
    person: (task, { sender }) => sender(task.isHRCreated),
    icon: 'assets/imgs/btn-imgs/Submit_Review.svg',
    open: task => ({
      page: 'SubmitScorecardReviewDetails',
      params: { threadGroupId: task.threadGroupId, threadType: task.type, taskData: task },
    }),
    read: 'shown',
    ids: ({ threadGroupId: id }) => ({
      title: `SubmitscorecardReview_${id}`,
      action: `submitscorecardReviewClick_${id}`,
      text: `submitscorecardReview_${id}`,
    }),
  },
];

/*
 * Describes the to-do cards of a scorecard review, from the self-review through approval,
 * verification and acknowledgement to KPI feedback and appraisal satisfaction. Each row lists type
 * codes and holds functions that turn a HubTask into the card's message, action text, person and
 * the page to open. Texts, sender and server access come in through the tools argument, so the
 * rows keep no state. The feedback row asks variant once, while the module loads; the approval
 * action asks it on every call.
 */
import { variant } from '@core/config/build-config';
import type { HubTask } from '@core/records/hub';
import { todoTypes as types } from '@core/records/type-codes';
import { uniqueBy } from '@core/values/lists';
import type { CardTools, TodoRow } from '@ui/cards/card-rows';
import { programLine } from '@ui/cards/thread.rules';
import { everybody, lead, period, programsOf } from '@ui/cards/todo.rules';
import { performancePaths as paths } from '../performance.paths';

/**
 * Passes subEmployee on for a rejected review only. For a first submission sender gets undefined
 * and has just isHRCreated to go by.
 */
const selfReviewer = (task: HubTask, { sender }: CardTools) =>
  sender(task.isHRCreated, task.type === types.REJECT_SCORECARD_REVIEW ? task.subEmployee : undefined);

/** The two ways in which somebody is asked for their own review. */
const selfReview: Pick<TodoRow, 'person' | 'icon' | 'open' | 'read' | 'ids'> = {
  // The name in createdBy replaces only the display name of the person on the card. The messages
  // below call selfReviewer themselves, so they keep the sender's name even where createdBy is
  // set.
  person: (task, tools) => {
    const person = selfReviewer(task, tools);
    return { ...person, displayName: task.reference?.createdBy ?? person.displayName };
  },
  icon: 'assets/imgs/btn-imgs/Submit_Review.svg',
  // The page gets the whole task as well as its id and type, so fields added to HubTask travel
  // along.
  open: task => ({
    page: 'SubmitScorecardReviewDetails',
    params: { threadGroupId: task.threadGroupId, threadType: task.type, taskData: task },
  }),
  read: 'shown',
  ids: ({ threadGroupId: id }) => ({
    title: `SubmitscorecardReview_${id}`,
    action: `submitscorecardReviewClick_${id}`,
    icon: `submitscorecardReviewImg_${id}`,
    text: `submitscorecardReview_${id}`,
    arrow: `submitscorecardArrow_${id}`,
  }),
};

/**
 * Shared by the approval row and the KPI feedback row, so a change here alters the element ids of
 * both. Thread group 7 gives perfReviewCardImg_7 and so on.
 */
const reviewStrip = ({ threadGroupId: id }: HubTask) => ({
  people: [`perfReviewCardImg_${id}`, `perfReviewCardEmpMap_${id}`, `perfReviewCardIconDiv_${id}`, `perfReviewCardCount_${id}`],
});

/** The employee's own review, and what others do with it until it has been acknowledged. */
export const todoRows: TodoRow[] = [
  {
    codes: [types.SUBMIT_SCORECARD_REVIEW],
    message: (task, tools) =>
      tools.variantText(task.isFinal ? 'FinalSubmitReview' : 'submitReview', {
        hr: selfReviewer(task, tools).displayName,
        ...period(task),
      }) + programLine(task.programName),
    // The spread after it cannot overwrite this text: selfReview is typed without codes, message
    // and action.
    action: (task, { variantText }) => variantText(task.isFinal ? 'FinalSubmitReviewBody' : 'submitReviewBody'),
    ...selfReview,
  },
  {
    codes: [types.REJECT_SCORECARD_REVIEW],
    message: (task, tools) =>
      tools.variantText('submitReviewRedo', { supervisor: selfReviewer(task, tools).displayName, ...period(task) }) +
      programLine(task.programName),
    action: (_, { variantText }) => variantText('resubmitReviewBody'),
    ...selfReview,
  },
  {
    codes: [types.APPROVE_SCORECARD_REVIEW, types.REJECT_APPROVE_SCORECARD_REVIEW],
    // The count in the text is of the programs besides the named one: with 3 programs,
    // programCount is 2 and the WithCount text is used.
    message: (task, { variantText }) => {
      const { programName, isFinal } = task;
      const programCount = programsOf(task);
      const values = { programName, programCount: programCount - 1 };
      // Has to come before the next line, which would otherwise give the plain final text to a
      // task without programs.
      if (isFinal && programCount < 1) return '';
      if (isFinal) return variantText(`approveScoreCardReviewFinal${programCount > 1 ? 'WithCount' : ''}`, values);
      // Before the final round the count also needs more than one person: 3 programs for a single
      // employee still give the text without a count.
      const isMore = programCount > 1 && everybody(task).length > 1;
      return variantText(`approveScoreCardReview${isMore ? 'WithCount' : ''}`, values);
    },
    // Only a KVT build with at least two people counts here, and despite its name programCount
    // then holds people besides the lead: a totalUserCount of 5 gives 4. Without a total, the
    // length of the list is used, so 3 people give 2.
    action: (task, { variantText }) => {
      if (!task.isFinal) return variantText('approveScoreCardReviewBodyTitle');
      const empName = lead(task)?.displayName;
      if (!variant('KVT') || everybody(task).length < 2) return variantText('approveReviewTitleCard', { empName });
      const programCount = (task.totalUserCount ?? everybody(task).length) - 1;
      return variantText('approveReviewTitleCardWithCount', { empName, programName: task.programName, programCount });
    },
    person: lead,
    people: everybody,
    icon: 'assets/imgs/btn-imgs/Reviews_scorecard.svg',
    open: ({ threadGroupId, type }) => ({
      page: 'PerformanceReviewSelectEmpPage',
      params: { threadGroupId, threadGroupType: type },
    }),
    read: 'shown',
    ids: reviewStrip,
  },
  {
    codes: [types.VERIFY_SCORECARD_REVIEW],
    // Three programs give the counted text with 2, one gives the text for a single program, and
    // none gives an empty message.
    message: (task, { variantText }) => {
      const pgmName = task.programName;
      if (programsOf(task) > 1) return variantText('verifyScoreCardReview', { pgmName, count: programsOf(task) - 1 });
      return programsOf(task) === 1 ? variantText('verifyScoreCardReviewOnlyOne', { pgmName }) : '';
    },
    action: (_, { variantText }) => variantText('verifyReviewCardTitle'),
    person: lead,
    people: everybody,
    icon: 'assets/imgs/btn-imgs/Verify_Scorecard.svg',
    open: ({ threadGroupId, type }) => ({
      page: 'PerformanceVerifySelectEmpPage',
      params: { threadGroupId, threadGroupType: type, from: 'PERFORMANCE_REVIEW' },
    }),
    read: 'shown',
    ids: ({ threadGroupId: id }) => ({
      people: [
        `perfVerifyCardImg_${id}`,
        `perfVerifyCardEmpMap_${id}`,
        `perfVerifyCardIconDiv_${id}`,
        `perfVerifyCardCount_${id}`,
      ],
    }),
  },
  {
    codes: [types.HR_VERIFY_SCORECARD_REVIEW],
    // A task without an employee still gets its text, with empName undefined.
    message: (task, { variantText }) => variantText('hrVerifyScoreboardReviewTitle', { empName: task.employee?.displayName }),
    action: (_, { variantText }) => variantText('hrVerifyScoreboardReviewActionTitle'),
    person: task => task.employee,
    icon: 'assets/imgs/btn-imgs/Verify_Scorecard.svg',
    open: ({ threadGroupId, type }) => ({
      page: 'PerformanceReviewSelectEmpPage',
      params: { threadGroupId, threadGroupType: type, from: 'peformance_review' },
    }),
  },
  {
    codes: [types.THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW],
    report: 'Appraisal_Satisfaction',
    message: (_, { variantText }) => variantText('l1_review_card_title'),
    action: (_, { variantText }) => variantText('l1_review_card_action_text'),
    person: task => task.employee,
    icon: 'assets/imgs/btn-imgs/Verify_Scorecard.svg',
    // Third-level approval opens the verify page, while the HR verification above opens the review
    // page. The threadGroupType sent along is what tells the verifier's rules that this review is
    // about to be published.
    open: ({ threadGroupId, type }) => ({
      page: 'PerformanceVerifySelectEmpPage',
      params: { threadGroupId, threadGroupType: type, from: 'peformance_review' },
    }),
    ids: ({ threadGroupId: id }) => ({
      title: `appraisalsatisfactionTodo_${id}`,
      action: `appraisalsatisfactionbtn_${id}`,
      icon: `appraisalsatisfactionImg_${id}`,
      text: `appraisalsatisfactionMsg_${id}`,
      arrow: `appraisalsatisfactionArrow_${id}`,
    }),
  },
  {
    codes: [types.SCORECARD_ACKNOWLEDGEMENT],
    message: (_, { variantText }) => variantText('emp_ack_card_title'),
    action: (_, { variantText }) => variantText('emp_ack_card_action_title'),
    person: task => task.employee,
    icon: 'assets/imgs/btn-imgs/Reviews_scorecard.svg',
    // The task carries no thread id of the single review, so the reviews of the group are fetched
    // first and the page is known only once they have arrived.
    open: async ({ threadGroupId, type, programName }, { ask, user }) => {
      const reviews = await ask(paths.subordinates, { threadGroupId, isPush: false });
      // Matches by exact name, and the first hit wins if two reviews share one.
      const own = reviews.find(review => review.scorecardName === programName);
      // Stops here, since the page cannot be opened without a thread id. The caller gets a
      // rejected promise instead of a page.
      if (!own) throw new Error(`No review of "${programName}" to acknowledge`);
      // The user is the employee here. threadId comes after the spread so that the review's own
      // replaces one the user record may have.
      const emp = { ...user, threadId: own.threadId };
      return { page: 'PerformanceVerifyPage', params: { emp, groupThId: threadGroupId, threadGroupType: type } };
    },
  },
  {
    codes: variant('KVT') ? [] : [types.KPI_REVIEW_FEEDBACK],
    // Counts employees, not entries: one employee with three goals appears three times in
    // everybody but once in distinct, and so gets the singular text.
    message: (task, { variantText, sender }) =>
      variantText(distinct(task).length > 1 ? 'kpiFeedbackReviewMultiple' : 'kpiFeedbackReview', {
        supervisorName: sender(task.isHRCreated, task.subEmployee ?? {}).displayName,
        employeeName: lead(task)?.displayName,
      }),
    action: (_, { variantText }) => variantText('reviewKpi'),
    // Shows the same sender as the message names. The empty object keeps the call valid when the
    // task has no subEmployee.
    person: (task, { sender }) => sender(task.isHRCreated, task.subEmployee ?? {}),
    people: distinct,
    icon: 'assets/imgs/btn-imgs/ProvideFeedback.svg',
    open: task => ({
      page: 'PerformanceReviewSelectEmpPage',
      params: { threadGroupId: task.threadGroupId, threadData: task, from: 'KPI_FEEDBACK' },
    }),
    read: 'shown',
    ids: reviewStrip,
  },
  {
    codes: [types.APPRAISAL_SATISFACTION],
    message: (task, { text }) =>
      text('appraisalHeading', { user: task.employee?.displayName, programName: task.programName, ...period(task) }),
    action: (_, { text }) => text('submitAppraisal'),
    person: task => task.employee,
    icon: 'assets/imgs/btn-imgs/ProvideFeedback.svg',
    open: task => ({ page: 'AppraisalSatisfactionMain', params: { task } }),
    read: 'opened',
  },
];

/** Each employee once, however many of their goals are asked about. */
function distinct(task: HubTask) {
  return uniqueBy(everybody(task), ({ id }) => id);
}

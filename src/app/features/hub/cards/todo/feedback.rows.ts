import { edition } from '@core/config/build-config';
import { todoTypes as types } from '@core/records/type-codes';
import type { TodoRow } from '@ui/cards/card-rows';
import { todoPaths } from './todo.paths';
import { everybody, period } from './todo.rules';

/** A check-in that somebody has to write, or to write again. */
const checkIn = (code: string, message: string, action: string): TodoRow => ({
  codes: [code],
  message: (task, { text, sender }) =>
    text(message, {
      hr: sender(task.isHRCreated, task.employee).displayName,
      programName: task.programName,
      frequency: task.frequency,
      ...period(task),
    }),
  action: (_, { text }) => text(action),
  person: (task, { sender }) =>
    code === types.CHECK_IN_REJECTED_EVENT ? task.employee : sender(task.isHRCreated, task.employee),
  icon: `assets/imgs/btn-imgs/${edition('PYLON', 'PYLON_UAE') ? 'CheckInPylon' : 'CheckIn'}.svg`,
  open: task => ({ page: 'CheckInTodoDetailsPage', params: { taskData: task } }),
  read: 'opened',
  ids: ({ id }) => ({
    title: 'checkInToDo_',
    action: `checkInTodoClick_${id}`,
    text: `checkInTodoMsg_${id}`,
    arrow: `checkInTodoArrow_${id}`,
  }),
});

const checkInReview: Pick<TodoRow, 'icon' | 'load' | 'open' | 'read'> = {
  icon: 'assets/imgs/btn-imgs/Reviews_scorecard.svg',
  load: ({ threadGroupId }, { ask }) => ask(todoPaths.checkInSummary, undefined, { threadGroupId }),
  open: (task, _, checkInList) => ({
    page: 'TeamCheckInDetails',
    params: { checkInList, threadGroupId: task.threadGroupId, task },
  }),
  read: 'opened',
};

/** The employee names colleagues, who are then asked for their feedback. */
const ownInvitees = (code: string, key: string): TodoRow => ({
  codes: [code],
  message: (task, { variantText, sender }) =>
    variantText(key, {
      supervisor: sender(task.isHRCreated).displayName,
      progName: task.programName,
      fromDate: task.startDate,
      endDate: task.endDate,
    }),
  action: (_, { variantText }) => variantText(`${key}Start`),
  person: (task, { sender }) => sender(task.isHRCreated),
  icon: 'assets/imgs/btn-imgs/InviteFeedback.svg',
  open: ({ programId, scorecardId, type }, { user }) => ({
    page: 'AddInvitee',
    params: { subordinateId: user.employeeId, programId, scorecardId, threadType: type },
  }),
  read: 'opened',
});

/** Check-ins, and feedback of colleagues. */
export const feedbackRows: TodoRow[] = [
  checkIn(types.CHECKINS_REQUEST, 'doCheckIn', 'doYourCheckIn'),
  checkIn(types.CHECKINS_REVERTED, 'checkInReverted', 'redoYourCheckIn'),
  checkIn(types.CHECK_IN_REJECTED_EVENT, 'checkInRejected', 'redoYourCheckIn'),
  checkIn(types.CHECK_IN_REJECTED_BY_USER_EVENT, 'checkInRejectedByUser', 'redoTheCheckIn'),
  {
    codes: [types.CHECKINS_REVIEW],
    message: (task, { text, user }) => {
      const { programName, startDate, endDate, frequency } = task;
      const employeeName = user.displayName;
      return endDate
        ? text('doCheckInReview', { employeeName, startDate, endDate, programName, frequency })
        : text('doOpenCheckInReview', { employeeName, startDate, pgmName: programName });
    },
    action: (_, { text }, { teamSelfRating }) => {
      const action = text('reviewTeamCheckIns');
      if (teamSelfRating === undefined || teamSelfRating === null) return action;
      return `${action}<br><span class="small soft">${text('teamRating', { rating: String(teamSelfRating) })}</span>`;
    },
    person: (_, { user }) => user,
    ...checkInReview,
  },
  {
    codes: [types.CHECKINS_REVIEW_BY_EMP],
    message: (task, { text, sender }) =>
      text('viewAndRateCheckInHeader', {
        employeeName: sender(false, task.employee).displayName,
        programName: task.programName,
        startDate: task.startDate,
      }),
    action: (_, { text }) => text('viewAndRateBody'),
    person: (task, { sender }) => sender(false, task.employee),
    ...checkInReview,
    ids: ({ id }) => ({
      title: 'checkInReviewIcon_',
      action: `checkInReviewIcon_Click_${id}`,
      icon: `checkInReviewIcon_Icon_${id}`,
      text: `checkInReviewIcon_Msg_${id}`,
      arrow: `checkInReviewIcon_Arrow_${id}`,
    }),
  },
  {
    codes: [types.INVITE_FEEDBACK],
    message: (task, { variantText, sender }) =>
      variantText('inviteFeedback_title', {
        supervisor: sender(task.isHRCreated).displayName,
        programName: task.programName,
        ...period(task),
      }),
    action: (task, { variantText }) =>
      variantText('inviteFeedback_more_subtitle', { employeeName: task.employee?.displayName }),
    person: (task, { sender }) => sender(task.isHRCreated),
    people: everybody,
    faces: 3,
    icon: 'assets/imgs/btn-imgs/InviteFeedback.svg',
    open: ({ threadGroupId, type }) => ({
      page: 'SubordinateInvitationInfo',
      params: { threadGroupId, threadType: type },
    }),
    read: 'shown',
    ids: ({ groupThreadId: id }) => ({ people: threeFaces('inviteFeedbackCardSubIcon', id) }),
  },
  ownInvitees(types.INVITE_FEEDBACK_SELF, 'inviteeByself'),
  ownInvitees(types.INVITE_FEEDBACK_PARTIAL, 'inviteeBySuggest'),
  {
    codes: [types.PROVIDE_FEEDBACK],
    message: (task, { variantText, sender }) =>
      variantText('provideFeedbackHeading', {
        supervisor: sender(task.isHRCreated).displayName,
        programName: task.programName,
        employeeName: task.employee?.displayName,
      }),
    action: (task, { variantText }) => variantText('provideFeedbackBody', { employeeName: task.employee?.displayName }),
    person: (task, { sender }) => sender(task.isHRCreated),
    people: everybody,
    faces: 3,
    icon: 'assets/imgs/btn-imgs/ProvideFeedback.svg',
    open: task => ({ page: 'ApproveInvitees', params: { taskData: task } }),
    read: 'opened',
    ids: ({ groupThreadId: id }) => ({ people: threeFaces('provideFeedbackCardSubIcon', id) }),
  },
  {
    codes: [types.PROVIDE_FEEDBACK_MANDATORY],
    message: (task, { variantText, sender }) =>
      variantText('provideFeedbackMandatory', { progName: task.programName, hr: sender(task.isHRCreated).displayName }),
    action: (task, { variantText }) => variantText('provideFeedbackMandatoryStart', { progName: task.programName }),
    person: (task, { sender }) => sender(task.isHRCreated),
    icon: 'assets/imgs/btn-imgs/ProvideFeedback.svg',
    open: task => ({ page: 'ApproveInvitees', params: { taskData: task } }),
    read: 'opened',
    ids: ({ threadGroupId: id, groupThreadId }) => ({
      title: `provideFBMandatoryTitle_${groupThreadId}`,
      action: `provideFbMand_${id}`,
      icon: `provideFbMandIcon_${id}`,
      text: `provideFBMandatoryText_${groupThreadId}`,
      arrow: `provideFbMandArrow_${id}`,
    }),
  },
];

const threeFaces = (name: string, id: number | undefined) =>
  [name, `${name}MoreThanOne`, `${name}MoreThanTwo`].map(prefix => `${prefix}_${id}`);

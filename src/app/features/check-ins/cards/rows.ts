import { edition } from '@core/config/build-config';
import { knowTypes, todoTypes as types } from '@core/records/type-codes';
import { showNumber } from '@core/values/typed-numbers';
import type { CardTables, CardTools, KnowRow, TodoRow } from '@ui/cards/card-rows';
import { type ProgramReference, publisher } from '@ui/cards/program.rules';
import { referenceOf } from '@ui/cards/thread.rules';
import { period } from '@ui/cards/todo.rules';
import { checkInPaths as paths } from '../check-in.paths';

/** The server's code in the middle of a sentence. One without a text stays in English. */
const howOften = (frequency: string | undefined, text: CardTools['text']) =>
  text((frequency ?? '').toLowerCase().replaceAll('_', '-'));

/** A check-in that somebody has to write, or to write again. */
const checkIn = (code: string, message: string, action: string): TodoRow => ({
  codes: [code],
  message: (task, { text, sender }) =>
    text(message, {
      hr: sender(task.isHRCreated, task.employee).displayName,
      programName: task.programName,
      frequency: howOften(task.frequency, text),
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
  load: async ({ threadGroupId }, { ask }) => ({ ...(await ask(paths.summary, { threadGroupId })) }),
  open: (task, _, checkInList) => ({
    page: 'TeamCheckInDetails',
    params: { checkInList, threadGroupId: task.threadGroupId, task },
  }),
  read: 'opened',
};

const todo: TodoRow[] = [
  checkIn(types.CHECKINS_REQUEST, 'doCheckIn', 'doYourCheckIn'),
  checkIn(types.CHECKINS_REVERTED, 'checkInReverted', 'redoYourCheckIn'),
  checkIn(types.CHECK_IN_REJECTED_EVENT, 'checkInRejected', 'redoYourCheckIn'),
  checkIn(types.CHECK_IN_REJECTED_BY_USER_EVENT, 'checkInRejectedByUser', 'redoTheCheckIn'),
  {
    codes: [types.CHECKINS_REVIEW],
    message: (task, { text, user }) => {
      const { programName, startDate, endDate } = task;
      const frequency = howOften(task.frequency, text);
      const employeeName = user.displayName;
      return endDate
        ? text('doCheckInReview', { employeeName, startDate, endDate, programName, frequency })
        : text('doOpenCheckInReview', { employeeName, startDate, pgmName: programName });
    },
    action: (_, { text }, { teamSelfRating }) => {
      const action = text('reviewTeamCheckIns');
      if (teamSelfRating === undefined || teamSelfRating === null) return action;
      return `${action}<br><span class="small soft">${text('teamRating', { rating: showNumber(String(teamSelfRating)) })}</span>`;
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
];

interface CheckInReference extends ProgramReference {
  checkinsId: number;
  frequency: string;
}

const know: KnowRow[] = [
  {
    codes: [knowTypes.CHECKINS_REVIEW_PUBLISHED],
    shared: [knowTypes.CHECKINS_REVIEW_PUBLISHED_SHARE],
    head: (thread, tools) => {
      const { programName, startDate, endDate, ...reference } = referenceOf<CheckInReference>(thread);
      const frequency = howOften(reference.frequency, tools.text);
      const head = publisher(thread, tools);
      const supervisor = head.person?.displayName;
      const message = endDate
        ? tools.text('infoCheckInReview', { supervisor, frequency, pgmName: programName, startDate, endDate })
        : tools.text('infoOpenCheckIn', { supervisor, pgmName: programName });
      return { ...head, message };
    },
    tile: (thread, { text }) => {
      const { checkinsId, endDate } = referenceOf<CheckInReference>(thread);
      return {
        picture: 'assets/imgs/btn-imgs/Review_Team_checkin.svg',
        pictureId: `${checkinsId}_checkinInfoIcon`,
        text: text(endDate ? 'checkInReviewed' : 'publishedOpenCheckIn'),
        textId: `checkInInfoHubReviewed_${checkinsId}`,
        arrowId: `checkInInfoHubReviewedArrow_${checkinsId}`,
      };
    },
    open: thread => ({ page: 'CheckInInfoDetails', params: { checkinsId: referenceOf<CheckInReference>(thread).checkinsId } }),
    uncommented: true,
    ids: thread => {
      const { checkinsId } = referenceOf<CheckInReference>(thread);
      return {
        title: `checkInInfo_${checkinsId}`,
        commented: `checkInInfoCommentTitle_${checkinsId}`,
        sharer: `checkInInfoShare_${checkinsId}`,
        words: `checkInInfoShareMsg_${checkinsId}`,
      };
    },
  },
];

export const checkInCards: CardTables = { know, todo };

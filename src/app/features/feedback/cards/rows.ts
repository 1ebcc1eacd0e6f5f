import { knowTypes, todoTypes as types } from '@core/records/type-codes';
import type { CardTables, KnowRow, TodoRow } from '@ui/cards/card-rows';
import { type ProgramReference, programPeriod, publisher } from '@ui/cards/program.rules';
import { referenceOf } from '@ui/cards/thread.rules';
import { everybody, period } from '@ui/cards/todo.rules';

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

const todo: TodoRow[] = [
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

const know: KnowRow[] = [
  {
    codes: [knowTypes.PUBLISHED_COMPETENCY],
    shared: [knowTypes.PUBLISHED_COMPETENCY_SHARE],
    report: 'Tap_Widget_CompetencyInfo',
    head: (thread, tools) => {
      const { programName, startDate, endDate } = referenceOf<ProgramReference>(thread);
      return {
        ...publisher(thread, tools),
        message: tools.text('competencyScorecard', { progName: programName, fromDate: startDate, endDate }),
      };
    },
    tile: ({ id }, { variantText }) => ({
      picture: 'assets/imgs/chart.svg',
      pictureId: `competencySCHubImg_${id}`,
      text: variantText('viewyourcompetencyscorecard'),
      textId: `competencySCHubViewCompetencySC_${id}`,
    }),
    open: ({ id }) => ({ page: 'CompetencySnapshotPage', params: { isPush: true, threadId: id } }),
    uncommented: true,
    ids: ({ id }) => ({
      title: `competencySCHCarDTitle_${id}`,
      sharer: `competencySCHubSharedDataTitle_${id}`,
      words: `competencySCHubSharedMessage_${id}`,
    }),
  },
  {
    codes: [knowTypes.COMPETENCY_FEEDBACK_PROVIDED],
    head: (thread, { variantText }) => ({
      message: variantText('competencyFeedbackInfoTitle', {
        name: thread.employee?.displayName,
        programName: referenceOf<ProgramReference>(thread).programName,
        ...programPeriod(thread),
      }),
      person: thread.employee,
      date: thread.createdOn,
    }),
    tile: (_, { variantText }) => ({
      picture: 'assets/imgs/btn-imgs/ProvideFeedback.svg',
      text: variantText('viewFeedbackEmpActionTitle'),
    }),
    open: thread => ({ page: 'FeedbackEmployeeListPage', params: { task: thread, markAsRead: true } }),
    online: true,
    small: true,
  },
];

export const feedbackCards: CardTables = { know, todo };

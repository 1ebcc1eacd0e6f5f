import type { HubTask } from '@core/records/hub';
import { knowTypes, todoTypes as types } from '@core/records/type-codes';
import type { CardTables, CardTools, KnowRow, TodoRow } from '@ui/cards/card-rows';
import { referenceOf } from '@ui/cards/thread.rules';
import { everybody, lead, period, programsOf } from '@ui/cards/todo.rules';

const ownPicture = ({ employee }: HubTask, { user }: CardTools) => ({
  displayName: employee?.displayName,
  imageUrl: user.imageUrl,
});

/** Goals that somebody has to set, or to mend after they came back. */
const ownGoals = (code: string, key: string, picture: string, text = 'updateScorecardMsg'): TodoRow => ({
  codes: [code],
  message: (task, { variantText, sender }) =>
    variantText(`${key}HubTitle`, {
      hr: sender(task.isHRCreated, task.employee).displayName,
      programName: task.programName,
      ...period(task),
    }),
  action: (_, { variantText }) => variantText(`${key}HubCardMessage`),
  person: (task, { sender }) => sender(task.isHRCreated, task.employee),
  icon: `assets/imgs/btn-imgs/${picture}.svg`,
  open: task => ({ page: 'UpdateScorecardPage', params: { threadGroupId: task.threadGroupId, taskData: task } }),
  read: 'opened',
  ids: ({ threadGroupId: id }) => ({
    title: `updateScorecardTitleToDo_${id}`,
    action: `updateScorecardBtn_${id}`,
    icon: `updateScorecardImg_${id}`,
    text: `${text}_${id}`,
    arrow: `updateScorecardArrow_${id}`,
  }),
});

/** Goals of others that wait for a verifier. */
const verifying: Pick<TodoRow, 'action' | 'people' | 'icon' | 'open' | 'offline' | 'read' | 'ids'> = {
  action: (task, { variantText }) =>
    variantText(`verifyScorecardHubCardMessage${everybody(task).length === 1 ? 'SingleBody' : ''}`),
  people: everybody,
  icon: 'assets/imgs/btn-imgs/Verify_Scorecard.svg',
  open: ({ threadGroupId }) => ({
    page: 'ApproveScorecardSubordinateList',
    params: { threadGroupId, page: 'Verify_Scorecard' },
  }),
  offline: true,
  read: 'opened',
  ids: task => {
    const [first, second] = everybody(task);
    const id = task.threadGroupId;
    return {
      people: [
        `${first?.imageUrl ? 'verifyScorecardImageUrl' : 'verifyScorecardImageEmp'}_${id}`,
        `${second?.imageUrl ? 'verifyScorecardImageUrlEmp' : 'verifyScorecardImgSrc'}_${id}`,
        `verifyScorecardCountImg_${id}`,
        `verifyScorecardCountTxt_${id}`,
      ],
      initials: ['verifyScorecardIconPerson', `verifyScorecardEmpIcon_${id}`],
    };
  },
};

/** Goals of others that wait for approval; who sent them back is told where somebody did. */
const approving = (code: string, key: string, person: TodoRow['person']): TodoRow => ({
  codes: [code],
  message: (task, tools) => {
    const count = everybody(task).length - 1;
    return tools.variantText(`${key}${count > 0 ? 'WithCount' : ''}`, {
      hr: person(task, tools)?.displayName,
      employee: lead(task)?.displayName,
      programName: task.programName,
      count,
    });
  },
  action: (_, { variantText }) => variantText('approveScorecardHubCardMessage'),
  person,
  people: task => (everybody(task).length > 1 ? everybody(task) : []),
  icon: 'assets/imgs/btn-imgs/Reviews_scorecard.svg',
  open: ({ threadGroupId }) => ({ page: 'ApproveScorecardSubordinateList', params: { threadGroupId } }),
  read: 'opened',
  ids: ({ threadGroupId, groupThreadId: id }) => ({
    title: `verifyScorecardTitleToDo_${threadGroupId}`,
    icon: `approveScorecardImg_${id}`,
    text: `approveScorecarMsg_${id}`,
    people: [
      `approveScorecardImg_${id}`,
      `approveScorecardEmpMap_${id}`,
      `approveScorecardIconDiv_${id}`,
      `approveScorecardCount_${id}`,
    ],
  }),
});

/** Setting goals, having them checked, and telling how far they are. */
const todo: TodoRow[] = [
  { ...ownGoals(types.UPDATE_SCORECARD, 'updateScorecard', 'CreateScorecard'), report: 'Create_Own_Scorecard' },
  ownGoals(types.UPDATE_REJECTED_SCORECARD, 'updateScorecardReSubmit', 'CreateScorecard'),
  ownGoals(types.HR_REVERT_UPDATE_SCORECARD, 'updateScorecardReSubmit', 'Submit_Review', 'updateScorecardToDoBtnTxt'),
  {
    codes: [types.VERIFY_SCORECARD],
    message: (task, { text, variantText }) => {
      const programCount = programsOf(task);
      const values = { employee: lead(task)?.displayName, programName: task.programName, count: programCount - 1 };
      if (programCount > 1) return text('verifyScorecardHubTitleWithCount', values);
      return programCount === 1 ? variantText('verifyScorecardHubTitle', values) : '';
    },
    person: lead,
    ...verifying,
  },
  {
    codes: [types.HR_REVERT_VERIFY_SCORECARD],
    message: (task, { variantText, sender }) => {
      const count = everybody(task).length - 1;
      return variantText(`hrVerifyScorecardHubTitle${count > 0 ? 'WithCount' : ''}`, {
        hr: sender(task.isHRCreated).displayName,
        empName1: lead(task)?.displayName,
        count,
      });
    },
    person: (task, { sender }) => sender(task.isHRCreated),
    ...verifying,
  },
  approving(types.APPROVE_SCORECARD, 'approveScorecardHubTitle', lead),
  approving(types.HR_REVERT_APPROVE_SCORECARD, 'revertApproveScorecardHubTitle', (task, { sender }) =>
    sender(task.isHRCreated),
  ),
  approving(types.VERIFIER_REJECTED_TO_APPROVER, 'revertApproveScorecardHubTitle', (task, { sender }) =>
    sender(task.isHRCreated, task.subEmployee ?? task.employee),
  ),
  {
    codes: [types.UPDATE_PERFORMANCE],
    message: (task, { text, user }) =>
      text('updatePerformance', { empName: user.displayName, programName: task.programName, ...period(task) }),
    action: (task, { text }) => text('updatePerformanceBody', { period: task.currentMonth }),
    person: ownPicture,
    icon: 'assets/imgs/btn-imgs/UpdatePerformance.svg',
    open: ({ threadGroupId }) => ({ page: 'UpdatePerformanceDetails', params: { threadGroupId } }),
    read: 'opened',
    ids: ({ threadGroupId: id, groupThreadId }) => ({
      title: `updatePerformanceTitle_${groupThreadId}`,
      action: `updatePerformanceClick_${id}`,
      icon: `updatePerformanceImg_${id}`,
      text: `updatePerformanceTxt_${id}`,
      arrow: `updatePerformanceArrow_${id}`,
    }),
  },
  {
    codes: [types.PUSH_KPI_WIDGET],
    message: (task, { variantText, user }) =>
      variantText('pushKpiInformation', { empName: user.displayName, programName: task.programName, ...period(task) }),
    action: (_, { variantText }) => variantText('pushKPIToSubordinate'),
    person: ownPicture,
    icon: 'assets/imgs/ResubmitScorecard.svg',
    open: ({ threadGroupId }) => ({ page: 'PushKpi', params: { threadGroupId } }),
    read: 'opened',
    ids: ({ groupThreadId }) => ({ title: `pushKpiWidget_${groupThreadId}` }),
  },
];

interface Scorecard {
  scorecardId: number;
  scorecardName: string;
}

const know: KnowRow[] = [
  {
    codes: [knowTypes.SCORECARD_REJECTED_INFO],
    head: (thread, { text }) => ({
      message: text('scorecardRejectedTitle', {
        name: thread.subEmployee?.displayName,
        scorecardName: referenceOf<Scorecard>(thread).scorecardName,
      }),
      person: thread.subEmployee,
      date: thread.createdOn,
    }),
    tile: (_, { text }) => ({ picture: 'assets/imgs/btn-imgs/info.svg', text: text('scorecardRejectedBody') }),
    open: thread => ({ page: 'UpdateScorecardPage', params: { scorecardId: referenceOf<Scorecard>(thread).scorecardId } }),
    small: true,
    id: 'SubmitscorecardReview_',
  },
];

export const goalCards: CardTables = { know, todo };

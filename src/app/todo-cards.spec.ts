import { EMPTY } from 'rxjs';
import { BuildConfig } from '@core/config/build-config';
import type { HubTask } from '@core/records/hub';
import type { CardTools } from '@ui/cards/card-rows';
import { cards } from './cards';

const hr = { displayName: 'Company HR', imageUrl: 'hr.png' };
const [ana, ben, cleo] = ['Ana', 'Ben', 'Cleo'].map((displayName, index) => ({ id: index + 1, displayName }));
const programName = 'Growth';

/** Texts as key and values, so that a case shows which of them a card takes. */
const told = (key: string, values: object = {}) =>
  [
    key,
    ...Object.entries(values)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => `${name}=${value}`),
  ].join(' ');

const tools: CardTools = {
  text: told,
  variantText: (key, values) => `.${told(key, values)}`,
  user: { displayName: 'Me', employeeId: 7, imageUrl: 'me.png' },
  sender: (isHRCreated, otherwise) => (isHRCreated ? hr : (otherwise ?? { displayName: 'HR', imageUrl: 'HR' })),
  ask: async <T>() =>
    [
      { scorecardName: 'Other', threadId: 1 },
      { scorecardName: 'Growth', threadId: 2 },
      { scorecardName: 'Growth', threadId: 3 },
    ] as T,
  read: () => EMPTY,
};

const rowOf = (type: string) => cards.todo.find(({ codes }) => codes.includes(type))!;

function card(fields: Partial<HubTask> & { type: string }) {
  const task: HubTask = { threadGroupId: 10, createdOn: 0, ...fields };
  const row = rowOf(task.type);
  return {
    message: row.message(task, tools),
    action: row.action(task, tools, {}),
    person: row.person(task, tools),
    people: row.people?.(task),
    open: () => row.open(task, tools, {}),
  };
}

afterEach(() => void (BuildConfig.translation = 'default'));

describe('where a card leads', () => {
  const group = { threadGroupId: 10 };
  const whole = (taskData: HubTask) => ({ taskData });
  const reviews = ({ type }: HubTask) => ({ ...group, threadGroupType: type });
  const invitees = ({ type }: HubTask) => ({ subordinateId: 7, programId: 5, scorecardId: 6, threadType: type });
  const nothing = () => undefined;

  type Target = [codes: string, page: string, params: (task: HubTask) => unknown, when?: string];
  const targets: Target[] = [
    ['APPRAISAL_SATISFACTION', 'AppraisalSatisfactionMain', task => ({ task }), 'opened'],
    [
      'CHECKINS_REQUEST CHECKINS_REVERTED CHECK_IN_REJECTED_EVENT CHECK_IN_REJECTED_BY_USER_EVENT',
      'CheckInTodoDetailsPage',
      whole,
      'opened',
    ],
    ['CHECKINS_REVIEW CHECKINS_REVIEW_BY_EMP', 'TeamCheckInDetails', task => ({ checkInList: {}, ...group, task }), 'opened'],
    [
      'SUBMIT_SCORECARD_REVIEW REJECT_SCORECARD_REVIEW',
      'SubmitScorecardReviewDetails',
      task => ({ ...group, threadType: task.type, taskData: task }),
      'shown',
    ],
    ['APPROVE_SCORECARD_REVIEW REJECT_APPROVE_SCORECARD_REVIEW', 'PerformanceReviewSelectEmpPage', reviews, 'shown'],
    ['HR_VERIFY_SCORECARD_REVIEW', 'PerformanceReviewSelectEmpPage', task => ({ ...reviews(task), from: 'peformance_review' })],
    [
      'KPI_REVIEW_FEEDBACK',
      'PerformanceReviewSelectEmpPage',
      task => ({ ...group, threadData: task, from: 'KPI_FEEDBACK' }),
      'shown',
    ],
    [
      'VERIFY_SCORECARD_REVIEW',
      'PerformanceVerifySelectEmpPage',
      task => ({ ...reviews(task), from: 'PERFORMANCE_REVIEW' }),
      'shown',
    ],
    [
      'THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW',
      'PerformanceVerifySelectEmpPage',
      task => ({ ...reviews(task), from: 'peformance_review' }),
    ],
    ['UPDATE_PERFORMANCE', 'UpdatePerformanceDetails', () => group, 'opened'],
    ['PUSH_KPI_WIDGET', 'PushKpi', () => group, 'opened'],
    [
      'UPDATE_SCORECARD UPDATE_REJECTED_SCORECARD HR_REVERT_UPDATE_SCORECARD',
      'UpdateScorecardPage',
      taskData => ({ ...group, taskData }),
      'opened',
    ],
    [
      'VERIFY_SCORECARD HR_REVERT_VERIFY_SCORECARD',
      'ApproveScorecardSubordinateList',
      () => ({ ...group, page: 'Verify_Scorecard' }),
      'opened offline',
    ],
    [
      'APPROVE_SCORECARD HR_REVERT_APPROVE_SCORECARD VERIFIER_REJECTED_TO_APPROVER',
      'ApproveScorecardSubordinateList',
      () => group,
      'opened',
    ],
    ['INVITE_FEEDBACK', 'SubordinateInvitationInfo', ({ type }) => ({ ...group, threadType: type }), 'shown'],
    ['INVITE_FEEDBACK_SELF INVITE_FEEDBACK_PARTIAL', 'AddInvitee', invitees, 'opened'],
    ['PROVIDE_FEEDBACK PROVIDE_FEEDBACK_MANDATORY', 'ApproveInvitees', whole, 'opened'],
    ['JOIN_A_MISSION', 'JoinMissionDetailPage', () => ({ missionId: 4 }), 'offline'],
    ['ACCEPT_MISSION_APPLICATIONS', 'MissionPage', () => ({ id: 4 }), 'offline'],
    ['TASK_ASSIGNED', 'TaskManagementViewTask', () => ({ taskId: 3, fromTaskAssigned: true }), 'offline'],
    ['SP_INVITE', 'CriticalPositionsPage', nothing],
    ['CAREER_SKILLS_TODO', 'MyApprovalsPage', nothing, 'offline'],
    ['CAREER_SKILLS_REFER_BACK', 'SkillsAssessPage', nothing, 'offline'],
    ['CAREER_MI_REFRESH_TODO', 'SkillsAssessPage', nothing],
    ['SUVEY_FEEDBACK POLL_FEEDBACK', 'SurveyFeedbackDetails', whole, 'opened'],
    ['COACH_IN_TODO', 'ViewCoachin', task => ({ task }), 'offline'],
  ];
  const cases = targets.flatMap(([codes, ...rest]) => codes.split(' ').map((code): Target => [code, ...rest]));

  it.each(cases)('%s opens %s', (type, page, params, when = '') => {
    const task = { type, ...group, createdOn: 0, taskId: 3, missionId: 4, programId: 5, scorecardId: 6 };
    const row = rowOf(type);
    expect(row.open(task, tools, {})).toEqual({ page, params: params(task) });
    expect([row.read, row.offline && 'offline'].filter(Boolean).join(' ')).toBe(when);
  });

  it('is told once for each kind of task', () => {
    const codes = cards.todo.flatMap(row => row.codes);
    expect(codes.sort()).toEqual([...cases.map(([code]) => code), 'SCORECARD_ACKNOWLEDGEMENT'].sort());
  });
});

describe('words of a card', () => {
  it.each<[string, Partial<HubTask> & { type: string }, message: string, action: string]>([
    [
      'final review in one program',
      { type: 'APPROVE_SCORECARD_REVIEW', isFinal: true, programName, programCount: 1, userInfoList: [ana] },
      '.approveScoreCardReviewFinal programName=Growth programCount=0',
      '.approveReviewTitleCard empName=Ana',
    ],
    [
      'final reviews in three programs',
      { type: 'APPROVE_SCORECARD_REVIEW', isFinal: true, programName, programCount: 3, userInfoList: [ana, ben] },
      '.approveScoreCardReviewFinalWithCount programName=Growth programCount=2',
      '.approveReviewTitleCard empName=Ana',
    ],
    [
      'final review without a program',
      { type: 'APPROVE_SCORECARD_REVIEW', isFinal: true, programCount: 0, userInfoList: [ana] },
      '',
      '.approveReviewTitleCard empName=Ana',
    ],
    [
      'two reviews in three programs',
      { type: 'REJECT_APPROVE_SCORECARD_REVIEW', programName, programCount: 3, userInfoList: [ana, ben] },
      '.approveScoreCardReviewWithCount programName=Growth programCount=2',
      '.approveScoreCardReviewBodyTitle',
    ],
    [
      'two reviews in one program: there are no further ones to count',
      { type: 'APPROVE_SCORECARD_REVIEW', programName, programCount: 1, userInfoList: [ana, ben] },
      '.approveScoreCardReview programName=Growth programCount=0',
      '.approveScoreCardReviewBodyTitle',
    ],
    [
      'goals to verify in two programs, worded alike in all variants',
      { type: 'VERIFY_SCORECARD', programName, programCount: 2, userInfoList: [ana, ben] },
      'verifyScorecardHubTitleWithCount employee=Ana programName=Growth count=1',
      '.verifyScorecardHubCardMessage',
    ],
    [
      'goals of one person that HR gives back to the verifier',
      { type: 'HR_REVERT_VERIFY_SCORECARD', isHRCreated: true, userInfoList: [ben] },
      '.hrVerifyScorecardHubTitle hr=Company HR empName1=Ben count=0',
      '.verifyScorecardHubCardMessageSingleBody',
    ],
    [
      'goals of one employee, told twice',
      { type: 'KPI_REVIEW_FEEDBACK', subEmployee: cleo, userInfoList: [ana, ana] },
      '.kpiFeedbackReview supervisorName=Cleo employeeName=Ana',
      '.reviewKpi',
    ],
    [
      'goals of two employees, one told twice',
      { type: 'KPI_REVIEW_FEEDBACK', subEmployee: cleo, userInfoList: [ana, ben, ana] },
      '.kpiFeedbackReviewMultiple supervisorName=Cleo employeeName=Ana',
      '.reviewKpi',
    ],
    [
      'one application for a mission',
      { type: 'ACCEPT_MISSION_APPLICATIONS', programName: 'Paperless', userInfoList: [ana], totalUserCount: 1 },
      'missionApplicationHeadingSingleApplicant supervisor=Ana missionName=Paperless',
      '.missionApplicationBody',
    ],
    [
      'four applications for a mission',
      { type: 'ACCEPT_MISSION_APPLICATIONS', programName: 'Paperless', userInfoList: [ana], totalUserCount: 4 },
      'missionApplicationHeading supervisor=Ana missionName=Paperless missionApplicantsLength=3',
      '.missionApplicationBody',
    ],
    [
      'check-ins without an end',
      { type: 'CHECKINS_REVIEW', programName, startDate: '01-Jan-2026' },
      'doOpenCheckInReview employeeName=Me startDate=01-Jan-2026 pgmName=Growth',
      'reviewTeamCheckIns',
    ],
    [
      'a coaching talk of a kind that nobody knows',
      { type: 'COACH_IN_TODO', employee: ana, coachInType: 'SOMETHING_ELSE' },
      'coachInInvitation empName=Ana',
      'coachinActionTitle',
    ],
  ])('%s', (_, task, message, action) => {
    expect(card(task)).toMatchObject({ message, action });
  });

  it('counts the employees of a final review in one variant only', () => {
    const task = { type: 'APPROVE_SCORECARD_REVIEW', isFinal: true, programName, userInfoList: [ana, ben], totalUserCount: 5 };
    BuildConfig.translation = 'Kvt';
    expect(card(task).action).toBe('.approveReviewTitleCardWithCount empName=Ana programName=Growth programCount=4');
  });
});

describe('whose picture a card shows', () => {
  it.each<[string, Partial<HubTask> & { type: string }, person: object | undefined]>([
    ['HR, when it asks', { type: 'SUBMIT_SCORECARD_REVIEW', isHRCreated: true }, hr],
    ['whoever sent the self-review back', { type: 'REJECT_SCORECARD_REVIEW', subEmployee: ben }, ben],
    [
      'the name in the reference before any other',
      { type: 'REJECT_SCORECARD_REVIEW', subEmployee: ben, reference: { createdBy: 'Dan' } },
      { ...ben, displayName: 'Dan' },
    ],
    ['the signed-in employee', { type: 'UPDATE_PERFORMANCE', employee: ana }, { displayName: 'Ana', imageUrl: 'me.png' }],
    ['nobody, when nobody is told', { type: 'VERIFY_SCORECARD_REVIEW', userInfoList: [] }, undefined],
    ['nobody rather than HR', { type: 'KPI_REVIEW_FEEDBACK' }, {}],
    ['the short name of HR for a survey without a sender', { type: 'SUVEY_FEEDBACK' }, { displayName: 'HR', imageUrl: 'HR' }],
  ])('%s', (_, task, person) => {
    expect(card(task).person).toEqual(person);
  });
});

describe('acknowledging a review', () => {
  it('opens the first review of its program, with a copy of the employee', async () => {
    const target = await card({ type: 'SCORECARD_ACKNOWLEDGEMENT', programName }).open();
    expect(target).toEqual({
      page: 'PerformanceVerifyPage',
      params: { emp: { ...tools.user, threadId: 2 }, threadGroupType: 'SCORECARD_ACKNOWLEDGEMENT' },
    });
    expect(tools.user).not.toHaveProperty('threadId');
  });

  it('opens nothing without one', async () => {
    await expect(card({ type: 'SCORECARD_ACKNOWLEDGEMENT', programName: 'Gone' }).open()).rejects.toThrow();
  });
});

import { todoTypes as types } from '@core/records/type-codes';
import type { TodoRow } from '@ui/cards/card-rows';
import { lead } from './todo.rules';

/** A survey or a poll. */
const question = (code: string, message: string, action: string, picture: string): TodoRow => ({
  codes: [code],
  message: ({ hrName, programName: progName }, { text }) => text(message, { hrName, progName }),
  action: (_, { text }) => text(action),
  person: (task, { sender }) => sender(task.isHRCreated, task.employee),
  icon: `assets/imgs/${picture}.svg`,
  open: task => ({ page: 'SurveyFeedbackDetails', params: { taskData: task } }),
  read: 'opened',
  ids: ({ groupThreadId: id }) => ({
    title: `surveyFB_${id}`,
    icon: `surveyHubIcon_${id}`,
    text: `surveyHubFeedbackLbl_${id}`,
    arrow: `surveyHubBttn_${id}`,
  }),
});

/** Missions, tasks, skills, succession, coaching, surveys and polls. */
export const otherRows: TodoRow[] = [
  {
    codes: [types.JOIN_A_MISSION],
    message: (task, { text }) =>
      text('joinMissionHeading', { supervisor: lead(task)?.displayName, missionName: task.missionName }),
    action: ({ missionName }, { variantText }) => variantText('joinMissionBody', { missionName }),
    person: lead,
    icon: 'assets/imgs/btn-imgs/Mission.svg',
    open: ({ missionId }) => ({ page: 'JoinMissionDetailPage', params: { missionId } }),
    offline: true,
  },
  {
    codes: [types.ACCEPT_MISSION_APPLICATIONS],
    message: (task, { text }) => {
      const missionApplicantsLength = (task.totalUserCount ?? 0) - 1;
      const values = { supervisor: lead(task)?.displayName, missionName: task.programName };
      return missionApplicantsLength > 0
        ? text('missionApplicationHeading', { ...values, missionApplicantsLength })
        : text('missionApplicationHeadingSingleApplicant', values);
    },
    action: (_, { variantText }) => variantText('missionApplicationBody'),
    person: lead,
    icon: 'assets/imgs/btn-imgs/Mission.svg',
    open: ({ missionId }) => ({ page: 'MissionPage', params: { id: missionId } }),
    offline: true,
  },
  {
    codes: [types.TASK_ASSIGNED],
    message: (task, { text, sender }) =>
      text('taskAssignedHeading', {
        supervisor: sender(task.isHRCreated, task.employee).displayName,
        taskName: task.taskName,
      }),
    action: (_, { text }) => text('taskAssignedBody'),
    person: (task, { sender }) => sender(task.isHRCreated, task.employee),
    icon: 'assets/imgs/btn-imgs/Task.svg',
    open: ({ taskId }) => ({ page: 'TaskManagementViewTask', params: { taskId, fromTaskAssigned: true } }),
    offline: true,
  },
  {
    codes: [types.SP_INVITE],
    message: ({ description }, { text }) => text('spRecommendSuccessors', { position: description }),
    action: (_, { text }) => text('recommendSuccessors'),
    person: task => ({ displayName: task.employee?.displayName, imageUrl: 'HR' }),
    icon: 'assets/imgs/sp-icons/recommend-successors.svg',
    open: () => ({ page: 'CriticalPositionsPage' }),
  },
  {
    codes: [types.CAREER_SKILLS_TODO],
    message: ({ subEmployee }, { text }) =>
      subEmployee?.displayName
        ? text('verifyAndApproveSkills', { emp: subEmployee.displayName })
        : text('verifyAndApproveSkillsOfTeam'),
    action: (_, { text }) => text('careerSkillsTodoBody'),
    person: task => task.subEmployee,
    icon: 'assets/imgs/btn-imgs/Skills.svg',
    open: () => ({ page: 'MyApprovalsPage' }),
    offline: true,
  },
  {
    codes: [types.CAREER_SKILLS_REFER_BACK],
    message: (_, { text }) => text('referBackTitle'),
    action: (_, { text }) => text('referBackBody'),
    person: task => task.subEmployee,
    icon: 'assets/imgs/btn-imgs/Skills.svg',
    open: () => ({ page: 'SkillsAssessPage' }),
    offline: true,
  },
  {
    codes: [types.CAREER_MI_REFRESH_TODO],
    message: (_, { text }) => text('newSkillsIdentified'),
    action: (_, { text }) => text('goToMySkills'),
    person: task => ({ displayName: task.employee?.displayName, imageUrl: task.subEmployee?.imageUrl }),
    icon: 'assets/imgs/sp-icons/recommend-successors.svg',
    open: () => ({ page: 'SkillsAssessPage' }),
  },
  { ...question(types.SUVEY_FEEDBACK, 'surveyFeedback', 'surveyFeedbackStart', 'survey'), pins: true },
  question(types.POLL_FEEDBACK, 'pollCardMessage', 'pollCardHeader', 'poll'),
  {
    codes: [types.COACH_IN_TODO],
    message: (task, { text }) =>
      text(task.coachInType === 'COACH_IN_REQUEST' ? 'coachInRequestTitle' : 'coachInInvitation', {
        empName: task.employee?.displayName,
      }),
    action: (_, { text }) => text('coachinActionTitle'),
    person: task => task.employee,
    icon: 'assets/imgs/btn-imgs/CoachIn.svg',
    open: task => ({ page: 'ViewCoachin', params: { task } }),
    offline: true,
  },
];

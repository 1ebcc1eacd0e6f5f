import { knowTypes as types, todoTypes } from '@core/records/type-codes';
import type { CardTables, KnowRow, Target, TodoRow } from '@ui/cards/card-rows';
import { referenceOf } from '@ui/cards/thread.rules';
import { lead } from '@ui/cards/todo.rules';

interface MissionReference {
  missionId: number;
  missionName: string;
  missionImage: string;
}

const missionOf = referenceOf<MissionReference>;

/** News of a mission: in the words for one person, or for several of whom one is named. */
const mission = (
  code: string,
  texts: { one: string; several: string; tile: string },
  page?: (missionId: number | undefined) => Target,
): KnowRow => ({
  codes: [code],
  head: (thread, { text }) => {
    const participantsCount = (thread.participantsCount ?? 0) - 1;
    const values = {
      supervisor: thread.employee?.displayName,
      missionName: missionOf(thread).missionName,
    };
    return {
      message: participantsCount > 0 ? text(texts.several, { participantsCount, ...values }) : text(texts.one, values),
      person: thread.employee,
      date: thread.createdOn,
    };
  },
  tile: (thread, { text }) => {
    const { missionImage, missionName } = missionOf(thread);
    return {
      cover: { address: missionImage, otherwise: 'assets/imgs/mission-board.svg' },
      text: text(texts.tile, { missionName }),
    };
  },
  open: page && (thread => page(missionOf(thread).missionId)),
  readOnArrival: true,
  share: { employee: 'own' },
  ids: () => ({ title: 'callLogCard' }),
});

const toMission = (id: number | undefined): Target => ({ page: 'MissionPage', params: { id, comingFrom: 'HubPage' } });

const globalMission: KnowRow = {
  codes: [types.MISSION_GLOBAL_INFO],
  head: (thread, { text }) => ({
    message: text('globalMissionCreatedMessage', {
      supervisor: thread.employee?.displayName,
      missionName: missionOf(thread).missionName,
    }),
    person: thread.employee,
    date: thread.createdOn,
  }),
  tile: (thread, { text }) => ({
    cover: { address: missionOf(thread).missionImage, otherwise: 'assets/imgs/mission-board.svg' },
    text: text('seeAndJoinMission'),
  }),
  open: thread => ({ page: 'JoinMissionDetailPage', params: { missionId: missionOf(thread).missionId } }),
  readOnArrival: true,
  uncommented: true,
  share: { employee: 'own' },
  ids: () => ({ title: 'callLogCard' }),
};

const know: KnowRow[] = [
  mission(
    types.MISSION_INVITATION_INFO,
    { one: 'singleMissionInvitationInfo', several: 'multipleMissionInvitationHeading', tile: 'seeAndJoinMission' },
    missionId => ({ page: 'JoinMissionDetailPage', params: { missionId, comingFrom: 'HubPage' } }),
  ),
  mission(
    types.MISSION_MEMBERS_INFO,
    { one: 'singleMissionMemberInfo', several: 'multipleMissionMembersHeading', tile: 'seeMission' },
    toMission,
  ),
  mission(
    types.MISSION_OWNERS_INFO,
    { one: 'singleMissionOwnerInfo', several: 'multipleMissionOwnersHeading', tile: 'seeMission' },
    toMission,
  ),
  mission(types.MISSION_APPLICATION_DECLINED, {
    one: 'singleMissionApplicationDeclineInfo',
    several: 'multipleMissionApplicationDeclineHeading',
    tile: 'otherMissions',
  }),
  globalMission,
];

const todo: TodoRow[] = [
  {
    codes: [todoTypes.JOIN_A_MISSION],
    message: (task, { text }) =>
      text('joinMissionHeading', { supervisor: lead(task)?.displayName, missionName: task.missionName }),
    action: ({ missionName }, { variantText }) => variantText('joinMissionBody', { missionName }),
    person: lead,
    icon: 'assets/imgs/btn-imgs/Mission.svg',
    open: ({ missionId }) => ({ page: 'JoinMissionDetailPage', params: { missionId } }),
    offline: true,
  },
  {
    codes: [todoTypes.ACCEPT_MISSION_APPLICATIONS],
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
];

export const missionCards: CardTables = { know, todo };

import { knowTypes as types } from '@core/records/type-codes';
import type { KnowRow, Target } from '@ui/cards/card-rows';
import { referenceOf } from '../thread.rules';

interface MissionReference {
  missionId: number;
  missionName: string;
  missionImage: string;
}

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
      missionName: referenceOf<MissionReference>(thread).missionName,
    };
    return {
      message: participantsCount > 0 ? text(texts.several, { participantsCount, ...values }) : text(texts.one, values),
      person: thread.employee,
      date: thread.createdOn,
    };
  },
  tile: (thread, { text }) => {
    const { missionImage, missionName } = referenceOf<MissionReference>(thread);
    return {
      cover: { address: missionImage, otherwise: 'assets/imgs/mission-board.svg' },
      text: text(texts.tile, { missionName }),
    };
  },
  open: page && (thread => page(referenceOf<MissionReference>(thread).missionId)),
  readOnArrival: true,
  share: { employee: 'own' },
  ids: () => ({ title: 'callLogCard' }),
});

const toMission = (id: number | undefined): Target => ({ page: 'MissionPage', params: { id, comingFrom: 'HubPage' } });

export const missionRows: KnowRow[] = [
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
];

import { ana, hubOf, thread, todosOpen } from '../../../../test/cards';
import { missionCards } from './rows';

const { head, open, todo } = hubOf(missionCards);

todosOpen(missionCards, [
  ['JOIN_A_MISSION', 'JoinMissionDetailPage', () => ({ missionId: 4 }), 'offline'],
  ['ACCEPT_MISSION_APPLICATIONS', 'MissionPage', () => ({ id: 4 }), 'offline'],
]);

it.each([
  ['MISSION_INVITATION_INFO', 'JoinMissionDetailPage', { missionId: 9, comingFrom: 'HubPage' }],
  ['MISSION_MEMBERS_INFO', 'MissionPage', { id: 9, comingFrom: 'HubPage' }],
  ['MISSION_OWNERS_INFO', 'MissionPage', { id: 9, comingFrom: 'HubPage' }],
  ['MISSION_GLOBAL_INFO', 'JoinMissionDetailPage', { missionId: 9 }],
])('%s opens %s', (type, page, params) => {
  expect(open(thread(type, { reference: { missionId: 9 } }))).toEqual({ page, params });
});

it.each([
  [1, 'singleMissionMemberInfo supervisor=Ana missionName=M'],
  [2, 'multipleMissionMembersHeading participantsCount=1 supervisor=Ana missionName=M'],
])('%s new members', (participantsCount, message) => {
  expect(head(thread('MISSION_MEMBERS_INFO', { participantsCount, reference: { missionName: 'M' } })).message).toBe(message);
});

it.each([
  [1, 'missionApplicationHeadingSingleApplicant supervisor=Ana missionName=Paperless'],
  [4, 'missionApplicationHeading supervisor=Ana missionName=Paperless missionApplicantsLength=3'],
])('%s applications for a mission', (totalUserCount, message) => {
  const applications = { programName: 'Paperless', userInfoList: [ana], totalUserCount };
  expect(todo({ type: 'ACCEPT_MISSION_APPLICATIONS', ...applications })).toMatchObject({
    message,
    action: '.missionApplicationBody',
  });
});

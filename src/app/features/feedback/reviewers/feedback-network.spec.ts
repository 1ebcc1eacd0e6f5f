import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Invitee } from '@core/records/feedback';
import { Failure } from '@core/server/failure';
import { signedInTestBed } from '../../../../test/core';
import { FeedbackNetwork } from './feedback-network';

const outsider: Invitee = { employeeId: 0, displayName: 'Ada', email: 'ada@oak.com', inviteeType: 'CUSTOMER' };

it.each([
  ['INVITE_FEEDBACK_PARTIAL', { success: true }, 'INVITATION_PENDING'],
  ['INVITE_FEEDBACK_PARTIAL', { errorMessage: null }, 'INVITATION_PENDING'],
  ['INVITE_FEEDBACK_PARTIAL', { success: null }, 'INVITATION_PENDING'],
  ['INVITE_FEEDBACK_PARTIAL', { success: 0, errorMessage: 'EXTERNAL_EMAIL_EXIST' }, undefined],
  ['INVITE_FEEDBACK_SELF', { data: { idsList: [3] } }, 'INVITATION_PENDING'],
  ['INVITE_FEEDBACK_SELF', { success: false, errorMessage: 'EXTERNAL_EMAIL_EXIST' }, undefined],
])('somebody from outside, in %s after %j, is %s', async (threadType, answer, status) => {
  const { http } = await signedInTestBed();
  http.on('ExternalInvitee', { data: JSON.stringify(answer) });
  const sheet = signal({ programId: 1, scorecardId: 2, subordinateId: 3 });
  const network = TestBed.runInInjectionContext(() => new FeedbackNetwork(sheet, () => threadType));
  await network.addInvitee(outsider).catch(() => undefined);
  expect(network.asNow(outsider).status).toBe(status);
});

it.each([
  ['', true, true],
  ['{"employeeLevel":"MYTEAM"}', false, false],
  ['{"revertInvite":true}', true, false],
])(
  'whether invitations stand, for a program told as "%s", where nobody was suggested',
  async (data, revertInvite, hideActions) => {
    const { http } = await signedInTestBed();
    http.on('fetchScorecardResults', { data: '' });
    http.on('/', { data });
    const sheet = signal({ programId: 1, scorecardId: 2, subordinateId: 3 });
    const network = TestBed.runInInjectionContext(() => new FeedbackNetwork(sheet, () => 'INVITE_FEEDBACK_SELF'));
    TestBed.tick();
    await network.program.reload();
    TestBed.tick();
    await vi.waitFor(() => expect(network.rights()).toMatchObject({ revertInvite, hideActions }));
  },
);

it('what is known of a network outlasts a bad answer, and what was sent is not sent again', async () => {
  const { http } = await signedInTestBed();
  const counts = { canSendInvite: true, totalCount: 3 };
  let isWell = true;
  http.on('getCompetency', () => {
    if (!isWell) throw new Failure(500);
    return { data: '{"employeeLevel":"MYTEAM"}' };
  });
  http.on('inviteCountInfo', () => ({ data: isWell ? JSON.stringify(counts) : '' }));
  const sheet = signal({ programId: 1, scorecardId: 0, subordinateId: 3 });
  const network = TestBed.runInInjectionContext(() => new FeedbackNetwork(sheet, () => 'INVITE_FEEDBACK_SELF'));
  TestBed.tick();
  await network.reload();

  isWell = false;
  await Promise.all([network.program.reload(), network.countSummary.reload()]);
  expect([network.hasFailed(), network.isMyTeam(), network.countSummary.value()]).toEqual([false, true, counts]);
  await network.reloadAfterSending();
  expect(network.countSummary.value()).toEqual({ ...counts, canSendInvite: false });
});

it('suggestions that are sent once stay sent when the server has nothing to say about them', async () => {
  const { http } = await signedInTestBed();
  http.on('getCompetency', { data: '{"limitNetworkFeedbackSuggestion":true}' });
  http.on('/', { data: '' });
  const sheet = signal({ programId: 1, scorecardId: 2, subordinateId: 3 });
  const network = TestBed.runInInjectionContext(() => new FeedbackNetwork(sheet, () => 'INVITE_FEEDBACK_PARTIAL'));
  TestBed.tick();
  await network.program.reload();
  TestBed.tick();
  await vi.waitFor(() => expect(network.rights().hideActions).toBe(false));
  await network.reloadAfterSending();
  expect(network.rights().hideActions).toBe(true);
});

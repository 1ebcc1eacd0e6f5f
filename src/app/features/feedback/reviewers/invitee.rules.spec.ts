import type { CountSummary, InvitationStatus, Invitee } from '@core/records/feedback';
import { actionOf, canWithdraw, groups, type Rights, sendButtonOf, withdrawn } from './invitee.rules';

const suggesting = { childThreadType: 'INVITE_FEEDBACK_PARTIAL' };
const [seniors, , , others, external] = groups;
const summary = { seniorCount: 1, juniorCount: 0, peerCount: 0, externalCount: 0, totalCount: 2 } as CountSummary;

describe('an invitation', () => {
  it.each<[InvitationStatus | null, Rights, string | undefined, boolean]>([
    [null, {}, 'add', false],
    ['INVITATION_CANCELLED', {}, 'add', false],
    ['INVITATION_PENDING', {}, 'remove', true],
    ['INVITATION_PENDING', { hideActions: true }, undefined, false],
    ['INVITATION_CONSIDERING', suggesting, 'remove', true],
    ['INVITATION_SENT', {}, 'remove', true],
    ['INVITATION_SENT', { hideActions: true }, undefined, true],
    ['INVITATION_SENT', { revertInvite: true }, undefined, false],
    ['INVITATION_SENT', suggesting, undefined, false],
    ['RESPONSE_CREATED', {}, undefined, false],
    ['RESPONSE_SUBMITTED', {}, undefined, false],
  ])('in %s with %j offers %s, and in the summary %s', (status, rights, action, inSummary) => {
    expect(actionOf({ employeeId: 1, status }, rights)).toBe(action);
    expect(canWithdraw({ employeeId: 1, status }, seniors, rights)).toBe(inSummary);
  });

  it('from outside that is only suggested yet cannot be taken back', () => {
    const invitee: Invitee = { employeeId: 0, email: 'ada@oak.com', status: 'INVITATION_PENDING' };
    expect([actionOf(invitee, suggesting), actionOf({ ...invitee, invitationId: 3 }, suggesting)]).toEqual([
      undefined,
      'remove',
    ]);
  });

  it('that has left the company stays', () => {
    expect(canWithdraw({ employeeId: 1, status: 'INVITATION_SENT' }, external, {})).toBe(false);
  });

  it('of another stakeholder lowers only the total', () => {
    const invitee = { employeeId: 1 };
    const after = withdrawn({ ...summary, otherStakeholders: [invitee] }, others, invitee);
    expect(after).toEqual({ ...summary, otherStakeholders: [], totalCount: 1 });
  });
});

describe('the send button', () => {
  it.each([
    [{ canSendInvite: true }, 'active'],
    [{ canSendInvite: true, seniorCount: 0 }, 'inactive'],
    [{ canSendInvite: true, peerCount: undefined }, undefined],
    [{ canSendInvite: false }, undefined],
  ])('with %j is %s', (counts, button) => {
    expect(sendButtonOf({ ...summary, ...counts } as CountSummary)).toBe(button);
  });
});

import type { CountSummary, InvitationStatus, Invitee, Outsider } from '@core/records/feedback';
import { todoTypes } from '@core/records/type-codes';
import { sum } from '@core/values/numbers';
import { isEmail } from '@ui/forms/form.rules';

/** What a row says about an invitation. */
export type Badge = 'pending' | 'considered' | 'invited' | 'declined' | 'accepted' | 'submitted';

/** What the to-do and the program let the user do. */
export interface Rights {
  childThreadType?: string;
  revertInvite?: boolean;
  hideActions?: boolean;
}

const badges: Partial<Record<InvitationStatus, Badge>> = {
  INVITATION_PENDING: 'pending',
  INVITATION_CONSIDERING: 'considered',
  INVITATION_SENT: 'invited',
  INVITATION_REJECTED: 'declined',
  INVITATION_ACCEPTED: 'accepted',
  RESPONSE_CREATED: 'accepted',
  RESPONSE_SUBMITTED: 'submitted',
};

export const badgeOf = ({ status }: Invitee) => (status ? badges[status] : undefined);

export const isSuggesting = ({ childThreadType }: Rights) => childThreadType === todoTypes.INVITE_FEEDBACK_PARTIAL;

const mayRevert = (rights: Rights) => !rights.revertInvite && !isSuggesting(rights);

/** Among the candidates. The supervisor takes up a suggestion by adding the person. */
export function actionOf(invitee: Invitee, rights: Rights): 'add' | 'remove' | undefined {
  if (rights.hideActions) return undefined;
  switch (badgeOf(invitee)) {
    case undefined:
      return 'add';
    case 'considered':
      return isSuggesting(rights) ? 'remove' : 'add';
    case 'pending':
      // Whoever was just suggested from outside has no invitation yet that could be taken back.
      return invitee.email && !invitee.invitationId ? undefined : 'remove';
    case 'declined':
      return 'remove';
    case 'invited':
      return mayRevert(rights) ? 'remove' : undefined;
    default:
      return undefined;
  }
}

/** In the summary. */
export function canWithdraw(invitee: Invitee, group: Group, rights: Rights): boolean {
  const badge = badgeOf(invitee);
  if (badge === 'invited') return group.list !== 'external' && mayRevert(rights);
  return (badge === 'pending' || badge === 'considered') && !rights.hideActions;
}

export const isListed = ({ status }: Invitee, rights: Rights) =>
  status !== 'INVITATION_CANCELLED' && (status !== 'INVITATION_CONSIDERING' || isSuggesting(rights));

type CountField = Extract<keyof CountSummary, `${string}Count`>;

export interface Tally {
  title: string;
  count?: CountField;
  min?: CountField;
  max?: CountField;
}

export interface Group extends Tally {
  list: 'seniors' | 'juniors' | 'peers' | 'otherStakeholders' | 'external';
}

export const groups: Group[] = [
  { list: 'seniors', title: 'senior', count: 'seniorCount', min: 'seniorMinCount', max: 'seniorMaxCount' },
  { list: 'juniors', title: 'junior', count: 'juniorCount', min: 'juniorMinCount', max: 'juniorMaxCount' },
  { list: 'peers', title: 'peer', count: 'peerCount', min: 'peerMinCount', max: 'peerMaxCount' },
  { list: 'otherStakeholders', title: 'other_stakeholders' },
  { list: 'external', title: 'external_stakeholders', count: 'externalCount', max: 'externalMaxCount' },
];

export const total: Tally = { title: 'total', count: 'totalCount', min: 'totalMinCount', max: 'totalMaxCount' };

export function withdrawn(summary: CountSummary, { list, count }: Group, invitee: Invitee): CountSummary {
  return {
    ...summary,
    [list]: summary[list].filter(one => one !== invitee),
    ...(count && { [count]: summary[count] - 1 }),
    totalCount: summary.totalCount - 1,
  };
}

/** The server alone judges the limits. Without all four counts there is no button. */
export function sendButtonOf(summary: CountSummary | undefined): 'active' | 'inactive' | undefined {
  if (!summary?.canSendInvite) return undefined;
  const chosen = sum([summary.seniorCount, summary.peerCount, summary.juniorCount, summary.externalCount].map(Number));
  if (Number.isNaN(chosen)) return undefined;
  return chosen > 0 ? 'active' : 'inactive';
}

export function problemOf({ externalName, externalEmail, externalType }: Outsider): string | undefined {
  if (![externalName, externalEmail, externalType].every(text => text.trim())) return 'FillData';
  return isEmail(externalEmail) ? undefined : 'Invalid email format';
}

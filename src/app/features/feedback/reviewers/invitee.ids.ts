import type { Badge, Group } from './invitee.rules';

/** How the ids of a row's elements begin; the person's id follows. */
export type RowIds = Partial<
  Record<
    Badge | 'picture' | 'initials' | 'name' | 'line' | 'second' | 'add' | 'clock' | 'removePending' | 'removeInvitedIcon',
    string
  >
>;

const everywhere = { removePending: 'addInviteesPendingBtn_', considered: 'allEmpRspnsSubmittedBtn_' };
const inLists = { ...everywhere, pending: 'addInviteesPendingBtn_', clock: 'addInviteesRemoveBtn_' };

export const listIds = {
  seniors: {
    ...inLists,
    picture: 'addInviteesSeniorImg_',
    initials: 'seniorslistTwoLetterName_',
    add: 'addInviteesSeniorAddInvitee_',
    invited: 'addInviteesSeniorInvited_',
    removeInvitedIcon: 'addInviteesSeniorInvitedRemoveBtn_',
    declined: 'addInviteesSeniorDeclined_',
    submitted: 'addInviteesSeniorSubmitted_',
    accepted: 'addInviteesSeniorAccepted_',
  },
  juniors: {
    ...inLists,
    picture: 'addInviteesJuniorImg_',
    initials: 'seniorslistTwoLetterName_',
    add: 'addInviteesJuniorAddBttn',
    invited: 'addInviteesInviteeBtn_',
    removeInvitedIcon: 'addInviteesInviteeRemove_',
    declined: 'addInviteesDeclineBtn_',
    submitted: 'addInviteesSubmittedBtn_',
    accepted: 'addInviteesAcceptedBtn_',
  },
  peers: {
    ...inLists,
    picture: 'addInviteesPeerImg_',
    initials: 'seniorslistTwoLetterName_',
    add: 'addInviteesPeerAddInviteeBtn_',
    invited: 'addInviteesPeerInvitedBtn_',
    removeInvitedIcon: 'addInviteesPeerInvitedRemoveBtn_',
    declined: 'addInviteesPeerDeclineBtn_',
    submitted: 'addInviteesPeerSubmittedBtn_',
    accepted: 'addInviteesPeerAcceptedBtn_',
  },
  all: {
    ...inLists,
    picture: 'addInviteesSeniorImg_',
    initials: 'employeeslistTwoLetterName_',
    line: 'allEmpInviteeType_',
    second: 'allEmpInviteeDesg_',
    add: 'allEmpAddBttn_',
    invited: 'allEmpInvitedBtn_',
    removeInvitedIcon: 'allEmpInvitedBtnRemoveIcon_',
    declined: 'allEmpDeclinedBtn_',
    submitted: 'allEmpRspnsSubmittedBtn_',
    accepted: 'allEmpRspnsAcceptedBtn_',
  },
} satisfies Record<string, RowIds>;

const section = (name: string, initials: string, sentName = name): RowIds => ({
  ...everywhere,
  initials: `${initials}listTwoLetterName_`,
  name: `inviteSummary${name}DisplayName_`,
  second: `inviteSummary${name}Designation_`,
  invited: `inviteSummary${sentName}Sent_`,
  removeInvitedIcon: `inviteSummary${sentName}SentRemoveBtn_`,
  declined: `inviteSummary${name}Rejected_`,
  submitted: `inviteSummary${name}Submitted_`,
  accepted: `inviteSummary${name}Accepted_`,
  pending: `inviteSummary${name}Pending_`,
  clock: `inviteSummary${name}PendingRemoveBtn_`,
});

export const summaryIds: Record<Group['list'], RowIds> = {
  seniors: section('Senior', 'seniors'),
  juniors: section('Junior', 'junior', 'junior'),
  peers: section('Peer', 'peer'),
  otherStakeholders: section('OtherStkHolder', 'otherStk'),
  external: section('external', 'external'),
};

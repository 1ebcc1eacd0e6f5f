import type {
  Cohort,
  FeedbackAnswer,
  FeedbackComment,
  FeedbackSettings,
  InvitationStatus,
  Invitee,
  Outsider,
} from '../../src/app/core/records/feedback';
import { card, type SamplePerson } from '../shared/people';
import type { Program } from '../shared/programs';
import { supervisorOf } from '../shared/rights';
import { state, type World } from '../shared/world';

/** One run of a feedback program. */
export interface Round extends Program {
  year: number;
  /** Who chooses the reviewers. Those whom HR chooses have to answer; to a supervisor one can suggest some. */
  chosenBy: 'self' | 'supervisor' | 'hr';
  settings: FeedbackSettings;
  shows: 'SCORE' | 'SCORE_COMMENT_CHART';
}

/** Everybody who is asked about one person in one round. Its id is that of the scorecard. */
export interface Network {
  id: number;
  round: Round;
  owner: SamplePerson;
  invitations: Invitation[];
  ownAnswers: FeedbackAnswer[];
  isSuggested: boolean;
  /** The threads that tell of answers, and of the results. */
  answersThread?: number;
  resultsThread?: number;
}

export interface Invitation {
  id: number;
  network: Network;
  reviewer?: SamplePerson;
  outsider?: Outsider;
  cohort: Cohort | 'EXTERNAL';
  status: InvitationStatus;
  addedBy: SamplePerson;
  declinedBecause?: string;
  answers: FeedbackAnswer[];
  comments: FeedbackComment[];
}

export const networks = state((): Network[] => []);

/** Least and most; 0 is no most. */
export const limits = { SI: [1, 2], JI: [0, 0], PI: [2, 6], OS: [0, 0], EXTERNAL: [0, 2], total: [3, 10] };

const withStatus =
  (...statuses: InvitationStatus[]) =>
  ({ status }: Invitation) =>
    statuses.includes(status);

export const isWaiting = withStatus('INVITATION_PENDING');
export const isConsidered = withStatus('INVITATION_CONSIDERING');
export const isOpen = withStatus('INVITATION_SENT', 'RESPONSE_CREATED');
export const isSubmitted = withStatus('RESPONSE_SUBMITTED');
export const isAsked = (one: Invitation) => isOpen(one) || isSubmitted(one);

export const isEnough = (invitations: Invitation[]) =>
  Object.entries(limits).every(
    ([cohort, [least]]) => invitations.filter(one => cohort === 'total' || one.cohort === cohort).length >= least,
  );

export const onlySuggests = ({ round, owner }: Network, user: SamplePerson) =>
  round.chosenBy === 'supervisor' && user === owner;

/** Somebody's choice is their own until they send it. */
export const seenBy = ({ invitations }: Network, user: SamplePerson) =>
  invitations.filter(one => one.status !== 'INVITATION_CANCELLED' && (!isWaiting(one) || one.addedBy === user));

/** A suggestion counts only for whoever made it. */
export const countedFor = (network: Network, user: SamplePerson) =>
  seenBy(network, user).filter(one => isAsked(one) || isWaiting(one) || (isConsidered(one) && onlySuggests(network, user)));

function depthOf(world: World, person: SamplePerson): number {
  const supervisor = supervisorOf(world, person);
  return supervisor ? 1 + depthOf(world, supervisor) : 0;
}

export function rankOf(world: World, reviewer: SamplePerson, owner: SamplePerson): Cohort {
  const distance = depthOf(world, reviewer) - depthOf(world, owner);
  if (distance === 0) return 'PI';
  return distance < 0 ? 'SI' : 'JI';
}

export const isInWorkCircle = (one: SamplePerson, owner: SamplePerson) =>
  one.department === owner.department || one.id === owner.supervisorId || one.supervisorId === owner.supervisorId;

export const outsiderTypes: Record<string, string> = { BUSINESS_PARTNER: 'Business partner', CUSTOMER: 'Customer' };

/** The reviewer as lists show one. Somebody from outside goes by the id of the invitation. */
export function inviteeOf({ id, network, reviewer, outsider, status }: Invitation): Invitee {
  const person = reviewer
    ? { ...card(reviewer), employeeId: reviewer.id }
    : {
        employeeId: id,
        displayName: outsider!.externalName,
        designation: outsiderTypes[outsider!.externalType],
      };
  return { ...person, programId: network.round.programId, status, invitationId: id };
}

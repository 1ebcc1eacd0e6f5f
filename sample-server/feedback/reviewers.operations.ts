/*
 * Answers the requests with which reviewers are looked up, chosen, suggested and invited. Changes
 * pass through allowChanges, which settles who may still touch a network. An addition waits as
 * INVITATION_PENDING, visible to whoever made it, until sendInvitation or sendConsideredInvitee
 * hands it to the steps module. The limits are measured with countedFor, so the same network can
 * give different counts to its owner and to the supervisor.
 */
import type { FastifyRequest } from 'fastify';
import type { Subject, SubjectSheet } from '../../src/app/core/clients/competency.operations';
import type { Circle, CountSummary, Invitee, Outsider } from '../../src/app/core/records/feedback';
import { pageOf } from '../shared/lists';
import { card, named, type SamplePerson } from '../shared/people';
import { allow, readable } from '../shared/rights';
import { found, Refusal } from '../shared/world';
import {
  countedFor,
  type Invitation,
  inviteeOf,
  isAsked,
  isConsidered,
  isEnough,
  isInWorkCircle,
  isWaiting,
  limits,
  type Network,
  networks,
  onlySuggests,
  outsiderTypes,
  rankOf,
  seenBy,
} from './feedback.state';
import type { Operations } from './operations';
import { add, chooserOf, cohortOf, end, networkCards, send, suggest } from './steps';

/**
 * The first network with this owner and program wins, so the pair has to be unique.
 */
function networkOf(request: FastifyRequest, { programId, subordinateId }: Subject): Network {
  const person = readable(request, subordinateId);
  return found(networks(request.world).find(({ owner, round }) => owner === person && round.programId === programId));
}

/**
 * A single invitation that was sent is enough; pending ones and suggestions leave it open.
 */
const isClosedToSuggestions = ({ invitations }: Network) => invitations.some(isAsked);

/**
 * Published results stop every change. After that there are two ways in: an owner whose supervisor
 * chooses may suggest, and otherwise only the chooser of the round may act. In a round of HR the
 * owner is therefore turned away.
 */
function allowChanges({ world, user }: FastifyRequest, network: Network): Network {
  allow(!network.resultsThread, 'The results are published already');
  if (onlySuggests(network, user)) {
    // With this setting on, the first batch of suggestions is also the last. Without it the owner
    // can go on until the first invitation is sent.
    const isOver = network.isSuggested && network.round.settings.limitNetworkFeedbackSuggestion;
    allow(!isOver && !isClosedToSuggestions(network), 'The time for suggestions is over');
  } else allow(user === chooserOf(world, network), 'Somebody else chooses these reviewers');
  return network;
}

const changeable = (request: FastifyRequest, subject: Subject) => allowChanges(request, networkOf(request, subject));

/**
 * Goes by seenBy, so somebody who is only on another user's unsent list shows up without a status,
 * like a person not chosen yet. search sorts by that missing status.
 */
function candidate(network: Network, user: SamplePerson, person: SamplePerson): Invitee {
  const invitation = seenBy(network, user).find(({ reviewer }) => reviewer === person);
  return invitation ? inviteeOf(invitation) : { ...card(person), employeeId: person.id };
}

/** Those who are on the network already come first. */
function search(request: FastifyRequest, fields: Subject & { searchKey: string }, where: 'inside' | 'outside') {
  const { world, user } = request;
  const network = networkOf(request, fields);
  // Comparing the two booleans keeps the work circle for 'inside' and everybody else for
  // 'outside'. The sort is stable, so within each half the order from named remains.
  return named(world.people, fields.searchKey)
    .filter(one => one !== network.owner && isInWorkCircle(one, network.owner) === (where === 'inside'))
    .map(one => ({ rank: rankOf(world, one, network.owner), row: candidate(network, user, one) }))
    .sort((a, b) => Number(!a.row.status) - Number(!b.row.status));
}

/**
 * Callers count pages from 1 and pageOf from 0: pageNum 2 asks for page 1. Without a pageSize the
 * page is as long as the list.
 */
const askedRows = <T>(rows: T[], { pageNum = 1, pageSize = rows.length }) => pageOf(rows, pageNum - 1, pageSize).content;

/**
 * Each group is paged by itself, so a pageSize of 10 can bring up to 30 people.
 */
function circleOf(people: ReturnType<typeof search>, page = {}): Circle {
  const of = (rank: string) =>
    askedRows(
      people.filter(one => one.rank === rank).map(({ row }) => row),
      page,
    );
  return { seniors: of('SI'), juniors: of('JI'), peers: of('PI') };
}

/** Who is on this network, then who was asked about the same person before. */
function recent(request: FastifyRequest, network: Network): Invitee[] {
  const before = networks(request.world)
    .filter(other => other.owner === network.owner && other !== network)
    .flatMap(({ invitations }) => invitations.filter(isAsked));
  // The current network has to come first: the filter below keeps the first entry per person, and
  // this one carries the live status.
  const all = [...seenBy(network, request.user), ...before];
  // Colleagues are compared as objects and outsiders by address in lower case, since each
  // invitation has an id of its own.
  const whom = ({ reviewer, outsider }: Invitation) => reviewer ?? outsider?.externalEmail.toLowerCase();
  // Rows from other rounds lose their status and invitationId, which would otherwise point at an
  // invitation that is not on this network.
  return all
    .filter((one, index) => all.findIndex(other => whom(other) === whom(one)) === index)
    .map(one => ({
      ...inviteeOf(one),
      ...(one.network !== network && { status: null, invitationId: null }),
      ...(one.outsider && { email: one.outsider.externalEmail, inviteeType: one.outsider.externalType }),
    }));
}

/** Takes the place of a suggestion of the same person. */
function addWithinLimits({ world, user }: FastifyRequest, network: Network, whom: SamplePerson | Outsider, known?: Invitation) {
  const counted = countedFor(network, user);
  const cohort = cohortOf(world, network, whom);
  // A most of 0 becomes Infinity here. For peers it is 6, so a seventh is refused, while juniors
  // are held back by the total of 10 alone.
  const most = limits[cohort][1] || Infinity;
  if (counted.filter(one => one.cohort === cohort).length >= most) throw new Refusal(400, `This group has room for ${most}`);
  if (counted.length >= limits.total[1]) throw new Refusal(400, `There is room for ${limits.total[1]} reviewers`);
  // Comes after both checks, so that a refusal leaves the old suggestion standing. Setting the
  // status is enough, because send is what raises a reviewer's card and this one was never sent.
  if (known) known.status = 'INVITATION_CANCELLED';
  return add(world, network, user, whom).id;
}

/**
 * When a supervisor picks somebody the owner has suggested, the suggestion gives way to a new
 * invitation added by the supervisor. One's own choice, or somebody already asked, cannot be taken
 * over.
 */
const canTakeOver = (known: Invitation, user: SamplePerson) =>
  known.addedBy !== user && (isConsidered(known) || isWaiting(known));

/**
 * Unlike seenBy this includes what others have not sent yet, so a double is found even if the user
 * cannot see it.
 */
const present = ({ invitations }: Network) => invitations.filter(({ status }) => status !== 'INVITATION_CANCELLED');

/**
 * Fails in two ways: incomplete input throws a Refusal, while an address already in use comes back
 * as success false with a code.
 */
function addOutsider({ body, ...subject }: SubjectSheet & { body: Outsider }, request: FastifyRequest) {
  const network = changeable(request, subject);
  const { externalName, externalEmail, externalType } = body;
  // Object.hasOwn looks at the two listed types only; a plain lookup would also accept inherited
  // names such as toString.
  if (!externalName?.trim() || !externalEmail?.includes('@') || !Object.hasOwn(outsiderTypes, externalType))
    throw new Refusal(400, 'Somebody from outside needs a name, an address and a type');
  if (request.world.byUsername(externalEmail)) return { success: false, errorMessage: 'EXTERNAL_EMAIL_EXIST' };
  const known = present(network).find(({ outsider }) => outsider?.externalEmail.toLowerCase() === externalEmail.toLowerCase());
  if (known && !canTakeOver(known, request.user)) return { success: false, errorMessage: 'BUSINESS_PARTNER_INVITED_ALREADY' };
  // Copies the three known fields, so anything else in the body is not stored.
  const id = addWithinLimits(request, network, { externalName, externalEmail, externalType }, known);
  return { success: true, data: { idsList: [id] } };
}

/**
 * Lists go by seenBy and counts by countedFor: a supervisor sees the owner's suggestions in the
 * lists, but they fill no place.
 */
function summaryOf(network: Network, user: SamplePerson): CountSummary {
  const counted = countedFor(network, user);
  const listOf = (cohort: string) => seenBy(network, user).flatMap(one => (one.cohort === cohort ? inviteeOf(one) : []));
  const countOf = (cohort: string) => counted.filter(one => one.cohort === cohort).length;
  // canSendInvite is true while nobody counts yet or somebody still waits to be sent. It turns
  // false once all who count have been asked.
  return {
    seniors: listOf('SI'),
    juniors: listOf('JI'),
    peers: listOf('PI'),
    otherStakeholders: listOf('OS'),
    external: listOf('EXTERNAL'),
    seniorCount: countOf('SI'),
    seniorMinCount: limits.SI[0],
    seniorMaxCount: limits.SI[1],
    juniorCount: countOf('JI'),
    juniorMinCount: limits.JI[0],
    juniorMaxCount: limits.JI[1],
    peerCount: countOf('PI'),
    peerMinCount: limits.PI[0],
    peerMaxCount: limits.PI[1],
    externalCount: countOf('EXTERNAL'),
    externalMaxCount: limits.EXTERNAL[1],
    totalCount: counted.length,
    totalMinCount: limits.total[0],
    totalMaxCount: limits.total[1],
    canSendInvite: !onlySuggests(network, user) && (!counted.length || counted.some(isWaiting)),
  };
}

/**
 * Published results win over the numbers. Otherwise one senior and two peers who were asked are
 * enough; one senior and one peer are not.
 */
function statusOf({ resultsThread, invitations }: Network) {
  if (resultsThread) return 'FEEDBACK_COMPLETED';
  return isEnough(invitations.filter(isAsked)) ? 'FEEDBACK_INPROGRESS' : 'INSUFFICIENT_FEEDBACK';
}

const nobodyNew = 'Please choose somebody first';

/** Choosing who is asked. */
export const reviewersOperations = {
  // Settings belong to the round, so any network of that program will do.
  getCompetency: ({ programId }, { world }) =>
    found(networks(world).find(({ round }) => round.programId === programId)).round.settings,
  fetchScorecardResults: ({ scorecardId }, request) => {
    const network = found(networks(request.world).find(({ id }) => id === scorecardId));
    // Called for its check on the owner; the returned person is not needed.
    readable(request, network.owner.id);
    return { inviteeSuggested: network.isSuggested, closedSuggestion: isClosedToSuggestions(network) };
  },
  getSubordinateInfo: ({ threadGroupId }, { world, user }) =>
    networkCards(world)
      .rowsOf(user, threadGroupId)
      .map(({ record }) => ({
        ...card(record.owner),
        employeeId: record.owner.id,
        programId: record.round.programId,
        scorecardId: record.id,
        status: statusOf(record),
      })),

  // Passes no page, so the whole circle comes at once. The next one pages each group, and
  // externalInvitees pages one flat list.
  searchMyTeamInvitees: (fields, request) => circleOf(search(request, fields, 'inside')),
  searchOutsideInvitees: (fields, request) => circleOf(search(request, fields, 'outside'), fields),
  externalInvitees: (fields, request) => askedRows(search(request, fields, 'outside'), fields).map(({ row }) => row),
  recentInvitees: (subject, request) => recent(request, networkOf(request, subject)),
  inviteCountInfo: (subject, request) => summaryOf(networkOf(request, subject), request.user),

  addInvitee: ({ invitee, ...subject }, request) => {
    const network = changeable(request, subject);
    const person = request.world.person(invitee.employeeId);
    const known = present(network).find(({ reviewer }) => reviewer === person);
    // The owner, an expired account or somebody who cannot be taken over gives undefined instead
    // of an error.
    if (person === network.owner || person.accountExpired || (known && !canTakeOver(known, request.user))) return undefined;
    return addWithinLimits(request, network, person, known);
  },
  addExternalInvitee: addOutsider,
  suggestExternalInvitee: (fields, request) => {
    const { success, errorMessage } = addOutsider(fields, request);
    return { success, errorMessage };
  },
  // The request names only the invitation, so the network to be checked is taken from it. The
  // answer tells whether it was removed.
  removeInvitee: ({ invitationId }, request) => {
    const all = networks(request.world).flatMap(({ invitations }) => invitations);
    const invitation = found(all.find(({ id }) => id === invitationId));
    const { round } = allowChanges(request, invitation.network);
    // Pending ones and suggestions can always go, but a response that was begun or submitted
    // stays. HR's invitations are accepted as they are sent, so they stay too.
    const isBinding = invitation.status === 'INVITATION_SENT' ? round.settings.revertInvite : isAsked(invitation);
    // Goes through end and not just the status, since a sent invitation has a card to settle and
    // the network may now have too few.
    if (!isBinding) end(request.world, invitation, 'INVITATION_CANCELLED');
    return !isBinding;
  },

  sendInvitation: (subject, request) => {
    const network = changeable(request, subject);
    allow(!onlySuggests(network, request.user), 'Your supervisor sends the invitations');
    // Counts those already asked as well, so one more peer can be sent later without reaching the
    // minimum anew. Only the waiting ones are sent below, and the owner's suggestions are not
    // among them.
    const counted = countedFor(network, request.user);
    if (!counted.some(isWaiting)) throw new Refusal(400, nobodyNew);
    if (!isEnough(counted)) throw new Refusal(400, `Please choose at least ${limits.SI[0]} senior and ${limits.PI[0]} peers`);
    send(request.world, network, counted.filter(isWaiting));
    return { response: 1 };
  },
  sendConsideredInvitee: (subject, request) => {
    const network = changeable(request, subject);
    allow(onlySuggests(network, request.user), 'There is nobody to suggest them to');
    // No minimum applies here: the owner can suggest a single person.
    const waiting = seenBy(network, request.user).filter(isWaiting);
    if (!waiting.length) return { response: false, errorMessage: nobodyNew };
    suggest(request.world, network, waiting);
    return { response: true };
  },

  // Outsiders have no reviewer and drop out. inviteeType carries the group here, not the type of
  // outsider as in recent.
  searchCohort: (fields, request) =>
    countedFor(networkOf(request, fields), request.user)
      .filter(({ reviewer }) => reviewer && named([reviewer], fields.searchKey).length)
      .map(one => ({ ...inviteeOf(one), inviteeType: one.cohort })),
  saveInviteeCohort: (changes, request) => {
    // Checks every change before the loop below applies the first, so a refusal halfway leaves all
    // groups as they were.
    const moves = changes.map(({ subjectId, programId, inviteeId, inviteeType }) => {
      const network = changeable(request, { subordinateId: subjectId, programId });
      allow(network.round.settings.enableModifyNetwork, 'This program keeps its groups as they are');
      if (!['SI', 'JI', 'PI', 'OS'].includes(inviteeType)) throw new Refusal(400, 'There is no such group');
      return { invitation: found(countedFor(network, request.user).find(one => one.reviewer?.id === inviteeId)), inviteeType };
    });
    for (const { invitation, inviteeType } of moves) invitation.cohort = inviteeType;
    return { success: true };
  },
} satisfies Partial<Operations>;

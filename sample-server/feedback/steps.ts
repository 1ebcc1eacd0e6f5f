/*
 * Moves networks and invitations through their states and keeps cards, threads and mails in step.
 * add starts an invitation as INVITATION_PENDING, and suggest or send takes it on; accept gives it
 * empty answers, store fills them, submit checks them, and end closes it. Whatever changes the
 * number of people asked has to finish in moveOn, which calls for more reviewers or publishes the
 * results.
 */
import type { FeedbackAnswer, Outsider, QuestionnaireResponse } from '../../src/app/core/records/feedback';
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import { threads } from '../hub/threads';
import { todos } from '../hub/todos';
import { card, type SamplePerson } from '../shared/people';
import { hrOf, supervisorOf } from '../shared/rights';
import { Refusal, type World } from '../shared/world';
import {
  type Invitation,
  isAsked,
  isEnough,
  isInWorkCircle,
  isOpen,
  type Network,
  networks,
  rankOf,
  type Round,
} from './feedback.state';
import { commentCategories, isAnswered, maxScore, optionOf, questions, scoreOf } from './questionnaire';

const programOf = ({ programId, programName, startDate, endDate }: Round) => ({ programId, programName, startDate, endDate });

/**
 * Only INVITE_FEEDBACK is merged: it goes to a supervisor, who may have several people in one
 * round. The other two types go to the owner, who has just the one network.
 */
export const networkCards = todos<Network>({
  shows: ({ id, round }) => ({ ...programOf(round), scorecardId: id, isHRCreated: true }),
  merged: { types: [todoTypes.INVITE_FEEDBACK], person: ({ owner }) => owner, per: ({ round }) => round },
});

export const invitationCards = todos<Invitation>({
  shows: ({ network }) => ({ ...programOf(network.round), isHRCreated: true }),
  merged: {
    types: [todoTypes.PROVIDE_FEEDBACK, todoTypes.PROVIDE_FEEDBACK_MANDATORY],
    // The person the feedback is about, not the reviewer who receives the card.
    person: ({ network }) => network.owner,
    per: ({ network }) => network.round,
  },
});

export const networkNews = threads<Network>();

/**
 * In a round where the supervisor chooses, the owner must have one; the exclamation mark takes
 * that for granted.
 */
export function chooserOf(world: World, { round, owner }: Network): SamplePerson {
  if (round.chosenBy === 'self') return owner;
  return round.chosenBy === 'hr' ? hrOf(world, owner) : supervisorOf(world, owner)!;
}

/**
 * Each invitation gets answers with new ids, by which store later matches what is sent.
 * reasonLabel becomes a flag here.
 */
export const emptyAnswers = (world: World): FeedbackAnswer[] =>
  questions.map(({ id, type, needsReason = false }) => ({
    id: world.newId(),
    questionId: id,
    type,
    questionOptionId: null,
    reasonDescription: null,
    reasonLabel: needsReason,
    marks: null,
  }));

/**
 * A new network has nobody on it, so moveOn cannot publish yet and raises the first card for the
 * chooser, if that is not HR. Where the supervisor chooses, the owner gets a card for suggestions
 * besides.
 */
export function begin(world: World, round: Round, owner: SamplePerson): Network {
  const network: Network = { id: world.newId(), round, owner, invitations: [], ownAnswers: [], isSuggested: false };
  networks(world).push(network);
  if (round.chosenBy === 'supervisor') networkCards(world).raise(todoTypes.INVITE_FEEDBACK_PARTIAL, owner, network);
  moveOn(world, network);
  return network;
}

/**
 * The group is worked out once and stored, so saveInviteeCohort can change it later without its
 * being overwritten.
 */
export function add(world: World, network: Network, addedBy: SamplePerson, whom: SamplePerson | Outsider): Invitation {
  const invitation: Invitation = {
    id: world.newId(),
    network,
    addedBy,
    ...('externalEmail' in whom ? { outsider: whom } : { reviewer: whom }),
    cohort: cohortOf(world, network, whom),
    status: 'INVITATION_PENDING',
    answers: [],
    comments: [],
  };
  network.invitations.push(invitation);
  return invitation;
}

/**
 * OS exists only in rounds with the level MYTEAM. In others a person outside the work circle is
 * ranked by depth like everybody else.
 */
export function cohortOf(world: World, { round, owner }: Network, whom: SamplePerson | Outsider): Invitation['cohort'] {
  if ('externalEmail' in whom) return 'EXTERNAL';
  return round.settings.employeeLevel === 'MYTEAM' && !isInWorkCircle(whom, owner) ? 'OS' : rankOf(world, whom, owner);
}

export function suggest(world: World, network: Network, invitations: Invitation[]) {
  for (const one of invitations) one.status = 'INVITATION_CONSIDERING';
  network.isSuggested = true;
  // Settles the owner's card alone; the supervisor's stays, as the choice is still to be made.
  // Nobody has been asked yet, so moveOn is not needed.
  networkCards(world).settle(network, { type: todoTypes.INVITE_FEEDBACK_PARTIAL });
}

export function send(world: World, network: Network, invitations: Invitation[]) {
  const { round, owner } = network;
  const type = round.chosenBy === 'hr' ? todoTypes.PROVIDE_FEEDBACK_MANDATORY : todoTypes.PROVIDE_FEEDBACK;
  for (const one of invitations) {
    one.status = 'INVITATION_SENT';
    // Those chosen by HR have to answer, so they skip INVITATION_SENT and have their empty answers
    // at once.
    if (round.chosenBy === 'hr') accept(world, one);
    if (one.reviewer) invitationCards(world).raise(type, one.reviewer, one);
    if (one.outsider) {
      const text = `You are asked for your feedback on ${owner.displayName}.`;
      world.mails.push({ to: one.outsider.externalEmail, subject: round.programName, text });
    }
  }
  // After the loop, so that the whole batch is counted together.
  moveOn(world, network);
}

export function accept(world: World, invitation: Invitation) {
  invitation.status = 'RESPONSE_CREATED';
  invitation.answers = emptyAnswers(world);
}

/**
 * The status has to change before moveOn, which counts by it. If one of just three people asked is
 * cancelled, the chooser gets a card again.
 */
export function end(world: World, invitation: Invitation, status: Invitation['status']) {
  invitation.status = status;
  invitationCards(world).settle(invitation);
  moveOn(world, invitation.network);
}

/** Marks only come with the questionnaire: a save without them keeps those that are stored. */
export function store(invitation: Invitation, { responseAnswerList, responseCommentList }: QuestionnaireResponse) {
  // Walks the stored answers, so unknown ids in the request are ignored. A refusal throws before
  // the assignment and leaves both answers and comments untouched.
  invitation.answers = invitation.answers.map(before => {
    const sent = responseAnswerList?.find(({ id }) => id === before.id);
    if (!sent) return before;
    // The default steps in only when marks are absent; null or an empty string clears them.
    // Number('') would be 0, hence the separate case below.
    const { questionOptionId, reasonDescription, marks = before.marks } = sent;
    const answer = {
      ...before,
      questionOptionId,
      reasonDescription,
      marks: marks === '' || marks === null ? null : Number(marks),
    };
    // No score counts as 1, so an open question passes. The check is written as a negation because
    // NaN fails every comparison and is refused that way.
    const score = scoreOf(answer) ?? 1;
    if (!(score >= 1 && score <= maxScore)) throw new Refusal(400, `A score lies between 1 and ${maxScore}`);
    // Catches an option id of another question: 31 does not exist on question 4.
    if (questionOptionId && !optionOf(answer)) throw new Refusal(400, 'This question has no such answer');
    return { ...answer, isNA: optionOf(answer)?.isNA };
  });
  // A missing list keeps the stored comments, while an empty one clears them.
  invitation.comments = responseCommentList ?? invitation.comments;
}

/**
 * A blank comment becomes an empty string, which submit treats as missing.
 */
export const commentIn = ({ comments }: Invitation, categoryId: number) =>
  comments.find(one => one.queResponseCommentCategoryId === categoryId)?.comment.trim();

export function submit(world: World, invitation: Invitation) {
  // Only a default category is compulsory, here Strengths.
  const hasComments = commentCategories.every(category => !category.default || commentIn(invitation, category.id));
  if (!hasComments || !invitation.answers.every(isAnswered)) throw new Refusal(400, 'Some answers are still missing');

  const { network } = invitation;
  // Hands back the stored thread id, so that further answers about the same person go on in one
  // thread.
  network.answersThread = networkNews(world).tell([supervisorOf(world, network.owner)!], network, {
    id: network.answersThread,
    type: knowTypes.COMPETENCY_FEEDBACK_PROVIDED,
    employee: card(network.owner),
    programId: network.round.programId,
    reference: programOf(network.round),
  });
  // Comes last, since it may publish: the supervisor hears of the answers before the owner hears
  // of the results.
  end(world, invitation, 'RESPONSE_SUBMITTED');
}

/** Too few are asked: somebody has to choose more. Every colleague has answered: the results are out. */
function moveOn(world: World, network: Network) {
  const { round, invitations } = network;
  if (!isEnough(invitations.filter(isAsked))) {
    const type = round.chosenBy === 'self' ? todoTypes.INVITE_FEEDBACK_SELF : todoTypes.INVITE_FEEDBACK;
    // Nobody gets a card for a round of HR, even when too few are asked.
    if (round.chosenBy !== 'hr') networkCards(world).raise(type, chooserOf(world, network), network);
    return;
  }
  networkCards(world).settle(network);
  // Outsiders are not waited for: with one senior and two peers submitted, the results go out
  // though a customer has yet to answer. The test of resultsThread keeps them from being announced
  // twice.
  if (!network.resultsThread && !invitations.some(one => one.reviewer && isOpen(one))) publish(world, network);
}

/**
 * The stored thread is itself the mark of publication: from then on allowChanges refuses and
 * resultsOf includes the network.
 */
function publish(world: World, network: Network) {
  network.resultsThread = networkNews(world).tell([network.owner], network, {
    type: knowTypes.PUBLISHED_COMPETENCY,
    employee: card(network.owner),
    subEmployee: card(hrOf(world, network.owner)),
    programId: network.round.programId,
    reference: { ...programOf(network.round), isHRCreated: true },
  });
}

/*
 * Answers the client's competency calls from the invitations of the sample world, so that a whole
 * round of feedback can be played through. An invitation is added as pending, sent, then accepted
 * or declined by the reviewer, and an accepted one takes drafts until it is submitted. Sending,
 * accepting, saving and submitting each look for the status that the step before has set, so calls
 * out of order find nothing to work on. The handlers change the invitation objects in place, and
 * later calls rely on finding them changed. The scores of a round are worked out from the person's
 * id, not from the answers given.
 */
import type { FastifyRequest } from 'fastify';
import type { CompetencyOperations } from '../../src/app/core/clients/competency.operations';
import type { QuestionnaireResponse } from '../../src/app/core/records/feedback';
import { card, named, type SamplePerson } from '../people';
import { readable } from '../rights';
import { Refusal } from '../world';
import {
  type Cohort,
  cohortOf,
  commentCategories,
  type Invitation,
  invitation,
  invitations,
  inviteeOf,
  programId,
  questions,
  store,
} from './feedback.state';

/**
 * Takes the field and result types of each operation from the client's own contract, so a handler
 * that drifts from it fails to compile. The question mark lets operations be left out.
 */
type Operations = {
  [K in keyof CompetencyOperations]?: (
    fields: CompetencyOperations[K][0],
    request: FastifyRequest,
  ) => CompetencyOperations[K][1];
};

/**
 * Pairs of fewest and most invitations; summary() reads them by position, the minimum first.
 */
const limits = { senior: [1, 3], junior: [0, 5], peer: [2, 6], total: [3, 12] };
const gone = ['INVITATION_CANCELLED', 'INVITATION_REJECTED'];

/**
 * Cancelled and rejected invitations stay in the list but are dropped here, so somebody who
 * declined counts as not asked and can be invited again.
 */
const about = (request: FastifyRequest, id: number) => {
  const person = readable(request, id);
  return invitations(request.world).filter(one => one.about === person && !gone.includes(one.status));
};

/** An invitation that the user has got. */
function received({ world, user }: FastifyRequest, isMeant: (one: Invitation) => boolean): Invitation {
  // The test passed in usually carries a status as well, so an invitation in the wrong state gives
  // the same 404 as an unknown one. The object found is the stored one, and callers change it
  // directly.
  const found = invitations(world).find(one => one.reviewer === user && isMeant(one));
  if (!found) throw new Refusal(404, 'You are no longer asked for this feedback');
  return found;
}

/** Everybody who is not asked yet, by how they stand to the one who is rated. */
function candidates(request: FastifyRequest, { subordinateId, searchKey }: { subordinateId: number; searchKey: string }) {
  const person = readable(request, subordinateId);
  // Outsiders have no reviewer and leave undefined in this list, which matches nobody below.
  const asked = about(request, subordinateId).map(({ reviewer }) => reviewer);
  const free = named(request.world.people, searchKey).filter(one => one !== person && !asked.includes(one));
  const of = (cohort: Cohort) => free.filter(one => cohortOf(one, person) === cohort).map(one => ({ ...card(one), programId }));
  // Other stakeholders have no group of their own here, so they follow the real peers in one list.
  return { seniors: of('SI'), juniors: of('JI'), peers: [...of('PI'), ...of('OS')] };
}

function summary(request: FastifyRequest, id: number) {
  const all = about(request, id);
  const of = (cohort: Cohort) => all.filter(one => one.cohort === cohort).map(inviteeOf);
  const lists = {
    seniors: of('SI'),
    juniors: of('JI'),
    peers: of('PI'),
    otherStakeholders: of('OS'),
    external: of('EXTERNAL'),
  };
  // Builds three keys from one name: count('senior', 2) gives seniorCount 2, seniorMinCount 1 and
  // seniorMaxCount 3.
  const count = (name: keyof typeof limits, value: number) => ({
    [`${name}Count`]: value,
    [`${name}MinCount`]: limits[name][0],
    [`${name}MaxCount`]: limits[name][1],
  });
  // The total also counts other stakeholders and outsiders, so it can exceed the sum of seniors,
  // juniors and peers. Sending needs at least three live invitations and one still pending: with
  // three that are all sent already, canSendInvite is false. The cast is needed because TypeScript
  // does not keep the names of computed keys.
  return {
    ...lists,
    ...count('senior', lists.seniors.length),
    ...count('junior', lists.juniors.length),
    ...count('peer', lists.peers.length),
    ...count('total', all.length),
    externalCount: lists.external.length,
    externalMaxCount: 2,
    canSendInvite: all.length >= limits.total[0] && all.some(({ status }) => status === 'INVITATION_PENDING'),
  } as CompetencyOperations['inviteCountInfo'][1];
}

function addOutsider(request: FastifyRequest, subordinateId: number, body: { externalName: string; externalEmail: string }) {
  const person = readable(request, subordinateId);
  // Outsiders are told apart by their email, compared letter for letter and only among live
  // invitations.
  const known = about(request, subordinateId).some(({ outsider }) => outsider?.email === body.externalEmail);
  if (known) return { success: false, errorMessage: 'This person is asked already' };
  const outsider = { displayName: body.externalName, email: body.externalEmail };
  const id = request.world.newId();
  const status = 'INVITATION_PENDING';
  // There is no reviewer and there are no prepared answers, so received() cannot match this
  // invitation to any user who is signed in.
  invitations(request.world).push({ id, about: person, outsider, cohort: 'EXTERNAL', status, answers: [], comments: [] });
  return { success: true, data: { idsList: [id] } };
}

function send(request: FastifyRequest, id: number, from: string) {
  // The matches are collected before any status changes, so the length still tells afterwards
  // whether something was sent.
  const waiting = about(request, id).filter(({ status }) => status === from);
  for (const one of waiting) one.status = 'INVITATION_SENT';
  return waiting.length > 0;
}

/**
 * The id of the invitation goes out as questionnaireResponseId. It has to come back unchanged,
 * because isResponse() finds the invitation by it.
 */
const questionnaire = (sent: Invitation[]) => ({
  inviteeList: sent.map(({ id, about: person, answers, comments }) => ({
    employeeId: person.id,
    displayName: person.displayName,
    questionnaireResponseId: id,
    commentsTitleId: 1,
    responseCommentList: comments,
    responseAnswerList: answers,
  })),
  questionCategoryUiData: questions,
});

/**
 * Takes the response first and returns a test that received() can run on each invitation. Asking
 * for RESPONSE_CREATED closes an invitation to further changes once it is submitted.
 */
const isResponse =
  ({ questionnaireResponseId }: QuestionnaireResponse) =>
  ({ id, status }: Invitation) =>
    id === questionnaireResponseId && status === 'RESPONSE_CREATED';

/**
 * The status stays RESPONSE_CREATED, so the same draft can be saved again and again until
 * submitFeedback closes it.
 */
function save(responses: QuestionnaireResponse[], request: FastifyRequest) {
  for (const response of responses) store(received(request, isResponse(response)), response);
  return { success: true };
}

/**
 * The chart gets one value for each title, in this order, and the average divides by their number.
 */
const titles = ['Seniors', 'Peers', 'Juniors', 'Self'];

/** 360 degree feedback: who is asked, what they answer, what comes out of it. */
export const feedbackOperations: Operations = {
  getCompetency: () => ({
    revertInvite: true,
    enableModifyNetwork: true,
    employeeLevel: 'ALL',
    limitNetworkFeedbackSuggestion: false,
  }),
  fetchScorecardResults: () => ({ inviteeSuggested: false, closedSuggestion: false }),
  // The groups are joined as seniors, juniors, peers before the cut, so a small page may hold
  // seniors alone.
  externalInvitees: (fields, request) => Object.values(candidates(request, fields)).flat().slice(0, fields.pageSize),
  searchOutsideInvitees: (fields, request) => candidates(request, fields),
  searchMyTeamInvitees: (fields, request) => candidates(request, fields),
  recentInvitees: ({ subordinateId }, request) => candidates(request, { subordinateId, searchKey: '' }).peers.slice(0, 5),
  addInvitee: ({ subordinateId, invitee }, request) => {
    const person = readable(request, subordinateId);
    const reviewer = request.world.person(invitee.employeeId!);
    // Asking somebody about himself, or a second time while the first invitation is live, adds
    // nothing and gives no id back.
    if (reviewer === person || about(request, subordinateId).some(one => one.reviewer === reviewer)) return undefined;
    const added = invitation(request.world, person, reviewer);
    invitations(request.world).push(added);
    return added.id;
  },
  removeInvitee: ({ invitationId }, request) => {
    const found = invitations(request.world).find(({ id }) => id === invitationId);
    // Feedback that was handed in stays; an unknown id gets the same false.
    if (!found || found.status === 'RESPONSE_SUBMITTED') return false;
    // The person returned is not used. The call stands before the change, so that if it throws,
    // the invitation keeps its status.
    readable(request, found.about.id);
    // The entry is marked and not deleted; about() leaves it out from then on.
    found.status = 'INVITATION_CANCELLED';
    return true;
  },
  addExternalInvitee: ({ subordinateId, body }, request) => addOutsider(request, subordinateId, body),
  suggestExternalInvitee: ({ subordinateId, body }, request) => addOutsider(request, subordinateId, body),
  // This operation answers with 1 or 0 where sendConsideredInvitee answers with a boolean, hence
  // the Number().
  sendInvitation: ({ subordinateId }, request) => ({ response: Number(send(request, subordinateId, 'INVITATION_PENDING')) }),
  sendConsideredInvitee: ({ subordinateId }, request) => ({
    response: send(request, subordinateId, 'INVITATION_CONSIDERING'),
  }),
  inviteCountInfo: ({ subordinateId }, request) => summary(request, subordinateId),
  searchCohort: ({ subordinateId, searchKey }, request) => {
    // Outsiders drop out because they have no reviewer. Passing a list of one to named() applies
    // the same name search as for candidates.
    const asked = about(request, subordinateId).filter(({ reviewer }) => reviewer && named([reviewer], searchKey).length);
    return asked.map(inviteeOf);
  },
  saveInviteeCohort: (changes, request) => {
    for (const { subjectId, inviteeId, inviteeType } of changes) {
      // Somebody who is not asked is passed over, and the call still reports success. A changed
      // cohort moves the person to another group in summary().
      const found = about(request, subjectId).find(({ reviewer }) => reviewer?.id === inviteeId);
      if (found) found.cohort = inviteeType as Cohort;
    }
    return { success: true };
  },
  // The states take turns by position: the first and fourth member get INSUFFICIENT_FEEDBACK. The
  // scorecard id follows the same sum as in feedbackResult(), so person 7 has 36007 in both.
  getSubordinateInfo: (_, { world, user }) =>
    world.teamOf(user).map((person, index) => ({
      ...card(person),
      programId,
      scorecardId: 36_000 + person.id,
      status: ['INSUFFICIENT_FEEDBACK', 'FEEDBACK_INPROGRESS', 'FEEDBACK_COMPLETED'][index % 3],
    })),

  // The card of the person who is rated is spread last and replaces the reviewer's fields of the
  // same name, while the invitation's id and status remain. An open draft shows 40 percent, any
  // other state 0.
  getInviteeDetails: (_, { world, user }) =>
    invitations(world)
      .filter(one => one.reviewer === user && !gone.includes(one.status))
      .map(one => ({ ...inviteeOf(one), ...card(one.about), feedbackPercentage: one.status === 'RESPONSE_CREATED' ? 40 : 0 })),
  acceptInvitation: ({ invitationId }, request) => {
    // A second accept is refused, since the first one has already moved the status on.
    received(request, ({ id, status }) => id === invitationId && status === 'INVITATION_SENT').status = 'RESPONSE_CREATED';
    return { success: true };
  },
  declineInvitation: ({ invitationId }, request) => {
    received(request, ({ id, status }) => id === invitationId && status === 'INVITATION_SENT').status = 'INVITATION_REJECTED';
    return { success: true };
  },
  // One person without an open draft refuses the whole request, because received() throws inside
  // the map.
  getFeedbackQuestionnaire: ({ employeeIds }, request) =>
    questionnaire(employeeIds.map(id => received(request, one => one.about.id === id && one.status === 'RESPONSE_CREATED'))),
  // Shows what one reviewer submitted about the direct reports of the user; if there is nothing,
  // the invitee list is empty and no error is raised.
  getFeedbackQuestionnaireInfo: ({ employeeId }, { world, user }) =>
    questionnaire(
      invitations(world).filter(
        one => one.reviewer?.id === employeeId && one.status === 'RESPONSE_SUBMITTED' && one.about.supervisorId === user.id,
      ),
    ),
  getComments: () => commentCategories,
  saveFeedbackResponse: save,
  saveFeedback: save,
  submitFeedback: (response, request) => {
    // The lookup has to come before the status change, as isResponse() no longer matches a
    // submitted invitation.
    const own = received(request, isResponse(response));
    store(own, response);
    own.status = 'RESPONSE_SUBMITTED';
    return { success: true };
  },

  getSubmittedInviteeDetails: (_, { world, user }) =>
    invitations(world)
      .filter(one => one.about.supervisorId === user.id && one.status === 'RESPONSE_SUBMITTED')
      .map(inviteeOf),
  markCompetencyInfoCardAsRead: () => ({ success: true }),
  // feedbackResult is a constant defined further down; that works because it is read when a
  // request comes, after the module has loaded.
  getCompetencySnapshotView: (_, { user }) => feedbackResult(user),
  getFeedbackCommentsInfo: () => [
    { title: 'Strengths', answerComments: [{ comment: 'Asks the question that everybody else avoids.' }] },
    { title: 'What to try next', answerComments: [{ comment: 'Write decisions down.' }, {}] },
  ],
};

/** What a round of feedback said about somebody. */
export const feedbackResult = ({ id }: SamplePerson) => ({
  id,
  scorecardId: 36_000 + id,
  scorecardName: '360 feedback, spring',
  startDate: '2026-03-01',
  endDate: '2026-04-30',
  programID: programId,
  showConfigForScoreCommentChart: 'SCORE_COMMENT_CHART',
  competencyChartDataList: ['Listening', 'Explaining', 'Leading'].map((categoryName, index) => {
    // Gives values from 2.5 to 4.5 in steps of a half, the same at each call. For id 7, the second
    // category (index 1) and the third title (at 2), (7 + 3 + 2) % 5 is 2, which makes 3.5.
    const chartData = titles.map((_, at) => 2.5 + ((id + index * 3 + at) % 5) / 2);
    // Multiplying by ten before rounding keeps one decimal: values of 2.5, 3, 3.5 and 4 add up to
    // 13, 130 / 4 is 32.5, rounded 33, so the score is 3.3.
    const score = Math.round((10 * chartData.reduce((sum, value) => sum + value, 0)) / titles.length) / 10;
    const scoreColor = score < 3 ? '#f5a623' : '#40c956';
    return { categoryName, score, scoreColor, selfScore: 4, selfScoreColor: '#3a83ff', maxScore: 5, chartData, titles };
  }),
});

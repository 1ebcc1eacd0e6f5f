import type { FastifyRequest } from 'fastify';
import type { FeedbackQuestionnaire, InvitationStatus, QuestionnaireResponse } from '../../src/app/core/records/feedback';
import { card } from '../shared/people';
import { found, Refusal } from '../shared/world';
import type { Invitation } from './feedback.state';
import type { Operations } from './operations';
import { asSent, commentCategories, commentsTitleId, optionOf, questions } from './questionnaire';
import { accept, end, invitationCards, store, submit } from './steps';

const received = ({ world, user }: FastifyRequest, status: InvitationStatus) =>
  invitationCards(world)
    .openFor(user)
    .flatMap(({ record }) => (record.status === status ? record : []));

const own = (request: FastifyRequest, status: InvitationStatus, id?: number | null) =>
  found(
    received(request, status).find(one => one.id === id),
    'You are no longer asked for this feedback',
  );

export const questionnaireOf = (invitations: Invitation[]): FeedbackQuestionnaire => ({
  inviteeList: invitations.map(({ id, network: { owner }, answers, comments }) => ({
    employeeId: owner.id,
    displayName: owner.displayName,
    questionnaireResponseId: id,
    commentsTitleId,
    responseCommentList: comments,
    responseAnswerList: answers,
  })),
  questionCategoryUiData: questions.map(asSent),
});

function save(responses: QuestionnaireResponse[], request: FastifyRequest) {
  for (const response of responses) store(own(request, 'RESPONSE_CREATED', response.questionnaireResponseId), response);
  return { success: true };
}

/** Being asked about colleagues. */
export const answeringOperations = {
  getInviteeDetails: ({ threadId }, { world, user }) =>
    invitationCards(world)
      .rowsOf(user, threadId ?? 0)
      .map(({ record: { id, status, answers, network } }) => ({
        ...card(network.owner),
        employeeId: network.owner.id,
        programId: network.round.programId,
        invitationId: id,
        status,
        feedbackPercentage: Math.round((100 * answers.filter(optionOf).length) / questions.length),
      })),
  acceptInvitation: ({ invitationId }, request) => {
    accept(request.world, own(request, 'INVITATION_SENT', invitationId));
    return { success: true };
  },
  declineInvitation: ({ invitationId, id: reason }, request) => {
    const invitation = own(request, 'INVITATION_SENT', invitationId);
    if (!reason?.trim()) throw new Refusal(400, 'Please say why');
    invitation.declinedBecause = reason;
    end(request.world, invitation, 'INVITATION_REJECTED');
    return { success: true };
  },
  getFeedbackQuestionnaire: ({ programId, employeeIds }, request) => {
    const accepted = received(request, 'RESPONSE_CREATED').filter(({ network }) => network.round.programId === programId);
    return questionnaireOf(employeeIds.flatMap(id => accepted.filter(({ network }) => network.owner.id === id)));
  },
  getComments: fields => commentCategories.filter(({ responseCommentId }) => responseCommentId === fields.commentsTitleId),
  saveFeedbackResponse: save,
  saveFeedback: save,
  submitFeedback: (response, request) => {
    const invitation = own(request, 'RESPONSE_CREATED', response.questionnaireResponseId);
    store(invitation, response);
    submit(request.world, invitation);
    return { success: true };
  },
} satisfies Partial<Operations>;

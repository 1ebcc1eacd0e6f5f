/*
 * Answers for widgets and insights that people were sent through the hub. The stored reference or
 * invitation tells which section or poll is meant; the request brings ids, a drill query or the
 * chosen option. Snapshots go out as JSON text inside a field. The poll route writes onto the same
 * invitation that the insightWithPoll route reads, which is how a given answer shows up there.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { analyticsPaths } from '../../src/app/features/analytics/data/analytics.paths';
import type { pageSection } from '../../src/app/features/analytics/data/section.records';
import { insightPaths as paths } from '../../src/app/features/analytics/insights/insight.paths';
import type { InsightSnapshot } from '../../src/app/features/analytics/insights/insight.records';
import { hub } from '../hub/hub.state';
import { allow } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { found, need, Refusal } from '../shared/world';
import { analytics } from './analytics.state';
import { answer } from './answers';
import { insightNews, invitations } from './insights.state';

interface SharedWidget {
  snapshotId?: number;
  employeeId: number;
  pageSection?: pageSection;
}

function invitationOf({ world, user }: FastifyRequest, id = 0) {
  const invitation = found(invitations(world).get(id));
  // Persons are compared by identity, so both sides must be the same object.
  allow(invitation.person === user, 'You were not asked this');
  return invitation;
}

function snapshotOf(request: FastifyRequest): InsightSnapshot {
  return { scorecardSnapshot: JSON.stringify(insightNews(request.world).inPath(request).page()) };
}

export function insightRoutes(server: FastifyInstance) {
  const { post, write } = answering(server);
  post(paths.widget, request => {
    // The snapshot is sought in the history of the asker, so an id outside it finds nothing.
    const shared = hub(request.world)
      .historyOf(request.user)
      .map(({ reference }) => reference as SharedWidget | undefined)
      .find(reference => reference?.snapshotId === numberIn(request, 'snapshotId'));
    return { scorecardSnapshot: JSON.stringify(found(shared?.pageSection)) };
  });
  // Whoever got a widget drills it with the rights of the one who shared it.
  post(analyticsPaths.sharedDrilldown, (request, body) => {
    const { world, user } = request;
    // The thread is looked up for the asker, the widget below for the person in the reference. Its
    // id comes from the stored section, not from the body.
    const shared = hub(world).thread(user, numberIn(request, 'threadId')).reference as SharedWidget | undefined;
    const { id } = found(shared?.pageSection);
    const widget = analytics(world).widget(world.person(shared!.employeeId), id);
    return answer(widget, body, analytics(world).dataDay);
  });

  post(paths.insight, snapshotOf);
  post(paths.insightWithPoll, request => {
    const id = numberIn(request, 'invitationId');
    const { insight, answer: given } = invitationOf(request, id);
    // sendInsight makes an invitation only when there is a poll, so poll is set here.
    const { id: refId, question: name, options } = insight.poll!;
    // A poll has one question, so the invitation's id also serves for the questionnaire response
    // and the question response. Until an answer is given, refQuestionOptionId is undefined.
    const questionOption = options.map(option => ({ refId: option.refId, option: option.name }));
    return {
      ...snapshotOf(request),
      isPollResponded: !!given,
      pollMetadata: {
        name,
        refInvitationId: id,
        refQuestionnaireResponseId: id,
        responseAnswerList: [{ refQuestionResponseId: id, refQuestionOptionId: given?.optionId }],
        questionCategory: { name, questionMetaData: [{ refId, heading: name, questionOptionCat: { questionOption } }] },
      },
    };
  });
  write(paths.poll, (request, { refInvitationId, responseAnswerList, responseCommentList }) => {
    const invitation = invitationOf(request, refInvitationId);
    // An empty answer list leaves undefined to look for, which matches no option.
    const option = invitation.insight.poll!.options.find(({ refId }) => refId === responseAnswerList[0]?.refQuestionOptionId);
    need(option, 'Choose one of the answers');
    // The first answer stands, so this check has to come before the assignment.
    if (invitation.answer) throw new Refusal(409, 'You have answered this already');
    invitation.answer = { optionId: option.refId, comment: responseCommentList?.[0]?.comment };
  });
}

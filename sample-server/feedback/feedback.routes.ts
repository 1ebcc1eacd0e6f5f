import type { FastifyInstance, FastifyRequest } from 'fastify';
import { competencyPaths as paths } from '../../src/app/core/clients/competency.paths';
import { escapeMarkup } from '../../src/app/core/display/escape';
import { hub } from '../hub/hub.state';
import { report } from '../shared/report';
import { allow, mayRead, supervisorOf } from '../shared/rights';
import { at, numberIn } from '../shared/routes';
import { found } from '../shared/world';
import { answeringOperations, questionnaireOf } from './answering.operations';
import { inviteeOf, isSubmitted, type Network, networks } from './feedback.state';
import type { Operations, Table } from './operations';
import { commentsOf, resultOf } from './results';
import { reviewersOperations } from './reviewers.operations';
import { networkNews } from './steps';

/** Results are for those who may read somebody's scores, and for whoever they were shared with. */
function published({ world, user }: FastifyRequest, scorecardId: number): Network {
  const network = found(networks(world).find(({ id, resultsThread }) => id === scorecardId && resultsThread));
  const isShared = hub(world)
    .historyOf(user)
    .some(({ rootParentId }) => rootParentId === network.resultsThread);
  allow(isShared || mayRead(world, user, network.owner), 'This is only for the people concerned');
  return network;
}

/** Who said what is for the supervisor alone. */
function signedAnswers({ world, user }: FastifyRequest, threadId: number) {
  const { owner, invitations } = networkNews(world).behind(user, threadId);
  allow(user === supervisorOf(world, owner), 'Only the supervisor reads single answers');
  return invitations.filter(isSubmitted);
}

/** What people typed is shown as markup. */
const encoded = <T extends { comment?: string | null }>(entry: T) => ({ ...entry, comment: escapeMarkup(entry.comment ?? '') });

const operations: Operations = {
  ...reviewersOperations,
  ...answeringOperations,
  getSubmittedInviteeDetails: ({ threadId }, request) => signedAnswers(request, threadId).map(inviteeOf),
  getFeedbackQuestionnaireInfo: ({ threadId, employeeId }, request) =>
    questionnaireOf(
      signedAnswers(request, threadId)
        .filter(one => inviteeOf(one).employeeId === employeeId)
        .map(one => ({ ...one, comments: one.comments.map(encoded) })),
    ),
  markCompetencyInfoCardAsRead: ({ threadId }, { world, user }) => {
    hub(world).thread(user, threadId).isUnread = false;
    return { success: true };
  },
  getCompetencySnapshotView: ({ threadId }, request) =>
    resultOf(published(request, networkNews(request.world).behind(request.user, threadId).id)),
  getFeedbackCommentsInfo: ({ scorecardId }, request) =>
    commentsOf(published(request, scorecardId)).map(group => ({
      ...group,
      answerComments: group.answerComments?.map(encoded),
    })),
};

export function feedbackRoutes(server: FastifyInstance) {
  const serve = <K extends keyof Table>(name: K) => {
    const address = at(paths.operation.replace(':operation', name));
    server.post(address, request => operations[name](request.body as Table[K][0], request) ?? '');
  };
  for (const name of Object.keys(operations) as (keyof Table)[]) serve(name);

  server.get(at(paths.feedbackReport), (request, reply) => {
    const network = published(request, numberIn(request, 'scorecardId'));
    const categories = resultOf(network).competencyChartDataList ?? [];
    return report(request, reply, `${network.round.programName} - ${network.owner.displayName}`, [
      ['Category', 'Colleagues', 'Own view'],
      ...categories.map(({ categoryName, score, selfScore }) => [categoryName, score ?? '-', selfScore ?? '-']),
    ]);
  });
}

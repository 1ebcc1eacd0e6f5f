/*
 * Sends many reviews on in one request, either a whole HR queue or those of chosen programs. Both
 * routes take the open reviews from the user's to-dos and hand them to passAllOn, which checks the
 * whole list before it moves the first one.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { performancePaths as paths } from '../../src/app/features/reviews/performance.paths';
import { allow } from '../shared/rights';
import { answering } from '../shared/routes';
import { need, Refusal, type World } from '../shared/world';
import { lacksComments, openQuestion } from './completeness';
import type { Review } from './reviews.state';
import { passOn, reviewCards } from './steps';

/** Many reviews of one to-do go on together. */
export function wholeQueueRoutes(server: FastifyInstance) {
  const { write } = answering(server);

  write(paths.submitHrQueue, request => {
    const queue = queueOf(request);
    // An empty queue passes this check, as every holds for an empty list; passAllOn deals with
    // that case.
    allow(
      queue.every(({ stage }) => stage === 'hr'),
      'This queue is not with HR',
    );
    passAllOn(request.world, queue);
  });
  write(paths.bulkSubmission, (request, programIds) => {
    const chosen = queueOf(request).filter(({ sheet }) => programIds.includes(sheet.program.programId));
    passAllOn(request.world, chosen);
  });
}

/** Nobody passes their own review on in bulk. */
const queueOf = (request: FastifyRequest): Review[] =>
  reviewCards(request.world)
    .rowsOf(request.user, request.values.threadGroupId)
    .flatMap(({ isSettled, record }) => (isSettled || record.sheet.owner === request.user ? [] : record));

/** All of them, or none. */
function passAllOn(world: World, queue: Review[]) {
  need(queue.length, 'There is no review to send on');
  // Only the supervisor's stage is checked for comments and open questions; reviews at other
  // stages go on as they are.
  const unfinished = queue
    .filter(review => review.stage === 'review' && (lacksComments(review, 'supComments') || openQuestion(world, review)))
    .map(({ sheet }) => sheet.owner.displayName);
  if (unfinished.length) throw new Refusal(400, `Please finish these reviews first: ${unfinished.join(', ')}`);
  // Starts only after the check above has covered the whole queue, so one unfinished review keeps
  // all the others back too.
  for (const review of queue) passOn(world, review);
}

/*
 * Serves what the hub's work cards load: drawn pictures, generated PDFs and the details of a task.
 * The two task routes look the card up for the signed-in user through ownTask before they answer;
 * pictures and files go by their name alone.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { todoPaths } from '../../src/app/features/hub/cards/todo/todo.paths';
import { card } from '../people';
import { pdf } from '../pdf';
import { hub } from './hub.state';
import { scene } from './scenes';

/** What the cards about work ask for. */
export function workRoutes(server: FastifyInstance) {
  server.get('/epms/noAuth/hub/pictures/:name.svg', ({ params }, reply) =>
    reply
      .type('image/svg+xml')
      .header('cache-control', 'max-age=3600')
      .send(scene((params as { name: string }).name)),
  );
  server.get('/epms/noAuth/hub/files/:name', ({ params }, reply) =>
    reply.type('application/pdf').send(pdf([(params as { name: string }).name, 'Harbour & Vale'])),
  );
  server.get(`/epms${todoPaths.checkInSummary}`, request => {
    // The task is not used here, but if the lookup throws, no rating is sent.
    ownTask(request);
    return { teamSelfRating: 4.2 };
  });
  server.get(`/epms${todoPaths.reviewedEmployees}`, request => {
    const { programName, threadGroupId } = ownTask(request);
    const { displayName, employeeId, imageUrl, empCode, designation } = card(request.user);
    const employee = { displayName, employeeId, imageUrl, empCode, designation };
    // Both rows stem from one card: for card 40 their thread ids are 41 and 40.
    return [
      { ...employee, scorecardName: 'Onboarding', threadId: threadGroupId + 1, valueUpdated: true },
      { ...employee, scorecardName: programName, threadId: threadGroupId, valueUpdated: true },
    ];
  });
}

const ownTask = ({ world, user, params }: FastifyRequest) =>
  hub(world).task(user, Number((params as { threadGroupId: string }).threadGroupId));

/*
 * Answers for single threads and gives templates without fields. The thread handlers share the
 * ownThread below, which searches only the user's present feed, so a thread that was closed can no
 * longer be opened here.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import { hubPaths } from '../../src/app/core/clients/hub.paths';
import type { HubThread } from '../../src/app/core/records/hub';
import { Refusal } from '../world';
import { hub } from './hub.state';

export function threadRoutes(server: FastifyInstance) {
  const at = (path: string) => `/epms${path}`;

  server.get(at(hubPaths.cardInfo), ownThread);
  server.get(at(hubPaths.cardInfoOfLink), ownThread);
  server.get(at(hubPaths.closeThread), async request => {
    // The lookup has to come first: close() passes over an unknown id in silence, while ownThread
    // answers it with 404.
    hub(request.world).close(request.user, (await ownThread(request)).id);
    return { success: true };
  });
  server.get(at(commonPaths.coachInTemplate), () => ({ fields: [] }));
  server.get(at(commonPaths.callLogTemplate), () => ({ fieldData: [] }));
  server.get(at(commonPaths.meetingLogTemplate), () => ({ fieldData: [] }));
}

/**
 * The id in the path is text and is compared as a number. Text that is no number becomes NaN,
 * which equals no id and ends in the same 404.
 */
async function ownThread({ world, user, params }: FastifyRequest): Promise<HubThread> {
  const { threadId } = params as { threadId: string };
  const thread = hub(world)
    .threadsOf(user)
    .find(one => one.id === Number(threadId));
  if (!thread) throw new Refusal(404, 'This is no longer in your hub');
  return thread;
}

import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance } from 'fastify';
import { expireTokens } from './tokens';
import type { World } from './world';

/** What happens to the next calls of a path. */
export interface Fault {
  /** Start of the path, without the query. */
  path: string;
  /** How many calls; without it all of them, until the next reset. */
  times?: number;
  status?: number;
  body?: string;
  delay?: number;
  /** The answer never comes. */
  hang?: boolean;
}

interface Received {
  method: string;
  url: string;
  headers: Record<string, unknown>;
  body: unknown;
}

/** Lets tests decide how the server behaves. Only there when asked for at start. */
export function controls(server: FastifyInstance, context: { world: World; startOver(): void }) {
  let faults: Fault[] = [];
  let received: Received[] = [];

  server.addHook('preHandler', async request => {
    if (request.url.startsWith('/control/') || !/^\/(epms|career|prod_mr|wellness)\//.test(request.url)) return;
    const { method, url, headers, body } = request;
    received.push({ method, url, headers, body });
  });
  server.addHook('onRequest', async (request, reply) => {
    const fault = faults.find(({ path, times }) => request.url.split('?')[0].startsWith(path) && times !== 0);
    if (!fault) return;
    if (fault.times) fault.times--;
    if (fault.hang) await new Promise(() => undefined);
    if (fault.delay) await wait(fault.delay);
    if (fault.status !== undefined || fault.body !== undefined)
      await reply.status(fault.status ?? 200).send(fault.body ?? { message: '' });
  });

  server.post('/control/reset', () => {
    context.startOver();
    [faults, received] = [[], []];
    return {};
  });
  server.post('/control/fault', ({ body }) => {
    faults.unshift(body as Fault);
    return {};
  });
  server.post('/control/faults/clear', () => {
    faults = [];
    return {};
  });
  server.post('/control/clock', ({ body }) => {
    context.world.setClock((body as { at?: number }).at);
    return {};
  });
  server.post('/control/lifetimes', ({ body }) => {
    Object.assign(context.world.lifetimes, body);
    return {};
  });
  server.post('/control/expire/:kind', ({ params }) => {
    expireTokens(context.world, (params as { kind: 'access' | 'refresh' }).kind);
    return {};
  });
  server.get('/control/requests', () => received);
  server.get('/control/mails', () => context.world.mails);
}

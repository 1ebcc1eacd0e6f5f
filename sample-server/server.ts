import { existsSync } from 'node:fs';
import fastifyMultipart from '@fastify/multipart';
import fastifyStatic from '@fastify/static';
import fastify, { type FastifyInstance } from 'fastify';
import { letOtherAddressIn } from './addresses';
import { controls } from './controls';
import { features } from './features';
import type { SamplePerson } from './people';
import { checkToken } from './tokens';
import { Refusal, World } from './world';

declare module 'fastify' {
  interface FastifyRequest {
    world: World;
    /** Who asks. Missing only on the paths that anybody may ask. */
    user: SamplePerson;
  }
}

export interface ServerOptions {
  /** 0 takes a free one. */
  port?: number;
  /** Folder of the built app. */
  app?: string;
  /** Offers the paths by which tests control the server. */
  withControls?: boolean;
}

export interface SampleServer {
  address: string;
  world: World;
  close(): Promise<void>;
}

/** The performance-management server in small. Listens on this machine only. */
export async function startSampleServer({ port = 8100, app, withControls }: ServerOptions = {}): Promise<SampleServer> {
  const server = fastify({
    bodyLimit: 64 * 1024 * 1024,
    forceCloseConnections: true,
    routerOptions: { ignoreTrailingSlash: false },
  });
  const context = { world: new World() };
  await server.register(fastifyMultipart, { attachFieldsToBody: 'keyValues' });

  server.decorateRequest('world');
  server.decorateRequest('user');
  server.addHook('onRequest', async request => {
    request.world = context.world;
  });
  server.addHook('onRequest', letOtherAddressIn);
  if (withControls) controls(server, context);
  server.addHook('onRequest', async request => checkToken(request));
  server.setErrorHandler((error, _request, reply) => {
    const statusCode = error instanceof Refusal ? error.statusCode : ((error as { statusCode?: number }).statusCode ?? 500);
    if (statusCode === 500) console.error(error);
    return reply.status(statusCode).send({ message: (error as Error).message });
  });

  for (const feature of features) await server.register(async (scope: FastifyInstance) => feature(scope));
  if (app && existsSync(app)) await server.register(fastifyStatic, { root: app, cacheControl: true, maxAge: 0 });

  const address = await server.listen({ port, host: '127.0.0.1' });
  return {
    address: address.replace('127.0.0.1', 'localhost'),
    get world() {
      return context.world;
    },
    close: () => server.close(),
  };
}

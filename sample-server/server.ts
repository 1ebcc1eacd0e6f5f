import fastifyMultipart from '@fastify/multipart';
import fastifyStatic from '@fastify/static';
import fastify, { type FastifyInstance } from 'fastify';
import { existsSync } from 'node:fs';
import { publishWhatIsDue } from './announcements/announcements.state';
import { features } from './features';
import { seeds as companySeeds } from './seeds';
import { letOtherAddressIn } from './shared/addresses';
import { checkCareerKey } from './shared/career/career.routes';
import { controls } from './shared/controls';
import type { SamplePerson } from './shared/people';
import { writeFiguresAsTexts } from './shared/figures-as-texts';
import { checkToken } from './shared/tokens';
import { Refusal, type Seed, World } from './shared/world';

declare module 'fastify' {
  interface FastifyRequest {
    world: World;
    /** Who asks. Missing only on the paths that anybody may ask. */
    user: SamplePerson;
    /** What the address carries, in its path and in its query: the `values` of the app's call. */
    values: Record<string, string>;
  }
}

interface ServerOptions {
  /** 0 takes a free one. */
  port?: number;
  /** Folder of the built app. */
  app?: string;
  /** Offers the paths by which tests control the server. */
  withControls?: boolean;
  /** In place of those of the sample company. */
  seeds?: Seed[];
  /** Lets a test answer for records that no feature knows. */
  beforeRoutes?: (server: FastifyInstance) => void;
}

export interface SampleServer {
  address: string;
  world: World;
  /** Forgets everything, and goes on with a world of these seeds. */
  startOver(seeds?: Seed[]): void;
  close(): Promise<void>;
}

/** The performance-management server in small. Listens on this machine only. */
export async function startSampleServer(options: ServerOptions = {}): Promise<SampleServer> {
  const { port = 8100, app, withControls, seeds = companySeeds } = options;
  const server = fastify({
    bodyLimit: 64 * 1024 * 1024,
    forceCloseConnections: true,
    routerOptions: { ignoreTrailingSlash: false },
  });
  const startOver = (others = seeds) => void (context.world = new World(others));
  const context: Pick<SampleServer, 'world' | 'startOver'> = { world: new World(seeds), startOver };
  await server.register(fastifyMultipart, { attachFieldsToBody: 'keyValues' });

  server.decorateRequest('world');
  server.decorateRequest('user');
  server.decorateRequest('values', {
    getter() {
      return { ...(this.query as object), ...(this.params as object) };
    },
  });
  server.addHook('onRequest', async request => {
    request.world = context.world;
    publishWhatIsDue(request.world);
  });
  server.addHook('onRequest', letOtherAddressIn);
  if (withControls) controls(server, context);
  if (process.env['TEXTS']) writeFiguresAsTexts(server);
  server.addHook('onRequest', async request => checkToken(request));
  server.addHook('onRequest', checkCareerKey);
  options.beforeRoutes?.(server);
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
    startOver,
    close: () => server.close(),
  };
}

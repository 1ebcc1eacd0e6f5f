import type { FastifyInstance, FastifyRequest } from 'fastify';
import { pageOf } from './lists';

/** A path of the app, as the server is asked for it. */
export const at = (path: string) => `/epms${path}`;

export const numberIn = ({ values }: FastifyRequest, name: string) => Number(values[name]);

/** The page that the request names, where the first one has this number. */
export const askedPage = <T>({ values }: FastifyRequest, rows: T[], first = 1) =>
  pageOf(rows, Number(values.page ?? first) - first);

export const done = { success: true };

/** Routes in few words. A write that is not refused answers that it is done, a `create` with what it has made. */
export const answering = (server: FastifyInstance) => ({
  read: (path: string, answer: (request: FastifyRequest, values: Partial<Record<string, string>>) => unknown) =>
    server.get(at(path), request => answer(request, request.values)),
  write: <Body>(path: string, change: (request: FastifyRequest, body: Body) => unknown) =>
    server.post(at(path), request => {
      change(request, request.body as Body);
      return done;
    }),
  create: <Body>(path: string, make: (request: FastifyRequest, body: Body) => object) =>
    server.post(at(path), request => make(request, request.body as Body)),
});

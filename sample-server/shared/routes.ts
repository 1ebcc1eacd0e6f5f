import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Done, Path, Something } from '../../src/app/core/server/path';
import { pageOf } from './lists';

/** A path of the app, as the server is asked for it: the career service lies beside the rest. */
export const at = (path: string) => (path.startsWith('/career/') ? path : `/epms${path}`);

export const numberIn = ({ values }: FastifyRequest, name: string) => Number(values[name]);

/** The page that the request names, where the first one has this number. */
export const askedPage = <T>({ values }: FastifyRequest, rows: T[], first = 1) =>
  pageOf(rows, Number(values.page ?? first) - first);

export const done: Done = { success: true };

type Values = Partial<Record<string, string>>;

declare const nowhere: unique symbol;
interface UnknownToThePath {
  [nowhere]: true;
}
type KeyOf<T> = T extends unknown ? keyof T : never;
type In<T, K> = T extends unknown ? (K extends keyof T ? T[K] : never) : never;
type Known<Answer, Given> = Something extends Answer
  ? unknown
  : { [K in keyof Given]: K extends KeyOf<Answer> ? Known<In<Answer, K>, Given[K]> : UnknownToThePath };

/** What a route gives, without any field that the type of its path lacks: only this server would send that. */
export type Only<Answer, Given> = Given & Known<Answer, Given>;

/**
 * Routes in few words. A write that is not refused answers that it is done, a `post` with what it gives. The types
 * come from the path.
 */
export const answering = (server: FastifyInstance) => ({
  read: <Answer, Given extends Answer>(
    path: Path<Answer>,
    answer: (request: FastifyRequest, values: Values) => Only<Answer, Given>,
  ) => server.get(at(path), request => answer(request, request.values)),
  write: <Body, Answer = unknown>(path: Path<Answer | Done, Body>, change: (request: FastifyRequest, body: Body) => unknown) =>
    server.post(at(path), request => {
      change(request, request.body as Body);
      return done;
    }),
  post: <Body, Answer, Given extends Answer>(
    path: Path<Answer, Body>,
    make: (request: FastifyRequest, body: Body) => Only<Answer, Given>,
  ) => server.post(at(path), request => make(request, request.body as Body)),
});

import type { FastifyInstance, FastifyRequest } from 'fastify';

/** A change that has nothing to tell answers that it was made. */
export const answering = (server: FastifyInstance) => ({
  read: (path: string, answer: (request: FastifyRequest) => object) => server.get(`/epms${path}`, answer),
  write: <Body>(path: string, change: (request: FastifyRequest, body: Body) => object | void) =>
    server.post(`/epms${path}`, request => change(request, request.body as Body) ?? { success: true }),
});

export function drop<T>(list: T[], entry: T) {
  if (list.includes(entry)) list.splice(list.indexOf(entry), 1);
}

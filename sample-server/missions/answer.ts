import type { FastifyInstance, FastifyRequest } from 'fastify';

/** Routes in few words. A write that is not refused answers that it is done. */
export function answering(server: FastifyInstance) {
  return {
    read(path: string, answer: (request: FastifyRequest, query: Partial<Record<string, string>>) => unknown) {
      server.get(`/epms${path}`, request => answer(request, request.query as Record<string, string>));
    },
    write<Body>(path: string, act: (request: FastifyRequest, body: Body) => unknown) {
      server.post(`/epms${path}`, request => {
        act(request, request.body as Body);
        return { success: true };
      });
    },
  };
}

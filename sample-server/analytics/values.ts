import type { FastifyRequest } from 'fastify';

/** What stands in the path and in the query. */
export const valuesOf = ({ params, query }: FastifyRequest) =>
  ({ ...(query as object), ...(params as object) }) as Record<string, string>;

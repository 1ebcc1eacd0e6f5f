import type { FastifyRequest } from 'fastify';
import type { CompetencyOperations } from '../../src/app/core/clients/competency.operations';

export type Operations = {
  [K in keyof CompetencyOperations]: (
    fields: CompetencyOperations[K][0],
    request: FastifyRequest,
  ) => CompetencyOperations[K][1];
};

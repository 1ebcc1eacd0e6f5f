/*
 * Turns the client's own operation tables into handler types, so that a handler's fields and
 * answer must match what the client declares.
 */
import type { FastifyRequest } from 'fastify';
import type {
  CompetencyChanges,
  CompetencyOperations,
  CompetencyRemovals,
  CompetencyWrites,
} from '../../src/app/core/clients/competency.operations';

export type Table = CompetencyOperations & CompetencyWrites & CompetencyChanges & CompetencyRemovals;

export type Operations = {
  [K in keyof Table]: (fields: Table[K][0], request: FastifyRequest) => Table[K][1];
};

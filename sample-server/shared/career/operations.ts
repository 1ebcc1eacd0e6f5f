import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { OperationTable } from '../../../src/app/core/clients/profileinfo.operations';
import { careerPaths } from '../../../src/app/core/clients/profileinfo.paths';
import type { Identity } from '../../../src/app/core/clients/profileinfo.rules';

/** An answer to each operation of a table. */
export type Operations<Table extends OperationTable<Table>> = {
  [K in keyof Table]: (fields: Table[K][0] & Identity, request: FastifyRequest) => Table[K][1];
};

export function answer<Table extends OperationTable<Table>>(server: FastifyInstance, operations: Operations<Table>) {
  for (const name of Object.keys(operations) as (keyof Table & string)[])
    server.post(careerPaths.operation.replace(':operation', name), request =>
      operations[name](request.body as Table[typeof name][0] & Identity, request),
    );
}

/** Some answers are the JSON text of what they hold. */
export const asText = (content: unknown) => JSON.stringify(JSON.stringify(content));

/** The full address of something that this server has. */
export const addressOf = ({ protocol, host }: FastifyRequest, path: string) => `${protocol}://${host}${path}`;

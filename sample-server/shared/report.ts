import type { FastifyReply, FastifyRequest } from 'fastify';
import { pdf } from './pdf';
import { sheet } from './sheet';

/** Sends a table as a file, in the format that was asked for. */
export function report({ query }: FastifyRequest, reply: FastifyReply, title: string, rows: (string | number)[][]) {
  const isSheet = (query as { reportFormat: string }).reportFormat === 'EXCEL';
  return reply
    .type(isSheet ? 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet' : 'application/pdf')
    .header('content-disposition', `attachment; filename="${title}.${isSheet ? 'xlsx' : 'pdf'}"`)
    .send(isSheet ? sheet(rows) : pdf([title, ...rows.map(row => row.join('   '))]));
}

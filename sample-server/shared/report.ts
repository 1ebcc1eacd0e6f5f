import type { FastifyReply, FastifyRequest } from 'fastify';
import writeExcelFile from 'write-excel-file/node';
import { pdf } from './pdf';

type Table = (string | number)[][];

export const workbook = (rows: Table) => writeExcelFile(rows, { sheet: 'Report' }).toBuffer();

/** Sends a table as a file, in the format that was asked for. */
export async function report({ values }: FastifyRequest, reply: FastifyReply, title: string, rows: Table) {
  const isSheet = values.reportFormat === 'EXCEL';
  return reply
    .type(isSheet ? 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet' : 'application/pdf')
    .header('content-disposition', `attachment; filename="${title}.${isSheet ? 'xlsx' : 'pdf'}"`)
    .send(isSheet ? await workbook(rows) : pdf([title, ...rows.map(row => row.join('   '))]));
}

import type { FastifyReply, FastifyRequest } from 'fastify';
import writeExcelFile from 'write-excel-file/node';
import { inHeader } from './files';
import { pdf } from './pdf';

type Table = (string | number | null | undefined)[][];

const types = {
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  pdf: 'application/pdf',
};

export const workbook = (rows: Table): Promise<Buffer> => writeExcelFile(rows, { sheet: 'Report' }).toBuffer();

export const sendFile = (reply: FastifyReply, name: string, extension: keyof typeof types, bytes: Buffer) =>
  reply
    .type(types[extension])
    .header('content-disposition', `attachment; filename="${inHeader(name)}.${extension}"`)
    .send(bytes);

/** Sends a table as a file, in the format that was asked for. */
export async function report({ values }: FastifyRequest, reply: FastifyReply, title: string, rows: Table) {
  if (values.reportFormat === 'EXCEL') return sendFile(reply, title, 'xlsx', await workbook(rows));
  return sendFile(reply, title, 'pdf', pdf([title, ...rows.map(row => row.join('   '))]));
}

/*
 * Builds xlsx workbooks from transaction tables and stores annotated chart images. Both report
 * routes get their buffer from reportOf: one sends it back in the reply, the other files it under
 * the asker's downloads and answers true. The image route keeps the upload and answers with its
 * full address.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { readConfig } from '../../src/app/features/analytics/data/section.rules';
import { exportPaths as paths, type ReportOrder } from '../../src/app/features/analytics/export/export.paths';
import { files } from '../shared/files';
import { sendFile, workbook } from '../shared/report';
import { answering, at } from '../shared/routes';
import { analytics } from './analytics.state';
import { answer } from './answers';
import { decks } from './decks.state';

/** All rows of a transaction table, however it is paged on the screen. */
function reportOf({ world, user }: FastifyRequest, { section, request }: ReportOrder): Promise<Buffer> {
  const widget = analytics(world).widget(user, section.id);
  // The spreads copy the widget and its config, so paging is dropped for this answer alone.
  const whole = answer({ ...widget, config: { ...widget.config, pagination: undefined } }, request, analytics(world).dataDay);
  const header = readConfig(whole).header ?? [];
  // Cells follow the order of the header. A measure gives its actual, where ?? lets a 0 stay 0,
  // and a member gives its name. Without data only the row of titles is left.
  const rows = (whole.content?.response?.data ?? []).map(({ col }) =>
    header.map(({ id }) => col?.[id]?.value?.actual ?? col?.[id]?.name),
  );
  return workbook([header.map(({ title }) => title), ...rows]);
}

export function exportRoutes(server: FastifyInstance) {
  server.post(at(paths.report), async (request, reply) => {
    const order = request.body as ReportOrder;
    return sendFile(reply, order.name, 'xlsx', await reportOf(request, order));
  });
  answering(server).post(paths.bulkReport, async (request, order) => {
    const [library, report] = [decks(request.world), await reportOf(request, order)];
    library.addFile(library.downloadsOf(request.user), order.name, 'xlsx', report);
    return true;
  });
  server.post(at(paths.image), ({ world, body, protocol, host }) => {
    const { url } = files(world).keep({ docName: 'ANNOTATED_CHART_IMAGE.png', document: (body as { file?: Buffer }).file });
    return { data: `${protocol}://${host}${url}` };
  });
}

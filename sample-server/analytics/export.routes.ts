import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { DashboardRequest } from '../../src/app/features/analytics/data/filter.records';
import { readConfig } from '../../src/app/features/analytics/data/section.rules';
import { exportPaths as paths } from '../../src/app/features/analytics/export/export.paths';
import { files } from '../shared/files';
import { sendFile, workbook } from '../shared/report';
import { at } from '../shared/routes';
import { analytics } from './analytics.state';
import { answer } from './answers';
import { decks } from './decks.state';

interface ReportOrder {
  section: { id: number };
  request?: DashboardRequest;
  name: string;
}

/** All rows of a transaction table, however it is paged on the screen. */
function reportOf({ world, user, body }: FastifyRequest): Promise<Buffer> {
  const { section, request = {} } = body as ReportOrder;
  const widget = analytics(world).widget(user, section.id);
  const whole = answer({ ...widget, config: { ...widget.config, pagination: undefined } }, request, analytics(world).dataDay);
  const header = readConfig(whole).header ?? [];
  const rows = (whole.content?.response?.data ?? []).map(({ col }) =>
    header.map(({ id }) => col?.[id]?.value?.actual ?? col?.[id]?.name),
  );
  return workbook([header.map(({ title }) => title), ...rows]);
}

export function exportRoutes(server: FastifyInstance) {
  server.post(at(paths.report), async (request, reply) =>
    sendFile(reply, (request.body as ReportOrder).name, 'xlsx', await reportOf(request)),
  );
  server.post(at(paths.bulkReport), async request => {
    const [library, report] = [decks(request.world), await reportOf(request)];
    library.addFile(library.downloadsOf(request.user), (request.body as ReportOrder).name, 'xlsx', report);
    return true;
  });
  server.post(at(paths.image), ({ world, body, protocol, host }) => {
    const { url } = files(world).keep({ docName: 'ANNOTATED_CHART_IMAGE.png', document: (body as { file?: Buffer }).file });
    return { data: `${protocol}://${host}${url}` };
  });
}

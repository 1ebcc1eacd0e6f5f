import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { TenantConfiguration } from '../../src/app/core/config/tenant-config';
import { analyticsPaths as paths } from '../../src/app/features/analytics/data/analytics.paths';
import type { DashboardMeta, PageErrorData } from '../../src/app/features/analytics/data/dashboard.records';
import type {
  DashboardRequest,
  DimensionValue,
  DimensionValuesAnswer,
  DimensionValuesRequest,
} from '../../src/app/features/analytics/data/filter.records';
import { mentions, pageOf } from '../shared/lists';
import { answering, numberIn } from '../shared/routes';
import { found } from '../shared/world';
import { analytics } from './analytics.state';
import { answer, measureRecord, versionsOf } from './answers';
import { dimensions, levelById, measures, ratingScale } from './cube';
import { isDeckAdmin } from './decks.state';
import { factsUpTo } from './facts';
import { mapShapes } from './maps';
import { groupBy, memberRecord, select } from './query';
import { shownMeasures } from './widgets';
import { meetingPlacesKml } from './widgets.seed';

const periodNames = {
  YTD: 'Year to date',
  HTD: 'Half year to date',
  QTD: 'Quarter to date',
  MTD: 'Month to date',
  WTD: 'Week to date',
  DAY: 'Day',
  L12M: 'Last 12 months',
  LTD: 'All time',
  CUSTOM: 'Custom dates',
};

const tenant: TenantConfiguration = {
  tenantConfigDataList: Object.entries({ ...periodNames, DATE_FORMAT_FOR_SUMMARY: 'D MMM YYYY' }).map(([key, value]) => ({
    key,
    value,
  })),
  measureStatusIndicatorData: ratingScale,
};

export function analyticsRoutes(server: FastifyInstance) {
  const { read, post, write } = answering(server);
  const allMeasures = Object.values(measures).map(measureRecord);

  read(paths.tenantConfiguration, () => tenant);
  read(paths.measures, () => ({ data: allMeasures }));
  read(paths.dimensions, () => ({ data: dimensions }));
  read(paths.dimensionSearch, (_, { ids: wanted = '' }) => {
    const ids = wanted.split(',').map(Number);
    return { data: dimensions.filter(({ id }) => ids.includes(id)) };
  });
  read(paths.dataVersions, ({ world }) => ({
    data: [...new Set(factsUpTo(analytics(world).dataDay).map(({ day }) => day))].map(day => versionsOf(day).fDataVersion),
  }));
  post(paths.dimensionValues, ({ world }, request) => valuesOfLevel(request, analytics(world).dataDay));
  server.get('/meeting-places.kml', (_, reply) => reply.type('application/vnd.google-earth.kml+xml').send(meetingPlacesKml));
  read(paths.map, ({ values }) => ({ data: { data: mapShapes(values.mapCode) } }));
  read(paths.roles, ({ user }) => (isDeckAdmin(user) ? ['BI_DASHBOARD_ADMIN', 'BI_DECK_ADMIN'] : []));
  write(paths.log, ({ world }, entry) => analytics(world).log.push(entry));

  read(paths.dashboards, request => ({ data: listOf(request) }));
  read(paths.updateInfo, request => ({
    data: listOf(request).map(({ id, dataVersion, metaDataVersion, sections }) => ({
      id,
      dataVersion,
      metaDataVersion,
      sectionIds: sections!.map(section => section.id),
    })),
  }));
  read(paths.validatePages, request => ({ data: faultsOf(request) }));

  post(paths.thumbnail, (request, body) => {
    const state = analytics(request.world);
    const { widgets, presets = [] } = state.dashboard(request.user, numberIn(request, 'dashboardId'));
    const wanted = widgets.filter(({ id }) => body.par_sections_ids?.includes(id));
    if (wanted.length < (body.par_sections_ids?.length ?? 0)) return { status: 404 };
    const narrowed = withPresets(body, presets);
    return { status: 200, sections: wanted.map(widget => answer(widget, narrowed, state.dataDay)), preset_filters: presets };
  });
  post(paths.section, (request, body) => sectionFor(request, numberIn(request, 'sectionId'), body));
  post(paths.drilldown, (request, body) => sectionFor(request, body.sectionId, body));
  post(paths.linkedAnalysis, (request, body) => {
    const { linked = [] } = analytics(request.world).widget(request.user, numberIn(request, 'sectionId'));
    const group = body.linkedAnalysisParam?.groupId;
    return linked
      .filter(({ config }) => config?.groupId === undefined || config.groupId === group)
      .map(({ id }) => ({ ...sectionFor(request, id, body), isLinkedAnalysis: true }));
  });
}

function withPresets(body: DashboardRequest, presets: DimensionValue[]): DashboardRequest {
  const chosen = body.filter?.dimensionFilter ?? [];
  const missing = presets
    .map(({ key, metadata }) => ({ level: { id: Number(metadata!.d_l_id) }, values: [key] }))
    .filter(({ level }) => !chosen.some(entry => Number(entry.level.id) === level.id));
  return { ...body, filter: { ...body.filter, dimensionFilter: [...chosen, ...missing] } };
}

function sectionFor({ world, user }: FastifyRequest, id: number, request: DashboardRequest) {
  const state = analytics(world);
  return answer(state.widget(user, id), request, state.dataDay);
}

function listOf({ world, user }: FastifyRequest): DashboardMeta[] {
  const state = analytics(world);
  return state
    .dashboardsOf(user)
    .map(({ id, name, pageType = 'DASHBOARD', config, presets = [], widgets, metaDataVersion }, index) => ({
      id,
      name,
      pageType,
      displayOrder: index + 1,
      ...versionsOf(state.dataDay),
      metaDataVersion,
      // Twelve months back are full on any day of the year.
      metadata: JSON.stringify({ ...config, filters: { range: 'L12M', ...config?.filters } }),
      sections: widgets.map(widget => ({ id: widget.id })),
      dimensionFilterList: [],
      preset_filters: presets,
    }));
}

/** A widget is at fault when it shows a measure that the cube does not have. */
function faultsOf({ world, user, values }: FastifyRequest): PageErrorData[] {
  const { pageId } = values;
  const known = Object.values(measures).map(({ id }) => id);
  return analytics(world)
    .dashboardsOf(user)
    .filter(({ id }) => !pageId || id === Number(pageId))
    .map(({ id, widgets }) => {
      const broken = widgets.filter(widget => shownMeasures(widget).some(({ measure }) => !known.includes(measure.id)));
      return {
        pageId: id,
        isAnySectionMeasureInvalid: broken.length > 0,
        isSectionInValidInPageMap: Object.fromEntries(broken.map(widget => [`SECTION_${widget.id}`, true])),
      };
    });
}

function valuesOfLevel(request: DimensionValuesRequest, dataDay: string): DimensionValuesAnswer {
  const { filter, keyword = '', pageNo, pageSize, dimensionYAxis } = request;
  const level = found(levelById(dimensionYAxis[0].level.id), 'No such level');
  const { slice } = select(dataDay, filter?.timeFilter ?? { range: 'ltd' }, filter?.dimensionFilter);
  const values = groupBy(slice, level)
    .map(({ members }) => memberRecord(level, members[0]))
    .filter(({ name }) => mentions(name, keyword));
  if (dimensionYAxis[0].level.sortOrder === 'DESC') values.reverse();
  const data = pageOf(values, pageNo, pageSize).content;
  return { response: { data, pageInfo: { pagination: { size: values.length } } } };
}

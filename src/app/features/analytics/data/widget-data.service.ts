import { inject, Injectable } from '@angular/core';
import type { UrlClickTrackData } from '@core/config/enums';
import { DataAccess } from '@core/server/data-access';
import { Failure } from '@core/server/failure';
import { listOf } from '@core/values/lists';
import { analyticsPaths as paths } from './analytics.paths';
import type { DashboardRequest, Dimension, DrillRequest } from './filter.records';
import { parseWidgetDataByWidget, parseWidgets } from './layout.rules';
import type { pageSection } from './section.records';

/** The requests of one widget. Sections come back completed. */
@Injectable({ providedIn: 'root' })
export class WidgetDataService {
  private readonly dataAccess = inject(DataAccess);

  /** The section with fresh data: for another filter, measure, axis, page or order. */
  async widget(section: pageSection, request: DashboardRequest): Promise<pageSection> {
    const fresh = await this.dataAccess.postToRead(paths.section, request, { sectionId: section.id });
    return { filterConfig: section.filterConfig, ...completed(section.pageId, fresh) };
  }

  /** With `threadId` for a widget that was shared in the hub. */
  async drilldown(request: DrillRequest, threadId?: number): Promise<pageSection> {
    const path = threadId ? paths.sharedDrilldown : paths.drilldown;
    return completed(undefined, await this.dataAccess.postToRead(path, request, { threadId }));
  }

  async linkedAnalysis(parent: pageSection, request: DashboardRequest): Promise<pageSection[]> {
    const children = await this.dataAccess.postToRead(paths.linkedAnalysis, request, { sectionId: parent.id });
    return parseWidgets(parent.pageId, listOf(children));
  }

  /** The given dimensions with their levels. */
  async dimension(ids: number[]): Promise<Dimension[]> {
    if (!ids.length) return [];
    return (await this.dataAccess.noOfflineGet(paths.dimensionSearch, { ids: ids.join() })).data ?? [];
  }

  /** The shapes of a map, as GeoJSON. A map that was seen once can be drawn offline. */
  mapInfo(mapCode: string) {
    return this.dataAccess.show(paths.map, { mapCode });
  }

  logUrlClickTrackData(click: UrlClickTrackData & { additionalLogField?: string }) {
    this.dataAccess.post(paths.log, click).catch(() => undefined);
  }
}

function completed(dashboardId: number | undefined, answer: pageSection): pageSection {
  if (!answer?.id) throw new Failure(200, JSON.stringify(answer));
  return parseWidgetDataByWidget(dashboardId, answer);
}

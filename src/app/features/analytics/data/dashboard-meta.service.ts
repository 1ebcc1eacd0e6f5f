import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { DeviceType } from '@core/config/enums';
import { DataAccess } from '@core/server/data-access';
import { Failure } from '@core/server/failure';
import { analyticsPaths as paths } from './analytics.paths';
import type { DashboardMeta } from './dashboard.records';
import type { DimensionValuesRequest, filterConfig, RequestActionType } from './filter.records';
import { holdsRole } from './holds-role';
import { createDashboardRequest } from './request.rules';

/** The requests of the dashboard page and its filter. */
@Injectable({ providedIn: 'root' })
export class DashboardMetaService {
  private readonly dataAccess = inject(DataAccess);

  /** With `updatedOnly` the short form, which is enough to see what has changed. It is empty when nothing has. */
  async dashboards(updatedOnly = false): Promise<DashboardMeta[]> {
    const path = updatedOnly ? paths.updateInfo : paths.dashboards;
    const data = (await this.dataAccess.invoke(path))?.data;
    if (updatedOnly && !data) return [];
    if (!Array.isArray(data)) throw new Failure(200, '', {}, path);
    if (!updatedOnly) return data;
    if (!data.every(({ sectionIds }) => Array.isArray(sectionIds))) return this.dashboards();
    return data.map(({ sectionIds, ...dashboard }) => ({ ...dashboard, sections: sectionIds!.map(id => ({ id })) }));
  }

  async thumbnail(dashboardId: number, filter: filterConfig | undefined, sectionIds: number[], actionType?: RequestActionType) {
    const request = {
      ...(filter ? createDashboardRequest(filter) : { trendNeeded: true }),
      deviceType: DeviceType.MOBILE,
      par_sections_ids: sectionIds,
      actionType,
    };
    const answer = await this.dataAccess.invoke(paths.thumbnail, request, { dashboardId });
    const isAnswer = answer && typeof answer === 'object' && Number(answer.status ?? 200) === 200;
    if (!isAnswer) throw new Failure(answer?.status ?? 200, JSON.stringify(answer), {}, paths.thumbnail);
    return answer;
  }

  /** One record for all dashboards, or one for each. */
  async validatePages(pageId?: number) {
    return (await this.dataAccess.noOfflineGet(paths.validatePages, { pageId })).data;
  }

  /** The days that have data, as yyyymmdd, the newest last. */
  sysDataVersions() {
    return this.dataAccess.show(paths.dataVersions).pipe(map(({ data }) => data ?? []));
  }

  dimensionData(request: DimensionValuesRequest) {
    return this.dataAccess.postToReadRecord(paths.dimensionValues, request);
  }

  validateIsAdmin(): Promise<boolean> {
    return holdsRole(this.dataAccess, 'BI_DASHBOARD_ADMIN');
  }

  logDashboard(dashboardId: number, name: string | undefined) {
    this.log({ eventType: 'DASHBOARD_VIEW', dashboardId, name });
  }

  logMoreInfo(message: string) {
    this.log({ eventType: 'INFO', message });
  }

  private log(entry: object) {
    this.dataAccess.post(paths.log, entry).catch(() => undefined);
  }
}

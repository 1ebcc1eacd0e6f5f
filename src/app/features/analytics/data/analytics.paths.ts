import type { TenantConfiguration } from '@core/config/tenant-config';
import { path } from '@core/server/path';
import type { DashboardMeta, PageErrorData, ThumbnailResponse } from './dashboard.records';
import type {
  DashboardRequest,
  Dimension,
  DimensionValuesAnswer,
  DimensionValuesRequest,
  DrillRequest,
} from './filter.records';
import type { Measure, pageSection } from './section.records';

interface InData<T> {
  data?: T;
}
const base = '/v1/mobileApp';

export const analyticsPaths = {
  tenantConfiguration: path<TenantConfiguration>(`${base}/tc/`),
  dashboards: path<InData<DashboardMeta[] | null> | null>(`${base}/thumbnail/type/dashboard`),
  updateInfo: path<InData<DashboardMeta[] | null> | null>(`${base}/thumbnail/updateInfo`),
  validatePages: path<InData<PageErrorData | PageErrorData[]>>(`${base}/thumbnail/validate`),
  thumbnail: path<ThumbnailResponse, DashboardRequest>(`${base}/thumbnail/:dashboardId`),
  section: path<pageSection, DashboardRequest>(`${base}/thumbnail/section/:sectionId`),
  drilldown: path<pageSection, DrillRequest>(`${base}/thumbnail/drilldown`),
  sharedDrilldown: path<pageSection, DrillRequest>(`${base}/thumbnail/sharedWidget/drilldown/:threadId`),
  linkedAnalysis: path<pageSection[] | null, DashboardRequest>(`${base}/thumbnail/linkedAnalysis/:sectionId`),
  measures: path<InData<Measure[]>>(`${base}/measure/`),
  dimensions: path<InData<Dimension[]>>(`${base}/bi/dimension`),
  dimensionSearch: path<InData<Dimension[]>>(`${base}/bi/dimension/search/:ids`),
  dimensionValues: path<DimensionValuesAnswer, DimensionValuesRequest>(`${base}/bi/adhoc/dimension`),
  dataVersions: path<InData<number[]>>(`${base}/bi/adhoc/dv`),
  map: path<InData<InData<string>>>(`${base}/bi/map/:mapCode`),
  roles: path<string[]>(`${base}/bi/roles`),
  log: path<unknown, object>(`${base}/bi/log`),
};

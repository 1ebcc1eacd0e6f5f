import { path, type Something } from '@core/server/path';
import type { DashboardRequest } from '../data/filter.records';
import type { pageSection } from '../data/section.records';

export interface ReportOrder {
  section: pageSection;
  request: DashboardRequest;
  name: string;
}

export const exportPaths = {
  report: path<Blob, ReportOrder>('/v1/mobileApp/bi/report/transaction'),
  bulkReport: path<Something, ReportOrder>('/v1/mobileApp/bi/report/bulk', 'answer'),
  image: path<{ data?: string }, FormData>('/v1/mobileApp/bi/image', 'record'),
};

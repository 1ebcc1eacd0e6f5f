import type { Person } from '@core/records/people';
import { path } from '@core/server/path';
import type { ShareRequest } from './share.rules';

export const sharePaths = {
  employees: path<Person[]>('/v1/hub/scd/employeeList'),
  shareThread: path<unknown, ShareRequest>('/v1/mobileApp/scd/shareWidget'),
  shareWidget: path<unknown, ShareRequest>('/v1/mobileApp/thumbnail/shareWidget'),
} as const;

import type { DataAccess } from '@core/server/data-access';
import { analyticsPaths } from './analytics.paths';

/** Whether the user has this role in the analytics. Without an answer, no. */
export async function holdsRole(dataAccess: DataAccess, role: string): Promise<boolean> {
  const roles = await dataAccess.noOfflineGet(analyticsPaths.roles).catch(() => undefined);
  return Array.isArray(roles) && roles.includes(role);
}

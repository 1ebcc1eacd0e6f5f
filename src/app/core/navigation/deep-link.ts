import type { StorageAccess } from '../storage/storage-access';

/** What the last link into the app brought along. Read once, then gone. */
export async function takeDeepLink(storageAccess: StorageAccess) {
  const view = await storageAccess.getValue('DEEPLINK_VIEW');
  const params = await storageAccess.getValue('DEEPLINK_PARAMS');
  if (params) await storageAccess.removeValue('DEEPLINK_VIEW', 'DEEPLINK_PARAMS');
  return { view, params };
}

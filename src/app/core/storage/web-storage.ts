import { BuildConfig } from '../config/build-config';

/** The web view's own store of texts. `KPIEmpId` is there for earlier versions of the app, as in `StorageAccess`. */
type WebKey = KeptAtSignOut | 'KPIEmpId' | 'taskConfig';

/** These tell about the phone, not about the user. */
type KeptAtSignOut = 'previousLogin' | 'firstTimeLogin';

const ofTheUser: Exclude<WebKey, KeptAtSignOut>[] = ['KPIEmpId', 'taskConfig'];

export const webStorage = {
  get: (key: WebKey) => localStorage.getItem(key) ?? undefined,
  set: (key: WebKey, value: string) => localStorage.setItem(key, value),
  /** A browser has no folder that a page could look into, so there the copies of files lie in a cache. */
  downloads: () => caches.open(BuildConfig.folderName),
  forgetUser() {
    ofTheUser.forEach(key => localStorage.removeItem(key));
    void globalThis.caches?.delete(BuildConfig.folderName).catch(error => console.error('Unable to remove the copies:', error));
  },
};

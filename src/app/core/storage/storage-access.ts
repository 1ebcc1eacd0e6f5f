import { Injectable } from '@angular/core';
import { Preferences, type PreferencesPlugin } from '@capacitor/preferences';
import type { Locale } from '../config/locales';
import type { CoachInDraft, CoachInPeople } from '../records/coach-in';
import type { EmployeeInfo } from '../records/employee';
import type { MenuEntry } from '../records/menu';
import type { FilePlace } from './kept-files';

/** Written, and read by nobody here: an earlier version, to which somebody may go back, looks for them. */
interface ForEarlierVersions {
  isLoggedIn: boolean;
  empInfo: string;
  empId: number;
  empAllInfo: string;
  switchUser: boolean;
}

/** What the app keeps for the signed-in user, and under which names. All of it goes at sign-out. */
interface StoredValues extends ForEarlierVersions {
  currentLang: Locale;
  DEEPLINK_VIEW: string;
  DEEPLINK_PARAMS: Record<string, string>;
  deeplinkRoute: string;
  employeeInfo: EmployeeInfo;
  isDirty: boolean;
  profileMenuList: MenuEntry[];
  username: string;
  ssoConfig: { identifier: string; route?: string; nonce?: string };
  isStudent: unknown;
  selectedDetails: CoachInPeople;
  editDetailsData: CoachInDraft;
  /** Sealed: what was typed and not sent. */
  drafts: string;
  /** Where files of the user lie that others could find. */
  keptFiles: FilePlace[];
  /** The form from which the camera was opened: Android may end the app behind it. */
  photoFor: string;
}

type Store = Pick<PreferencesPlugin, 'get' | 'set' | 'remove' | 'keys' | 'clear'>;

/** Lasts until the window is closed. */
const ofThisWindow: Store = {
  get: async ({ key }) => ({ value: sessionStorage.getItem(key) }),
  set: async ({ key, value }) => sessionStorage.setItem(key, value),
  remove: async ({ key }) => sessionStorage.removeItem(key),
  keys: async () => ({ keys: Object.keys(sessionStorage) }),
  clear: async () => sessionStorage.clear(),
};

/** The phone's key-value store. Operations take effect in the order in which they were asked for. */
@Injectable({ providedIn: 'root' })
export class StorageAccess {
  private store: Store = Preferences;
  private last: Promise<unknown> = Promise.resolve();

  getValue<K extends keyof StoredValues>(key: K): Promise<StoredValues[K] | undefined> {
    return this.inOrder(async () => {
      const { value } = await this.store.get({ key });
      return value === null ? undefined : (JSON.parse(value) as StoredValues[K]);
    });
  }

  /** Where there is no room, nothing is kept, and nothing older in its place. */
  setValue<K extends keyof StoredValues>(key: K, value: StoredValues[K] | undefined): Promise<void> {
    if (value === undefined) return this.removeValue(key);
    return this.inOrder(() =>
      this.store.set({ key, value: JSON.stringify(value) }).catch(error => {
        console.error(`Unable to store ${key}:`, error);
        return this.store.remove({ key });
      }),
    );
  }

  removeValue(...keys: (keyof StoredValues)[]): Promise<void> {
    return this.inOrder(async () => {
      for (const key of keys) await this.store.remove({ key });
    });
  }

  async keepOnly(...kept: (keyof StoredValues)[]): Promise<void> {
    return this.inOrder(async () => {
      const { keys } = await this.store.keys();
      for (const key of keys) if (!kept.includes(key as keyof StoredValues)) await this.store.remove({ key });
    });
  }

  clearAll(): Promise<void> {
    return this.inOrder(() => this.store.clear());
  }

  /** For a window beside the one that has the user's data: the two may have different users. */
  standApart() {
    this.store = ofThisWindow;
  }

  private inOrder<T>(work: () => Promise<T>): Promise<T> {
    const result = this.last.then(work);
    this.last = result.catch(() => undefined);
    return result;
  }
}

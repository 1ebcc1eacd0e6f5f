import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { base64 } from '../values/base64';
import { patiently } from './patiently';

const openStore = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('seal', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('keys');
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const done = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const uses: KeyUsage[] = ['encrypt', 'decrypt'];

/** The system may clear away what a web view stores. A phone keeps the key in a file of the app, out of the backup. */
async function keyOfPhone(): Promise<CryptoKey> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  // On Android nothing of the app is in the backup.
  const directory = Capacitor.getPlatform() === 'ios' ? Directory.LibraryNoCloud : Directory.Library;
  const place = { path: 'seal', directory };
  const read = () => Filesystem.readFile(place);
  const known = await read().catch(async () => {
    const { files } = await Filesystem.readdir({ path: '', directory }).catch(() => ({ files: [] }));
    // One that is only out of reach for now still opens what it has closed.
    return files.some(({ name }) => name === place.path) ? patiently(read) : undefined;
  });
  const bytes = known ? bytesOf(known.data as string) : crypto.getRandomValues(new Uint8Array(32));
  if (!known) {
    await Filesystem.writeFile({ ...place, data: btoa(String.fromCharCode(...bytes)), recursive: true });
    // An iPhone takes a folder out of the backup when it is asked for something in it, and this one is new.
    await Filesystem.stat(place);
  }
  return crypto.subtle.importKey('raw', bytes, 'AES-GCM', false, uses);
}

const bytesOf = (base64: string) => Uint8Array.from(atob(base64), letter => letter.charCodeAt(0));

/** Encryption of what must not lie on the phone in the clear. The key can be used here but never read out. */
@Injectable({ providedIn: 'root' })
export class Seal {
  private key?: Promise<CryptoKey>;

  /** Fetches the key ahead of its use, which is where a failure shows. */
  prepare() {
    this.getKey().catch(() => undefined);
  }

  async close(text: string): Promise<string> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const sealed = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await this.getKey(), new TextEncoder().encode(text));
    return base64(new Blob([iv, sealed]));
  }

  /** The text, or nothing when it was sealed elsewhere or changed since. Without the key nobody knows, and it fails. */
  async open(sealed: string): Promise<string | undefined> {
    const key = await this.getKey();
    try {
      const bytes = bytesOf(sealed);
      const algorithm = { name: 'AES-GCM', iv: bytes.slice(0, 12) };
      return new TextDecoder().decode(await crypto.subtle.decrypt(algorithm, key, bytes.slice(12)));
    } catch {
      return undefined;
    }
  }

  private getKey() {
    const key = (this.key ??= this.loadKey());
    // The next one to need it tries again.
    key.catch(() => this.key === key && (this.key = undefined));
    return key;
  }

  protected async loadKey(): Promise<CryptoKey> {
    if (Capacitor.isNativePlatform()) return keyOfPhone();
    const store = await openStore();
    const keys = (mode: IDBTransactionMode) => store.transaction('keys', mode).objectStore('keys');
    const known: CryptoKey | undefined = await done(keys('readonly').get('login'));
    if (known) return known;
    const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, uses);
    await done(keys('readwrite').put(fresh, 'login'));
    return fresh;
  }
}

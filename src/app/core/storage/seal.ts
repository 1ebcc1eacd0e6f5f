import { Injectable } from '@angular/core';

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

/** Seals what must not lie on the phone in the clear. The key can be used here but never read out. */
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
    return btoa(String.fromCharCode(...iv, ...new Uint8Array(sealed)));
  }

  /** The text, or nothing when it was sealed elsewhere or changed since. */
  async open(sealed: string): Promise<string | undefined> {
    try {
      const bytes = Uint8Array.from(atob(sealed), letter => letter.charCodeAt(0));
      const algorithm = { name: 'AES-GCM', iv: bytes.slice(0, 12) };
      return new TextDecoder().decode(await crypto.subtle.decrypt(algorithm, await this.getKey(), bytes.slice(12)));
    } catch {
      return undefined;
    }
  }

  private getKey() {
    return (this.key ??= this.loadKey());
  }

  protected async loadKey(): Promise<CryptoKey> {
    const store = await openStore();
    const keys = (mode: IDBTransactionMode) => store.transaction('keys', mode).objectStore('keys');
    const known: CryptoKey | undefined = await done(keys('readonly').get('login'));
    if (known) return known;
    const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    await done(keys('readwrite').put(fresh, 'login'));
    return fresh;
  }
}

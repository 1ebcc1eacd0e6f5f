import { decoded } from '../values/encoded';

const unsafe = /[\\/:*?"<>|\u0000-\u001f]/g;

/** A name that can be written to the phone: no folders in it, whatever the server or somebody else calls the file. */
export function safeFileName(headerOrName: string | undefined, fallback = 'file'): string {
  const named = /filename\*?=(?:UTF-8'')?("[^"]*"|[^;]*)/i.exec(headerOrName ?? '')?.[1] ?? headerOrName ?? '';
  const last = decoded(named.trim().replace(/^"|"$/g, '')).split(/[\\/]/).pop()!;
  return last.replace(unsafe, '').replace(/^\.+/, '').trim() || fallback;
}

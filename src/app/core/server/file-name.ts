import { decoded } from '../values/encoded';

const unsafe = /[\\/:*?"<>|\u0000-\u001f]/g;

/** A name that can be written to the phone: no folders in it, whatever the server or somebody else calls the file. */
export function safeFileName(headerOrName: string | undefined, fallback = 'file'): string {
  const named = /filename\*?=(?:UTF-8'')?("[^"]*"|[^;]*)/i.exec(headerOrName ?? '')?.[1] ?? headerOrName ?? '';
  const last = decoded(
    named
      .trim()
      .replace(/^"|"$/g, '')
      .replace(/[\x80-\xff]+/g, fromBytes),
  )
    .split(/[\\/]/)
    .pop()!;
  return last.replace(unsafe, '').replace(/^\.+/, '').trim() || fallback;
}

/** A browser gives the letters of a header as bytes. */
const fromBytes = (letters: string) =>
  decoded(letters, text =>
    new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(text, letter => letter.charCodeAt(0))),
  );

import { decoded } from '../values/encoded';

const unsafe = /[\\/:*?"<>|\u0000-\u001f]/g;
/** In bytes; no phone takes a longer one. */
const longestName = 255;

/** What follows the last dot of a name, in lower case. */
export const ending = (name: string) => /\.(\w+)$/.exec(name)?.[1].toLowerCase() ?? '';

/** A name that can be written to the phone: no folders in it, whatever the server or somebody else calls the file. */
export function safeFileName(headerOrName: string | undefined, fallback = 'file'): string {
  const last = decoded(
    named(headerOrName ?? '')
      .trim()
      .replace(/^"|"$/g, '')
      .replace(/[\x80-\xff]+/g, fromBytes),
  )
    .split(/[\\/]/)
    .pop()!;
  return shortened(last.replace(unsafe, '').replace(/^\.+/, '').trim()) || fallback;
}

/** A header may bring a second name for old browsers, in plain letters, before the real one or behind it. */
const named = (header: string) =>
  (/filename\*=(?:UTF-8'[^']*')?("[^"]*"|[^;]*)/i.exec(header) ?? /filename=("[^"]*"|[^;]*)/i.exec(header))?.[1] ?? header;

/** A browser gives the letters of a header as bytes. */
const fromBytes = (letters: string) =>
  decoded(letters, text =>
    new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(text, letter => letter.charCodeAt(0))),
  );

/** Keeps the ending, and every letter whole. */
function shortened(name: string): string {
  const bytes = new TextEncoder().encode(name);
  if (bytes.length <= longestName) return name;
  const tail = /\.\w{1,9}$/.exec(name)?.[0] ?? '';
  return new TextDecoder().decode(bytes.subarray(0, longestName - tail.length), { stream: true }) + tail;
}

import { Capacitor, CapacitorHttp, type HttpResponse } from '@capacitor/core';
import { base64 } from '../values/base64';
import type { PatientRequest } from './patient-fetch';

/**
 * `fetch` by the phone's own client. That of its web view drops the referer, damages bytes that answer a POST and waits
 * for ever.
 */
export async function phoneFetch(url: string, request: PatientRequest): Promise<Response> {
  const { method, body, signal, timeout } = request;
  const boundary = body instanceof FormData && crypto.randomUUID();
  const sent = boundary ? await base64(written(body, boundary)) : body;
  // Once begun, the phone does not stop it.
  signal?.throwIfAborted();
  const answer = CapacitorHttp.request({
    method,
    url: new URL(url).href,
    headers: { ...request.headers, ...(boundary && { 'Content-Type': `multipart/form-data; boundary=${boundary}` }) },
    data: sent,
    dataType: boundary ? 'file' : undefined,
    responseType: 'blob',
    // Both are for silence only, however long the whole takes.
    connectTimeout: timeout,
    readTimeout: timeout,
  }).catch(bareNumber);
  // The signal may last as long as the user, and would keep the answer with it.
  const over = new AbortController();
  const end = new Promise<never>((_, reject) => signal?.addEventListener('abort', reject, { signal: over.signal }));
  const { status, headers, data } = await Promise.race([answer, end]).finally(() => over.abort());
  // Android reads letters where a browser has bytes, and headers take no others.
  const known = new Headers();
  for (const [name, value] of Object.entries<string>(headers))
    known.set(name, value.replace(/[^\0-\xff]+/g, encodeURIComponent));
  const isJson = known.get('content-type')?.includes('application/json');
  // An iPhone has its own complaint in the place of an empty answer, in the language of its user.
  const isEmpty = known.get('content-length') === '0';
  const content = isEmpty ? '' : isJson ? jsonText(data) : data && bytesOf(data, status);
  // With some statuses an answer must not even have an empty one.
  return new Response(content || null, { status, headers: known });
}

/** The phone has read JSON already. Whoever asked wants the text, as a browser gives it. */
function jsonText(data: unknown): string {
  if (typeof data !== 'string') return JSON.stringify(data);
  // In place of an empty answer, and of one that is no JSON, an iPhone gives its own complaint.
  if (Capacitor.getPlatform() === 'ios') return data.startsWith('The data couldn’t be read') ? '' : JSON.stringify(data);
  // Android takes the quotes from a text and leaves its escapes. What is no JSON it gives as it came.
  const quoted = `"${data}"`;
  return data && isJsonText(quoted) ? quoted : data;
}

function isJsonText(text: string): boolean {
  try {
    return !!JSON.parse(text);
  } catch {
    return false;
  }
}

/** Base64, except for what Android gives with a failure. */
const bytesOf = (data: string, status: number): string | Uint8Array<ArrayBuffer> =>
  status >= 400 && Capacitor.getPlatform() === 'android' ? data : Uint8Array.from(atob(data), letter => letter.charCodeAt(0));

/** Android stumbles over a whole number beyond its own; the server has done its part all the same. */
function bareNumber({ code, message }: { code?: string; message: string }): HttpResponse {
  const number = code === 'NumberFormatException' && /-?\d+/.exec(message)?.[0];
  if (!number) throw new Error(message);
  return { status: 200, headers: { 'content-type': 'application/json' }, data: Number(number), url: '' };
}

/** The phone would garble names of files that are not English, and the web view of an iPhone cannot read a form. */
function written(form: FormData, boundary: string): Blob {
  const parts = [...form].map(([name, value]) => {
    const head = `--${boundary}\r\nContent-Disposition: form-data; name="${name}"`;
    if (typeof value === 'string') return [head, '\r\n\r\n', value, '\r\n'];
    const type = value.type || 'application/octet-stream';
    return [head, `; filename="${value.name.replaceAll('"', '%22')}"\r\nContent-Type: ${type}\r\n\r\n`, value, '\r\n'];
  });
  return new Blob([...parts.flat(), `--${boundary}--\r\n`]);
}

import { type NativeSide, type Options, Refusal } from './bridge';
import type { Phone } from './phone';

export interface SentRequest {
  method: string;
  url: string;
  /** Names in lower case. */
  headers: Record<string, string>;
}

const minute = 60_000;

/** The phone's own client, as `HttpRequestHandler` of both platforms has it. */
export const requests = (phone: Phone): NativeSide => ({
  'CapacitorHttp.request': async (options, { isOnline }) => {
    const { url, method, data, dataType, responseType, readTimeout = 10 * minute } = options;
    const headers = Object.fromEntries(
      Object.entries<string>(options['headers'] ?? {}).map(([name, value]) => [name.toLowerCase(), value]),
    );
    phone.requests.push({ method, url, headers });
    if (!isOnline) throw new Refusal(phone.platform === 'android' ? 'UnknownHostException' : 'NSURLErrorDomain');
    // Without a type neither sends what it was given.
    const body = method === 'GET' || !headers['content-type'] ? undefined : bodyOf(data, dataType);
    const { answer, bytes } = await exchange(url, { method, headers, body }, readTimeout).catch(() => {
      throw new Refusal(phone.platform === 'android' ? 'SocketTimeoutException' : 'NSURLErrorDomain');
    });
    const isAndroid = phone.platform === 'android';
    const isBinary = responseType === 'blob' && (answer.ok || !isAndroid);
    const isJson = answer.headers.get('content-type')?.includes('application/json');
    const text = bytes.toString('utf8');
    const read = (header: string) => (isAndroid ? Buffer.from(header, 'latin1').toString() : header);
    return {
      status: answer.status,
      headers: Object.fromEntries([...answer.headers].map(([name, value]) => [name, read(value)])),
      url,
      data: isJson ? (isAndroid ? jsonOnAndroid : jsonOnIPhone)(text) : isBinary ? bytes.toString('base64') : text,
    };
  },
});

/** Gives up when nothing has come for so long, however long the whole takes. */
async function exchange(url: string, request: RequestInit, longestPause: number) {
  const silence = new AbortController();
  const timer = setTimeout(() => silence.abort(), longestPause);
  try {
    const answer = await fetch(url, { ...request, signal: silence.signal });
    const parts: Uint8Array[] = [];
    const write = (part: Uint8Array) => {
      timer.refresh();
      parts.push(part);
    };
    await answer.body?.pipeTo(new WritableStream({ write }));
    return { answer, bytes: Buffer.concat(parts) };
  } finally {
    clearTimeout(timer);
  }
}

function bodyOf(data: unknown, dataType?: string): string | Uint8Array<ArrayBuffer> | undefined {
  if (data === undefined || data === null) return undefined;
  if (dataType === 'file') return new Uint8Array(Buffer.from(data as string, 'base64'));
  return typeof data === 'string' ? data : JSON.stringify(data);
}

/** A text keeps its escapes, a whole number beyond 32 bits throws, and what is no JSON stays as it is. */
function jsonOnAndroid(text: string): unknown {
  const trimmed = text.trim();
  if (/^".*"$/.test(trimmed)) return trimmed.slice(1, -1);
  if (/^-?\d+$/.test(trimmed) && Math.abs(Number(trimmed)) >= 2 ** 31)
    throw new Refusal('NumberFormatException', `For input string: "${trimmed}"`);
  try {
    return JSON.parse(trimmed);
  } catch {
    return trimmed && text;
  }
}

/** Records lose the order of their names, and what is no JSON becomes a sentence. */
function jsonOnIPhone(text: string): unknown {
  const disordered = (_: string, value: unknown) =>
    value && typeof value === 'object' && !Array.isArray(value)
      ? Object.fromEntries(Object.entries(value as Options).reverse())
      : value;
  try {
    return JSON.parse(text, disordered);
  } catch {
    return 'The data couldn’t be read because it isn’t in the correct format.';
  }
}

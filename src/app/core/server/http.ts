import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { sum } from '../values/numbers';
import { Dropped, Failure } from './failure';
import { patientFetch } from './patient-fetch';
import { phoneFetch } from './phone-fetch';

export interface HttpRequest {
  method: 'GET' | 'POST' | 'DELETE';
  url: string;
  headers?: Record<string, string>;
  /** A form goes out as multipart, everything else as JSON. */
  body?: unknown;
  /** How long there may be silence, in ms. */
  timeout?: number;
  /** Gives up on the request. */
  signal?: AbortSignal;
}

export interface HttpAnswer<T = string> {
  status: number;
  data: T;
  /** Names in lower case. */
  headers: Record<string, string>;
  url: string;
}

const usualTimeout = 60_000;
/** In bytes a ms, of the slowest line with which an upload still arrives. Nobody tells how far it is. */
const slowestLine = 20;

/** The way out of the app. On a phone neither origin nor headers are limited. */
@Injectable({ providedIn: 'root' })
export class Http {
  send(request: HttpRequest): Promise<HttpAnswer> {
    return this.fetch(request, response => response.text());
  }

  sendForBytes(request: HttpRequest): Promise<HttpAnswer<Blob>> {
    return this.fetch(request, async response => {
      const data = await response.blob();
      if (isFile(data, response.headers, request.url)) return data;
      throw new Failure(0, '', {}, request.url);
    });
  }

  private async fetch<T>(request: HttpRequest, read: (response: Response) => Promise<T>): Promise<HttpAnswer<T>> {
    const { method, url, body, signal, timeout = usualTimeout } = request;
    const isForm = body instanceof FormData;
    const headers = { ...request.headers };
    // The browser adds the boundary itself.
    if (isForm) delete headers['Content-Type'];
    const content = isForm ? body : body === undefined ? undefined : JSON.stringify(body);
    const full = { method, headers, body: content, signal, timeout: timeout + Math.round(sizeOf(content) / slowestLine) };
    try {
      const response = await (Capacitor.isNativePlatform() ? phoneFetch(url, full) : patientFetch(url, full, timeout));
      const answerHeaders = Object.fromEntries(response.headers);
      if (!response.ok) throw new Failure(response.status, await response.text(), answerHeaders, url);
      const data = await read(response);
      if (signal?.aborted) throw new Dropped(url);
      return { status: response.status, data, headers: answerHeaders, url };
    } catch (error) {
      if (error instanceof Failure) throw error;
      throw signal?.aborted ? new Dropped(url) : new Failure(0, '', {}, url);
    }
  }
}

/** A network that wants a sign-in first answers with its own page, and a bad connection with nothing. */
function isFile({ size, type }: Blob, headers: Headers, url: string): boolean {
  const isWebPage = type.startsWith('text/html') && !headers.has('content-disposition') && !/\.html?$/i.test(url.split('?')[0]);
  return size > 0 && !isWebPage;
}

function sizeOf(content: string | FormData = ''): number {
  if (typeof content === 'string') return content.length;
  return sum([...content.values()].map(value => (typeof value === 'string' ? value.length : value.size)));
}

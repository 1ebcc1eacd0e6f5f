import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Dropped, Failure } from './failure';
import { phoneFetch } from './phone-fetch';

export interface HttpRequest {
  method: 'GET' | 'POST' | 'DELETE';
  url: string;
  headers?: Record<string, string>;
  /** A form goes out as multipart, everything else as JSON. */
  body?: unknown;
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

/** The way out of the app. On a phone neither origin nor headers are limited. */
@Injectable({ providedIn: 'root' })
export class Http {
  send(request: HttpRequest): Promise<HttpAnswer> {
    return this.fetch(request, response => response.text());
  }

  sendForBytes(request: HttpRequest): Promise<HttpAnswer<Blob>> {
    return this.fetch(request, response => response.blob());
  }

  private async fetch<T>(request: HttpRequest, read: (response: Response) => Promise<T>): Promise<HttpAnswer<T>> {
    const { method, url, body, signal, timeout = usualTimeout } = request;
    const isForm = body instanceof FormData;
    const headers = { ...request.headers };
    // The browser adds the boundary itself.
    if (isForm) delete headers['Content-Type'];
    const patience = AbortSignal.timeout(timeout);
    const full = {
      method,
      headers,
      body: isForm ? body : body === undefined ? undefined : JSON.stringify(body),
      signal: signal ? AbortSignal.any([patience, signal]) : patience,
      timeout,
    };
    try {
      const response = await (Capacitor.isNativePlatform() ? phoneFetch(url, full) : fetch(url, full));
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

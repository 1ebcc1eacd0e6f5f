import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { BuildConfig } from '../config/build-config';
import { parsed } from '../values/encoded';
import { address, type Values } from './address';
import { Connection } from './connection';
import {
  accepted,
  Dropped,
  Failure,
  isGone,
  isWithdrawn,
  Unanswered,
  unlessEmpty,
  unlessRefused,
  unlessRefusedRead,
  unlessWords,
} from './failure';
import { Http, type HttpAnswer, type HttpRequest } from './http';
import { safeFileName } from './file-name';
import { Network } from './network';
import { OfflineStore } from './offline-store';
import { type Confirmation, confirmationOf, type ConfirmedPath, isRemoval, type Path } from './path';
import { RequestQueue } from './request-queue';
import { byOurClock, type TokenHeaders } from './tokens.rules';

/** What a cached read gives: the stored copy first, then the server's answer. */
export interface Stored<T> {
  data: T;
  isOffline: boolean;
}

export interface DownloadedFile {
  data: Blob;
  fileName: string;
}

const longTimeout = 300_000;
const slowWidget = 3000;
const attempts = 4;

type Writing = 'GET' | 'POST' | 'DELETE';

/** No answer, or a gateway that would not wait for it any longer. */
const lost = [0, 502, 504];

const confirm: Record<Confirmation, (answer: unknown) => unknown> = {
  noRefusal: unlessRefused,
  answer: answer => unlessEmpty(unlessRefused(answer)),
  record: answer => unlessWords(unlessRefused(answer)),
  verdict: answer => answer,
};

/**
 * The app's one REST client. A path is relative to the server's base address; its values fill `:name` in it, the rest
 * of them becomes the query.
 */
@Injectable({ providedIn: 'root' })
export class DataAccess {
  private readonly http = inject(Http);
  private readonly connection = inject(Connection);
  private readonly network = inject(Network);
  private readonly offlineStore = inject(OfflineStore);
  private readonly reads = new RequestQueue();
  private readonly analytics = new RequestQueue(slowWidget);
  /** Repeating the requests that wait as well would only keep them down. */
  private isAnalyticsDown = false;

  /** Cache first: shows what is stored, then what the server answers. For showing only: a form would lose what the user typed. */
  get<T>(path: Path<T>, values?: Values): Observable<Stored<T>> {
    return new Observable(subscriber => {
      const leaving = new AbortController();
      void (async () => {
        const url = address(path, values);
        const user = this.connection.userGone;
        const stored = await this.offlineStore.getOfflineData<T>(url);
        if (user.aborted || subscriber.closed) return subscriber.complete();
        if (stored) subscriber.next({ data: stored.jsonData, isOffline: true });
        const data = await this.queued(this.reads, () => this.httpGET<T>(url, leaving.signal)).catch(failure => {
          if (isWithdrawn(failure) && !user.aborted) this.forget(url);
          throw failure;
        });
        if (user.aborted) throw new Dropped(url);
        if (data !== null) {
          void this.offlineStore.saveOfflineData(url, {}, data).catch(error => console.error('Unable to store', error));
          subscriber.next({ data, isOffline: false });
        }
        subscriber.complete();
      })().catch(failure => subscriber.error(failure));
      // Nobody waits for it any more, and the next in the queue should not either.
      return () => leaving.abort();
    });
  }

  /** Shows what is stored, then what the server answers, to whoever does not care which of the two it is. */
  show<T>(path: Path<T>, values?: Values): Observable<T> {
    return this.get(path, values).pipe(map(({ data }) => data));
  }

  /** The server's answer only; nothing is stored. */
  noOfflineGet<T>(path: Path<T>, values?: Values): Promise<T> {
    return this.httpGET(address(path, values));
  }

  /** The server's answer, where it is a record without which nothing can go on, such as the fields of a form. */
  async getRecord<T extends object>(path: Path<T>, values?: Values): Promise<T> {
    return unlessWords(await this.noOfflineGet(path, values));
  }

  /** A read whose question travels as a body: when no answer comes, nothing may have been saved. */
  async postToRead<T, Body>(path: Path<T, Body>, body?: NoInfer<Body>, values?: Values): Promise<T> {
    const request = { method: 'POST', url: address(path, values), body: body ?? {} } as const;
    return unlessRefusedRead(parseRead(await this.send(request)) as T);
  }

  async postToReadRecord<T extends object, Body>(path: Path<T, Body>, body?: NoInfer<Body>, values?: Values): Promise<T> {
    return unlessWords(await this.postToRead(path, body, values));
  }

  /**
   * Goes out once, unless it removes something. Fails when the server says no, be it with a status of 200, and when the
   * answer is not the confirmation that the path asks for.
   */
  post<T, Body>(path: ConfirmedPath<T, Body>, body?: NoInfer<Body>, values?: Values): Promise<T>;
  post<T, Body>(path: Path<T | null, Body>, body?: NoInfer<Body>, values?: Values): Promise<T | null>;
  async post(path: string, body?: unknown, values?: Values): Promise<unknown> {
    return confirm[confirmationOf(path)](await this.write('POST', path, body, values));
  }

  async delete<T>(path: ConfirmedPath<T> | Path<T | null>, values?: Values): Promise<void> {
    confirm[confirmationOf(path)](await this.write('DELETE', path, {}, values));
  }

  /** The few that the server takes as a GET, though they change something. A bare `false` is no refusal there. */
  async getToWrite<T>(path: Path<T | null>, values?: Values): Promise<void> {
    unlessRefusedRead(await this.write('GET', path, undefined, values));
  }

  getBlob(path: Path<Blob>, values?: Values): Promise<DownloadedFile> {
    return this.download({ method: 'GET', url: address(path, values) });
  }

  postBlob<Body>(path: Path<Blob, Body>, body: NoInfer<Body>): Promise<DownloadedFile> {
    return this.download({ method: 'POST', url: path, body });
  }

  /** A request of the analytics: they can take minutes and have a queue of their own. */
  async invoke<T, Body>(path: Path<T, Body>, body?: NoInfer<Body>, values?: Values): Promise<T> {
    const method = body === undefined ? 'GET' : 'POST';
    const request = { method, url: address(path, values), body, timeout: longTimeout } as const;
    return unlessRefusedRead(await this.queued(this.analytics, () => this.insist<T>(request)));
  }

  /** Analytics requests that still wait are not sent any more. */
  resetQueue() {
    this.analytics.reset();
  }

  /** Asks the server to act for somebody else. Only an empty answer brings new tokens; one with a body says no. */
  async postForTokens<Body>(path: Path<unknown, Body>, body?: NoInfer<Body>): Promise<TokenHeaders> {
    const { connection } = this;
    const request: HttpRequest = {
      method: 'POST',
      url: path,
      body: body ?? {},
      // Read anew when the request has to be sent again with newer tokens.
      get headers() {
        return { ...connection.headers(), 'x-refresh-token': connection.refreshToken };
      },
    };
    const answer = await this.send(request);
    if (answer.data || !answer.headers['x-auth-token']) throw new Failure(answer.status, answer.data, {}, answer.url);
    return byOurClock(answer.headers, Date.now());
  }

  /** What one user has asked for never goes out with the token of the next. */
  private queued<T>(queue: RequestQueue, send: () => Promise<T>): Promise<T> {
    const user = this.connection.userGone;
    return queue.add(() => (user.aborted ? Promise.reject(new Dropped()) : send()));
  }

  private async httpGET<T>(url: string, signal?: AbortSignal): Promise<T> {
    return unlessRefusedRead(parseRead(await this.send({ method: 'GET', url, signal })) as T);
  }

  private forget(url: string) {
    this.offlineStore.forget(url).catch(error => console.error('Unable to delete', error));
  }

  /** What is removed twice is gone as well, so a deletion without an answer is asked for once more. */
  private async write<T>(method: Writing, path: string, body?: unknown, values?: Values): Promise<T> {
    const url = address(path, values);
    const send = () => this.writeOnce<T>(method, url, body);
    if (!isRemoval(path)) return send();
    const done = { success: true } as T;
    try {
      return await send();
    } catch (failure) {
      if (isGone(failure)) return done;
      if (!(failure instanceof Unanswered)) throw failure;
      const answer = await send().catch(again => isGone(again) && done);
      if (!accepted(answer)) throw failure;
      return answer as T;
    }
  }

  private async writeOnce<T>(method: Writing, url: string, body: unknown = {}): Promise<T> {
    const goesOut = this.network.isOnline();
    try {
      return parse(await this.send({ method, url, body: method === 'GET' ? undefined : body })) as T;
    } catch (failure) {
      const isUnanswered =
        goesOut && failure instanceof Failure && !(failure instanceof Dropped) && lost.includes(failure.status);
      throw isUnanswered ? new Unanswered(failure.url) : failure;
    }
  }

  private async insist<T>(request: HttpRequest): Promise<T> {
    for (let attempt = 1; ; attempt++) {
      try {
        const answer = parseRead(await this.send(request)) as T;
        this.isAnalyticsDown = false;
        return answer;
      } catch (failure) {
        const { status } = failure as Failure;
        // Any other failure may be that of a single widget.
        this.isAnalyticsDown ||= attempt === attempts && (status === 502 || status === 503);
        if (failure instanceof Dropped || attempt === attempts || status === 403 || this.isAnalyticsDown) throw failure;
      }
    }
  }

  private async download(request: HttpRequest): Promise<DownloadedFile> {
    const { data, headers } = await this.authorised(request, full => this.http.sendForBytes(full));
    const name = headers['content-disposition'];
    // Without a name, words or a record are the answer of something that has no file to give.
    if (!name && /^(text\/plain|application\/json)/.test(data.type)) {
      const text = await data.text();
      throw new Failure(parsed(text) ? 200 : 0, text, headers, request.url);
    }
    return { data, fileName: safeFileName(name) };
  }

  private send(request: HttpRequest): Promise<HttpAnswer> {
    return this.authorised(request, full => this.http.send(full));
  }

  /**
   * Retry: sends with the present tokens, and once more when the server only wanted newer ones. Once nobody is signed in,
   * nothing goes out any more: only pages on their way out still ask.
   */
  private async authorised<T>(
    request: HttpRequest,
    send: (request: HttpRequest) => Promise<HttpAnswer<T>>,
  ): Promise<HttpAnswer<T>> {
    const url = this.connection.baseUrl + request.url;
    const signal = AbortSignal.any([this.connection.userGone, ...(request.signal ? [request.signal] : [])]);
    const renewal = await this.connection.renewal;
    if (signal.aborted || !this.connection.isSignedIn()) throw new Dropped(url);
    if (renewal === 'unreached') throw new Failure(503, '', {}, url);
    const full = () => toCareerService({ headers: this.connection.headers(), ...request, url, signal });
    const spent = this.connection.xAuthToken;
    try {
      return await send(full());
    } catch (failure) {
      const isExpired = failure instanceof Failure && failure.status === 401;
      const isRenewed = isExpired && (await this.connection.renew(spent));
      if (signal.aborted) throw new Dropped(url);
      // The sign-in has not ended, whatever the server says of the old token.
      if (isRenewed === undefined) throw new Failure(503, '', {}, url);
      if (!isRenewed) throw failure;
      return send(full());
    }
  }
}

/** The career service lies beside the context path of the server and wants headers of its own. */
function toCareerService(request: HttpRequest): HttpRequest {
  if (!request.url.includes('career/api/v1')) return request;
  const headers = { ...request.headers, mrapikey: BuildConfig.mrapikey, mrapisecret: BuildConfig.mrapisecret };
  if (request.method === 'POST')
    for (const name of ['Accept', 'BRIMVEL-DEVICE-ID', 'referer']) delete headers[name as keyof typeof headers];
  return { ...request, url: request.url.replace('epms/', ''), headers };
}

/**
 * JSON as what it says, nothing as null, any other text as it is. Half a record and a web page are no answers:
 * they come from a bad connection and from networks that want a sign-in first.
 */
function parse({ data, headers, url }: HttpAnswer): unknown {
  if (!data) return null;
  if (headers['content-type']?.includes('application/octet-stream')) return data;
  try {
    return JSON.parse(data);
  } catch {
    if (/^\s*[<{[]/.test(data)) throw new Failure(0, '', headers, url);
    return data;
  }
}

/** What is read is never just words: a server that is being mended answers with them, and so do networks. */
function parseRead(answer: HttpAnswer): unknown {
  const { data, headers, url } = answer;
  const value = parse(answer);
  const isFile = headers['content-type']?.includes('application/octet-stream');
  if (value && value === data && !isFile) throw new Failure(0, '', headers, url);
  return value;
}

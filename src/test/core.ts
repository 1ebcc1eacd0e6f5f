import { Injectable, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Preferences } from '@capacitor/preferences';
import { Overlays } from '../app/core/messages/overlays';
import { provideIonic } from '../app/core/navigation/provide-ionic';
import { PAGES } from '../app/core/navigation/page-register';
import { Connection } from '../app/core/server/connection';
import { Failure } from '../app/core/server/failure';
import { Http, type HttpAnswer, type HttpRequest } from '../app/core/server/http';
import { DBAccess, type LoginRow } from '../app/core/storage/db-access';
import { SQL_DATABASE } from '../app/core/storage/database-token';
import { Seal } from '../app/core/storage/seal';
import { memoryDatabase } from './memory-database';

type Reply = Partial<HttpAnswer> | Failure | ((request: HttpRequest) => Partial<HttpAnswer> | Promise<Partial<HttpAnswer>>);

/** A server that answers as told, path by path, and remembers what it was asked. */
@Injectable()
export class FakeHttp extends Http {
  readonly requests: HttpRequest[] = [];
  private readonly replies = new Map<string, Reply[]>();

  /** The last reply of a path stays. */
  on(path: string, ...replies: Reply[]) {
    this.replies.set(path, replies);
  }

  sent(path: string) {
    return this.requests.filter(request => request.url.split('?')[0].endsWith(path));
  }

  override async send(request: HttpRequest): Promise<HttpAnswer> {
    this.requests.push(request);
    const path = [...this.replies.keys()].find(known => request.url.includes(known));
    const replies = this.replies.get(path ?? '');
    if (!replies) throw new Failure(404, '', {}, request.url);
    const reply = replies.length > 1 ? replies.shift()! : replies[0];
    if (reply instanceof Failure) throw reply;
    const answer = typeof reply === 'function' ? await reply(request) : reply;
    request.signal?.throwIfAborted();
    return { status: 200, data: '', headers: {}, url: request.url, ...answer };
  }
}

@Injectable()
class TestSeal extends Seal {
  protected override loadKey() {
    return crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  }
}

/** The app's core with a database in memory and a server of the test's own. */
export async function coreTestBed(client: Type<Http> = FakeHttp) {
  await Preferences.clear();
  localStorage.clear();
  const database = await memoryDatabase();
  TestBed.configureTestingModule({
    providers: [
      provideIonic({}),
      { provide: SQL_DATABASE, useValue: database },
      { provide: Http, useClass: client },
      { provide: Seal, useClass: TestSeal },
      // What lies above the pages is not drawn, and never answers.
      { provide: Overlays, useValue: { load: () => new Promise(() => undefined) } },
      { provide: PAGES, useValue: { TabsPage: async () => class {} } },
    ],
  });
  return { http: TestBed.inject(Http) as FakeHttp, dbAccess: TestBed.inject(DBAccess), database };
}

/** For whatever asks the server by way of `DataAccess`: it sends nothing while nobody is signed in. */
export async function signedInTestBed() {
  const core = await coreTestBed();
  await TestBed.inject(Connection).adopt(tokenHeaders('old', 60));
  return core;
}

const minutes = (n: number) => new Date(Date.now() + n * 60_000).toISOString();

/** Token headers as the server sends them, by the minutes that they last. */
export const tokenHeaders = (name: string, access: number, refresh = 24 * 60) => ({
  'x-auth-token': `access-${name}`,
  'x-auth-token-expiry': minutes(access),
  'x-refresh-token': `refresh-${name}`,
  'x-refresh-token-expiry': minutes(refresh),
});

export const loginRow = (access: number, refresh = 24 * 60): LoginRow => ({
  username: "o'neil; DROP TABLE login",
  auth: 'device:token',
  epmsPath: 'https://server.example',
  empId: 7,
  xauth: 'access-old',
  xauth_expiry: minutes(access),
  refresh: 'refresh-old',
  refresh_expiry: minutes(refresh),
});

import { TestBed } from '@angular/core/testing';
import { lastValueFrom } from 'rxjs';
import { coreTestBed, loginRow } from '../../../test/core';
import { AppEvents } from '../events/app-events';
import type { DBAccess } from '../storage/db-access';
import { DataAccess } from './data-access';
import { Failure, Unanswered } from './failure';
import { Http } from './http';
import { path } from './path';
import { Session } from './session';

const page = '<!doctype html><title>Hotel Harbour</title><p>Please accept our terms';
const html = { 'content-type': 'text/html; charset=utf-8' };
const json = { 'content-type': 'application/json' };

type Answer = [body: string, status: number, headers: Record<string, string>];

/** What networks, gateways and servers under repair answer in the server's place, and what a write has to make of it. */
const lies: Record<string, [Answer, write: 'lost' | 'refused' | 'done']> = {
  'a web page with 200': [[page, 200, html], 'lost'],
  'a web page with 302': [[page, 302, html], 'refused'],
  'a web page with 403': [[page, 403, html], 'refused'],
  'a web page with 404': [[page, 404, html], 'refused'],
  'a web page with 407': [[page, 407, html], 'refused'],
  'a web page with 502': [[page, 502, html], 'lost'],
  'a web page with 504': [[page, 504, html], 'lost'],
  // Some operations answer with nothing; those that do not have methods of their own.
  nothing: [['', 200, {}], 'done'],
  'half a record': [['{"tasks":[{"id":1', 200, json], 'lost'],
  words: [['Back at noon', 200, { 'content-type': 'text/plain' }], 'done'],
};

describe.each(Object.entries(lies))('a network that answers with %s', (_, [[body, status, headers], write]) => {
  let dbAccess: DBAccess;
  let dataAccess: DataAccess;
  let answer: () => Response;
  const lie = () => new Response(body, { status, headers });

  beforeEach(async () => {
    ({ dbAccess } = await coreTestBed(Http));
    vi.stubGlobal('fetch', async () => answer());
    dataAccess = TestBed.inject(DataAccess);
  });
  afterEach(() => vi.unstubAllGlobals());

  const signIn = async (minutes = 60) => {
    await dbAccess.saveLogin(loginRow(minutes));
    return TestBed.inject(Session).restore();
  };

  it('spoils nothing that is stored', async () => {
    await signIn();
    answer = () => new Response('[1]', { headers: json });
    await lastValueFrom(dataAccess.get(path('/tasks')));
    answer = lie;
    const reading = lastValueFrom(dataAccess.get(path('/tasks')));
    if (body) await expect(reading).rejects.toBeInstanceOf(Failure);
    else expect(await reading).toEqual({ data: [1], isOffline: true });
    expect(await dbAccess.getRecords('SELECT jsonData FROM dataCache')).toEqual([{ jsonData: '[1]' }]);
  });

  it('gives no record and no file', async () => {
    await signIn();
    answer = lie;
    await expect(dataAccess.getRecord(path<object>('/form'))).rejects.toBeInstanceOf(Failure);
    await expect(dataAccess.getBlob(path<Blob>('/holiday-rules'))).rejects.toBeInstanceOf(Failure);
  });

  it(`leaves a write ${write}`, async () => {
    await signIn();
    answer = lie;
    const sent = await dataAccess.post(path('/save')).then(
      () => 'done',
      failure => (failure instanceof Unanswered ? 'lost' : 'refused'),
    );
    expect(sent).toBe(write);
  });

  it('signs nobody out', async () => {
    let signOuts = 0;
    TestBed.runInInjectionContext(() => TestBed.inject(AppEvents).on('forceLogout', () => signOuts++));
    answer = lie;
    expect(await signIn(-5)).toBe('unreached');
    expect(signOuts).toBe(0);
    expect((await dbAccess.getLogin())?.refresh).toBe('refresh-old');
  });
});

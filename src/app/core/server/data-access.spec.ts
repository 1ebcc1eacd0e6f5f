import { TestBed } from '@angular/core/testing';
import { firstValueFrom, toArray } from 'rxjs';
import { coreTestBed, type FakeHttp, loginRow, tokenHeaders } from '../../../test/core';
import type { DBAccess } from '../storage/db-access';
import { Connection } from './connection';
import { DataAccess } from './data-access';
import { Dropped, Failure, serverMessage, Unanswered } from './failure';
import { OfflineStore } from './offline-store';
import { type Done, path, type Something } from './path';
import { Session } from './session';

describe('DataAccess', () => {
  let http: FakeHttp;
  let dbAccess: DBAccess;
  let dataAccess: DataAccess;

  beforeEach(async () => {
    ({ http, dbAccess } = await coreTestBed());
    await dbAccess.saveLogin(loginRow(60));
    await TestBed.inject(Session).restore();
    dataAccess = TestBed.inject(DataAccess);
  });

  const read = (text: string) => firstValueFrom(dataAccess.get(path(text)).pipe(toArray()));

  it('shows what is stored, then what the server answers', async () => {
    http.on('/list', { data: '[1]' }, { data: '[2]' });
    expect(await read('/list')).toEqual([{ data: [1], isOffline: false }]);
    expect(await read('/list')).toEqual([
      { data: [1], isOffline: true },
      { data: [2], isOffline: false },
    ]);
  });

  it('reads before the answers that wait to be stored, and none of those outlives its user', async () => {
    const store = TestBed.inject(OfflineStore);
    let stored = 0;
    const writes = ['/a', '/b', '/c'].map(path => store.saveOfflineData(path, {}, 1).then(() => stored++));
    await store.getOfflineData('/a');
    expect(stored).toBeLessThan(2);
    await dbAccess.deleteRecords();
    await Promise.all(writes);
    expect(await dbAccess.getRecords('SELECT key FROM dataCache')).toEqual([]);
  });

  it('keeps no answers that nobody has asked for in months', async () => {
    const day = 24 * 60 * 60 * 1000;
    for (const days of [10, 100])
      await dbAccess.addRecord('INSERT INTO dataCache VALUES (?,?,?,?)', [`/${days}`, '{}', '[]', Date.now() - days * day]);
    http.on('/list', { data: '[1]' });
    await read('/list');
    const keys = async () => (await dbAccess.getRecords('SELECT key FROM dataCache ORDER BY key')).map(({ key }) => key);
    await vi.waitFor(async () => expect(await keys()).toEqual(['/10', '/list']));
  });

  it('asks the server when the stored copy cannot be read', async () => {
    await dbAccess.addRecord('INSERT INTO dataCache VALUES (?,?,?,?)', ['/list', '{}', '{half a', 1]);
    http.on('/list', { data: '[2]' });
    expect(await read('/list')).toEqual([{ data: [2], isOffline: false }]);
  });

  it('ends after an empty answer and keeps the stored one', async () => {
    http.on('/list', { data: '[1]' }, { data: '' });
    await read('/list');
    expect(await read('/list')).toEqual([{ data: [1], isOffline: true }]);
    expect(await dbAccess.getRecords('SELECT jsonData FROM dataCache')).toEqual([{ jsonData: '[1]' }]);
  });

  it.each(['{"success":false,"message":"Closed"}', '{"success":0}'])(
    'fails after a refusal such as %s and keeps what is stored',
    async no => {
      http.on('/list', { data: '[1]' }, { data: no });
      await read('/list');
      await expect(read('/list')).rejects.toBeInstanceOf(Failure);
      expect(await dbAccess.getRecords('SELECT jsonData FROM dataCache')).toEqual([{ jsonData: '[1]' }]);
    },
  );

  it('reads what is false, or does not say whether it succeeded', async () => {
    http.on('/list', { data: 'false' }, { data: '{"success":null,"data":[]}' });
    expect([await dataAccess.noOfflineGet(path('/list')), await dataAccess.noOfflineGet(path('/list'))]).toEqual([
      false,
      { success: null, data: [] },
    ]);
  });

  it('asks the analytics once when they say no', async () => {
    http.on('/section', { data: '{"success":false,"message":"Being loaded"}' });
    await expect(dataAccess.invoke(path('/section'), {}).catch(serverMessage)).resolves.toBe('Being loaded');
    expect(http.sent('/section')).toHaveLength(1);
  });

  it('sends cached reads one after the other, also behind one that fails', async () => {
    let running = 0;
    const slow = async () => {
      expect(++running).toBe(1);
      await new Promise(resolve => setTimeout(resolve, 5));
      running--;
      return { data: '1' };
    };
    http.on('/a', async () => {
      await slow();
      throw new Failure(500);
    });
    http.on('/b', slow);
    http.on('/c', slow);
    const results = await Promise.allSettled(['/a', '/b', '/c'].map(read));
    expect(results.map(result => result.status)).toEqual(['rejected', 'fulfilled', 'fulfilled']);
  });

  it('repeats a read that fails, but neither a refused one nor any write', async () => {
    http.on('/flaky', new Failure(500), new Failure(0), { data: '{"ok":1}' });
    expect(await dataAccess.invoke(path('/flaky'), {})).toEqual({ ok: 1 });
    http.on('/forbidden', new Failure(403));
    await expect(dataAccess.invoke(path('/forbidden'), {})).rejects.toMatchObject({ status: 403 });
    expect(http.sent('/forbidden')).toHaveLength(1);
    // One broken widget costs the next nothing. Where all are down, nobody insists for each of many.
    for (const [address, status, ...counts] of [['/broken', 500, 4, 8] as const, ['/down', 503, 4, 5] as const]) {
      http.on(address, new Failure(status));
      for (const sent of counts) {
        await expect(dataAccess.invoke(path(address), {})).rejects.toMatchObject({ status });
        expect(http.sent(address)).toHaveLength(sent);
      }
    }
    http.on('/save', new Failure(500));
    await expect(dataAccess.post(path('/save'))).rejects.toMatchObject({ status: 500 });
    expect(http.sent('/save')).toHaveLength(1);
  });

  it.each([
    ['{"success":false,"message":"Locked"}', 'none'],
    ['{"success":0}', 'none'],
    ['false', 'none'],
    ['', 'any'],
    ['null', 'any'],
    ['0', 'any'],
    ['Saved', 'any, answer'],
    ['true', 'any, answer, record'],
    ['7', 'any, answer, record'],
    ['{"success":true}', 'any, answer, record'],
  ])('takes the answer %s to a write for done where it says enough: %s', async (data, enough) => {
    http.on('/', { data });
    const writes = {
      any: [dataAccess.post(path('/save')), dataAccess.delete(path('/save'))],
      answer: [dataAccess.post(path<Something>('/save-any', 'answer'))],
      record: [
        dataAccess.post(path<Done>('/save-record', 'record')),
        dataAccess.delete(path<Done>('/save-record', 'record')),
        dataAccess.post(path<object, FormData>('/save-record', 'record'), new FormData()),
      ],
    };
    for (const [kind, sent] of Object.entries(writes))
      for (const { status } of await Promise.allSettled(sent))
        expect([kind, status]).toEqual([kind, enough.includes(kind) ? 'fulfilled' : 'rejected']);
    await dataAccess.post(path('/ask', 'verdict'));
  });

  it('takes no path, body or answer that does not belong to a request', () => {
    const done = path<Done, { title: string }>('/task', 'record');
    // Compiled, but never run.
    expect(() => [
      dataAccess.post(done, { title: 'A' }),
      // @ts-expect-error: the path promises a record, and does not say that it has to be there.
      dataAccess.post(path<Done>('/done')),
      // @ts-expect-error: no such field goes out.
      dataAccess.post(done, { name: 'A' }),
      // @ts-expect-error: it wants a body.
      dataAccess.noOfflineGet(done),
      // @ts-expect-error: nor does it come back.
      dataAccess.noOfflineGet(path<Done>('/task')).then(({ title }) => title),
    ]).toBeTypeOf('function');
  });

  it('tells why a write was refused', async () => {
    http.on('/save', { data: '{"success":false,"message":"Locked"}' });
    expect(await dataAccess.post(path('/save')).catch(serverMessage)).toBe('Locked');
  });

  it.each([
    ['{"success":null,"data":[]}', true],
    ['', false],
    ['Down for maintenance', false],
  ])('finds a record in the answer %s: %s', async (data, isRecord) => {
    http.on('/form', { data });
    expect(
      await dataAccess.getRecord(path<object>('/form')).then(
        () => true,
        () => false,
      ),
    ).toBe(isRecord);
  });

  it('tells a write whose answer was lost from one that was refused, and from a read', async () => {
    http.on('/lost', new Failure(0));
    http.on('/half', { data: '{"id":1,"ty' });
    http.on('/bad-gateway', new Failure(502, '<h1>Bad Gateway</h1>'));
    http.on('/too-slow', new Failure(504));
    http.on('/down', new Failure(503));
    for (const answer of ['/lost', '/half', '/bad-gateway', '/too-slow']) {
      await expect(dataAccess.post(path(answer))).rejects.toBeInstanceOf(Unanswered);
      await expect(dataAccess.getToWrite(path(answer))).rejects.toBeInstanceOf(Unanswered);
      await expect(dataAccess.noOfflineGet(path(answer))).rejects.not.toBeInstanceOf(Unanswered);
      await expect(dataAccess.postToRead(path(answer))).rejects.not.toBeInstanceOf(Unanswered);
    }
    await expect(dataAccess.post(path('/down'))).rejects.not.toBeInstanceOf(Unanswered);
  });

  it.each([
    [path('/deleteTask', 'answer', 'removal'), '{"message":"No such task"}', true],
    [path('/deleteTask', 'answer', 'removal'), '<h1>Not Found</h1>', false],
    [path('/saveTask', 'answer'), '', false],
  ])('finds that %s with a 404 and "%s" is done: %s', async (task, words, isDone) => {
    http.on(task, new Failure(404, words));
    const sent = dataAccess.post(task).then(
      () => true,
      () => false,
    );
    expect(await sent).toBe(isDone);
  });

  it('asks once more for a deletion whose answer got lost, and for nothing else', async () => {
    http.on('/deleteTask', new Failure(0), new Failure(404));
    http.on('/deleteStage', new Failure(0), { data: '{"success":false,"message":"No such stage"}' });
    http.on('/saveTask', new Failure(0), { data: '' });
    await dataAccess.post(path('/deleteTask', 'removal'));
    await expect(dataAccess.post(path('/deleteStage', 'removal'))).rejects.toBeInstanceOf(Unanswered);
    await expect(dataAccess.post(path('/saveTask'))).rejects.toBeInstanceOf(Unanswered);
    expect(http.sent('/saveTask')).toHaveLength(1);
  });

  it('sends nothing once nobody is signed in', async () => {
    TestBed.inject(Connection).forget();
    for (const request of [
      dataAccess.noOfflineGet(path('/late')),
      dataAccess.post(path('/late')),
      dataAccess.invoke(path('/late')),
    ])
      await expect(request).rejects.toBeInstanceOf(Dropped);
    expect(http.requests).toEqual([]);
  });

  it('goes beside the context path for the career service, with keys for that request only', async () => {
    http.on('/career/api/v1/jobs', { data: '{}' });
    http.on('/other', { data: '{}' });
    await dataAccess.post(path('/career/api/v1/jobs'), {});
    await dataAccess.post(path('/other'), {});
    const [career, other] = http.requests;
    expect(career.url).toBe('https://server.example/career/api/v1/jobs');
    expect(Object.keys(career.headers!).sort()).toEqual(['Content-Type', 'mrapikey', 'mrapisecret', 'x-auth-token']);
    expect(other.headers).not.toHaveProperty('mrapikey');
    expect(other.headers).toHaveProperty('Accept');
  });

  it.each([
    ['[]', []],
    ['{"a":1}', { a: 1 }],
    ['false', false],
    ['0', 0],
    ['null', null],
    ['"stored"', 'stored'],
  ])('reads the answer %s', async (data, value) => {
    http.on('/any', { data });
    expect(await dataAccess.noOfflineGet(path('/any'))).toEqual(value);
  });

  it('shows and keeps nothing of what is withdrawn', async () => {
    for (const no of [new Failure(403, '{"message":"Only for the people concerned"}'), new Failure(404), new Failure(410)]) {
      http.on('/scores', { data: '[1]' }, no);
      await read('/scores');
      await expect(read('/scores')).rejects.toBe(no);
      await vi.waitFor(async () => expect(await dbAccess.getRecords('SELECT * FROM dataCache')).toEqual([]));
    }
  });

  it('never sends what one user has queued with the token of the next', async () => {
    let answer!: () => void;
    http.on('/slow', () => new Promise(resolve => (answer = () => resolve({}))));
    const asked = Promise.allSettled([dataAccess.invoke(path('/slow')), dataAccess.invoke(path('/private'))]);
    await vi.waitFor(() => expect(http.sent('/slow')).toHaveLength(1));
    TestBed.inject(Connection).takeOver(tokenHeaders('next', 60));
    answer();
    await asked;
    expect(http.sent('/private')).toEqual([]);
  });

  it('gives up a read that nobody waits for, so that the next one can go', async () => {
    http.on('/slow', ({ signal }) => new Promise((_, fail) => signal!.addEventListener('abort', () => fail(new Failure(0)))));
    http.on('/list', { data: '[1]' });
    const reading = dataAccess.get(path('/slow')).subscribe();
    await vi.waitFor(() => expect(http.sent('/slow')).toHaveLength(1));
    const next = read('/list');
    reading.unsubscribe();
    expect(await next).toEqual([{ data: [1], isOffline: false }]);
  });
});

import { TestBed } from '@angular/core/testing';
import { coreTestBed, type FakeHttp, loginRow, tokenHeaders } from '../../../test/core';
import { MixPanelService } from '../analytics/mix-panel.service';
import { AppEvents } from '../events/app-events';
import { ReusableUtils } from '../messages/reusable-utils';
import { Navigator } from '../navigation/navigator';
import type { EmployeeInfo } from '../records/employee';
import type { DBAccess } from '../storage/db-access';
import { StorageAccess } from '../storage/storage-access';
import { Connection } from './connection';
import { DataAccess } from './data-access';
import { Dropped, Failure } from './failure';
import { path } from './path';
import { Session } from './session';

describe('session', () => {
  let http: FakeHttp;
  let dbAccess: DBAccess;
  let session: Session;
  let signOuts: number;

  beforeEach(async () => {
    ({ http, dbAccess } = await coreTestBed());
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    session = TestBed.inject(Session);
    signOuts = 0;
    TestBed.runInInjectionContext(() => TestBed.inject(AppEvents).on('forceLogout', () => signOuts++));
  });
  afterEach(() => vi.useRealTimers());

  const stored = async () => (await dbAccess.getLogin())?.xauth;

  it('renews a token that is about to end before it counts as restored', async () => {
    await dbAccess.saveLogin(loginRow(0.5));
    http.on('/refresh', { headers: tokenHeaders('new', 15) });

    expect(await session.restore()).toBe('usable');

    expect(http.sent('/refresh')[0].headers).toMatchObject({ 'x-refresh-token': 'refresh-old', 'x-auth-token': 'access-old' });
    expect(TestBed.inject(Connection).headers()['x-auth-token']).toBe('access-new');
    await vi.waitFor(async () => expect(await stored()).toBe('access-new'));
  });

  it('sends nothing with a token that has run out while a better one is on its way', async () => {
    await dbAccess.saveLogin(loginRow(-1));
    http.on('/refresh', async () => {
      await new Promise(resolve => setTimeout(resolve, 3000));
      return { headers: tokenHeaders('new', 15) };
    });
    http.on('/list', { data: '[1]' });
    void session.restore();
    await vi.waitFor(() => expect(http.sent('/refresh')).toHaveLength(1));
    const list = TestBed.inject(DataAccess).noOfflineGet(path('/list'));
    await vi.advanceTimersByTimeAsync(3000);
    expect(await list).toEqual([1]);
    expect(http.sent('/list').map(({ headers }) => headers?.['x-auth-token'])).toEqual(['access-new']);
  });

  it('renews a good token a minute before it ends', async () => {
    await dbAccess.saveLogin(loginRow(10));
    http.on('/refresh', { headers: tokenHeaders('new', 15) });
    expect(await session.restore()).toBe('usable');
    await vi.advanceTimersByTimeAsync(8.9 * 60_000);
    expect(http.sent('/refresh')).toHaveLength(0);
    await vi.advanceTimersByTimeAsync(0.2 * 60_000);
    expect(http.sent('/refresh')).toHaveLength(1);
  });

  it.each([
    [true, [['Submit_Logout', { code: 'harbour_HV7', firstLogin: 0, platform: 'Mobile' }]]],
    [false, []],
  ])('reports a sign-out only where the company allows analytics: %s', async (analyticsEnabled, reports) => {
    const track = vi.spyOn(TestBed.inject(MixPanelService), 'track');
    vi.spyOn(TestBed.inject(ReusableUtils), 'confirm').mockResolvedValue(true);
    const user: Partial<EmployeeInfo> = { analyticsEnabled, tenantName: 'harbour', employeeCode: 'HV7', firstLogin: 0 };
    session.employee.set(user as EmployeeInfo);
    await session.end({ tellServer: false });
    expect(track.mock.calls).toEqual(reports);
  });

  it('signs out each time the server refuses, and leaves nothing', async () => {
    for (const round of [1, 2]) {
      await dbAccess.saveLogin(loginRow(0.5));
      await dbAccess.addRecord('INSERT INTO dataCache VALUES (?,?,?,?)', [`/hub${round}`, '{}', '{}', 1]);
      await TestBed.inject(StorageAccess).setValue('empId', 7);
      http.on('/refresh', new Failure(401));
      expect(await session.restore()).toBe('refused');
      await vi.waitFor(() => expect(signOuts).toBe(round));
      expect(await dbAccess.getRecords('SELECT key FROM dataCache UNION SELECT username FROM login')).toEqual([]);
      expect(await TestBed.inject(StorageAccess).getValue('empId')).toBeUndefined();
    }
  });

  it('signs in by a clock that is two days ahead, and stays signed in', async () => {
    const headers = { ...tokenHeaders('new', 15), date: new Date().toUTCString() };
    vi.setSystemTime(Date.now() + 2 * 86_400_000);
    http.on('/device/register', { data: '{"authToken":"a","employeeId":7}' });
    const device = { deviceId: '1', devicePlatform: '', deviceModel: '', deviceVersion: '', appName: '' };
    // The tab bar never opens here, so there is no end to wait for.
    void session.adopt(headers, { username: 'jonas', server: 'https://server.example', device });
    await vi.waitFor(async () => expect(await stored()).toBe('access-new'));
    TestBed.inject(Connection).forget();
    expect(await session.restore()).toBe('usable');
    expect(signOuts).toBe(0);
  });

  it('renews a token although the clock has been set back', async () => {
    await dbAccess.saveLogin(loginRow(0.5));
    http.on('/refresh', { headers: tokenHeaders('short', 0.5) }, { headers: tokenHeaders('long', 15) });
    await session.restore();
    vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 61_000);
    vi.setSystemTime(Date.now() - 86_400_000);
    expect(await TestBed.inject(Connection).renew('access-short')).toBe(true);
    vi.restoreAllMocks();
  });

  it('signs out without asking when the refresh token has ended', async () => {
    await dbAccess.saveLogin(loginRow(10, -60));
    expect(await session.restore()).toBe('refused');
    expect(http.requests).toHaveLength(0);
  });

  it('opens no page for somebody whose sign-in ends while the page waits for their record', async () => {
    await dbAccess.saveLogin(loginRow(10));
    await session.restore();
    http.on('/employeeInfo', new Failure(401));
    http.on('/refresh', new Failure(401));
    await expect(TestBed.inject(Navigator).beforeOpening()).rejects.toThrow(Dropped);
    expect(signOuts).toBe(1);
  });

  it.each([0, 500, 503])('stays signed in when a refresh ends with %i, and tries again', async status => {
    await dbAccess.saveLogin(loginRow(-5));
    http.on('/refresh', new Failure(status), { headers: tokenHeaders('new', 15) });

    expect(await session.restore()).toBe('unreached');
    expect(signOuts).toBe(0);
    expect(await stored()).toBe('access-old');

    await vi.advanceTimersByTimeAsync(61_000);
    await vi.waitFor(async () => expect(await stored()).toBe('access-new'));
  });

  it('renews the token for the next request when the first try got no answer', async () => {
    await dbAccess.saveLogin(loginRow(-5));
    http.on('/refresh', new Failure(0), new Failure(0), { headers: tokenHeaders('new', 15) });
    expect(await session.restore()).toBe('unreached');
    http.on('/work', ({ headers }) => {
      if (headers?.['x-auth-token'] !== 'access-new') throw new Failure(401, '{"message":"Your sign-in has expired"}');
      return { data: '"done"' };
    });
    const work = () => TestBed.inject(DataAccess).post(path('/work'));
    // Nobody should be told that the sign-in has ended.
    await expect(work()).rejects.toMatchObject({ status: 503, error: '' });
    expect(await work()).toBe('done');
  });

  it('sends one refresh for all who need it', async () => {
    await dbAccess.saveLogin(loginRow(10));
    await session.restore();
    http.on('/refresh', { headers: tokenHeaders('new', 15) });
    http.on('/work', ({ headers }) => {
      if (headers?.['x-auth-token'] !== 'access-new') throw new Failure(401);
      return { data: '"done"' };
    });
    const dataAccess = TestBed.inject(DataAccess);
    expect(await Promise.all([1, 2, 3].map(() => dataAccess.post(path('/work'))))).toEqual(['done', 'done', 'done']);
    expect(http.sent('/refresh')).toHaveLength(1);
  });

  it('re-arms when the new token is too short-lived, without a second request in the minute', async () => {
    await dbAccess.saveLogin(loginRow(0.5));
    http.on('/refresh', { headers: tokenHeaders('short', 0.5) }, { headers: tokenHeaders('long', 15) });
    await session.restore();
    expect(await session.restore()).toBe('usable');
    expect(http.sent('/refresh')).toHaveLength(1);
    await vi.advanceTimersByTimeAsync(61_000);
    expect(http.sent('/refresh')).toHaveLength(2);
  });

  it('knows somebody who may do nothing, and takes mere words for nobody', async () => {
    await dbAccess.saveLogin(loginRow(10));
    await session.restore();
    http.on('/menuList', { data: 'null' }, { data: '[{"operation":"MY_TEAM"}]' }, { data: 'Please wait' });
    await session.loadMenu();
    expect(session.can('MY_TEAM')).toBe(false);
    await session.loadMenu();
    await expect(session.loadMenu()).rejects.toThrow();
    expect(session.menu()).toEqual([{ operation: 'MY_TEAM' }]);

    http.on('/employeeInfo', { data: '{"employeeId":7}' }, { data: 'Please wait' });
    await session.loadEmployee();
    await expect(session.loadEmployee()).rejects.toThrow();
    expect(session.employee()?.employeeId).toBe(7);
  });

  it('keeps no token in the clear', async () => {
    await dbAccess.saveLogin(loginRow(10));
    const [row] = await dbAccess.getRecords('SELECT * FROM login');
    expect(JSON.stringify(row)).not.toMatch(/access-old|refresh-old|device:token/);
    expect(row).toMatchObject({ id: 1, username: "o'neil; DROP TABLE login", secret: 'ABCD' });
  });

  describe('when another user takes over', () => {
    let storage: StorageAccess;
    let dataAccess: DataAccess;

    beforeEach(async () => {
      storage = TestBed.inject(StorageAccess);
      dataAccess = TestBed.inject(DataAccess);
      await dbAccess.saveLogin(loginRow(10));
      await session.restore();
      http.on('/employeeInfo', { data: '{"employeeId":7,"displayName":"First"}' });
      await session.loadEmployee();
    });

    /** The tab bar never opens here, so there is no end to wait for. */
    const change = async () => {
      void session.changeUser(path('/switch')).catch(() => undefined);
      await vi.waitFor(async () => expect(await stored()).toBe('access-other'));
    };

    it('drops what was asked for the first one', async () => {
      let answer!: (value: { data: string }) => void;
      http.on('/hub', () => new Promise(resolve => (answer = resolve)));
      http.on('/switch', { headers: tokenHeaders('other', 15) });
      const seen: unknown[] = [];
      dataAccess.get(path('/hub')).subscribe({ next: value => seen.push(value), error: () => undefined });
      await vi.waitFor(() => expect(http.sent('/hub')).toHaveLength(1));

      await change();
      answer({ data: '{"of":"the first user"}' });
      await vi.advanceTimersByTimeAsync(10);

      expect(seen).toEqual([]);
      expect(await dbAccess.getRecords('SELECT * FROM dataCache')).toEqual([]);
    });

    it('keeps nothing of the first one, and asks for nothing in their name', async () => {
      await dbAccess.addRecord('INSERT INTO dataCache VALUES (?,?,?,?)', ['/hub', '{}', '{"of":"the first user"}', 1]);
      await storage.setValue('empAllInfo', '{}');
      await storage.setValue('username', 'first');
      http.on('/switch', { headers: tokenHeaders('other', 15) });
      http.on('/hub', ({ headers }) => ({ data: JSON.stringify(headers?.['x-auth-token']) }));
      const changeUser = dbAccess.changeUser.bind(dbAccess);
      vi.spyOn(dbAccess, 'changeUser').mockImplementation(async tokens => {
        expect(await dataAccess.noOfflineGet(path('/hub'))).toBe('access-other');
        // A restart at this moment would still be the first user's.
        expect(await stored()).toBe('access-old');
        await changeUser(tokens);
      });
      await change();

      expect(session.employee()).toBeUndefined();
      expect(await dbAccess.getRecords('SELECT * FROM dataCache')).toEqual([]);
      for (const key of ['employeeInfo', 'empInfo', 'empId', 'empAllInfo'] as const)
        expect(await storage.getValue(key), key).toBeUndefined();
      expect(await storage.getValue('username')).toBe('first');
      expect(await storage.getValue('switchUser')).toBe(true);
    });

    it('asks again with the new tokens when the old ones had ended', async () => {
      http.on('/refresh', { headers: tokenHeaders('new', 15) });
      http.on('/switch', ({ headers }) => {
        if (headers?.['x-auth-token'] !== 'access-new') throw new Failure(401);
        expect(headers['x-refresh-token']).toBe('refresh-new');
        return { headers: tokenHeaders('other', 15) };
      });
      await change();
    });

    it.each([
      ['refuses', new Failure(403, '{"message":"No"}')],
      ['answers with a body', { data: '{"message":"No"}', headers: tokenHeaders('other', 15) }],
    ])('changes nothing when the server %s', async (_, reply) => {
      http.on('/switch', reply);
      await expect(session.changeUser(path('/switch'))).rejects.toMatchObject({ error: '{"message":"No"}' });
      expect(session.employee()?.displayName).toBe('First');
      expect(await storage.getValue('empId')).toBe(7);
      expect(await stored()).toBe('access-old');
    });
  });

  it.each([
    ['stay', false],
    ['tell', true],
    ['wipe', true],
  ] as const)('with "%s" a refused sign-out ends the sign-in: %s', async (refused, ends) => {
    await dbAccess.saveLogin(loginRow(10));
    await session.restore();
    http.on('/device/logout', new Failure(500));
    const tell = vi.spyOn(TestBed.inject(ReusableUtils), 'showHttpError').mockReturnValue();

    expect(await session.end({ ask: false, refused })).toBe(ends);

    expect(signOuts).toBe(ends ? 1 : 0);
    expect(await stored()).toBe(ends ? undefined : 'access-old');
    expect(tell).toHaveBeenCalledTimes(refused === 'wipe' ? 0 : 1);
  });
});

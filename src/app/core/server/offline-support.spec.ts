import { TestBed } from '@angular/core/testing';
import { coreTestBed } from '../../../test/core';
import { Connection } from './connection';
import { Network } from './network';
import { OfflineSupport } from './offline-support';

describe('OfflineSupport', () => {
  let support: OfflineSupport;
  const path = '/v1/mobileApp/getEmployeeImagesByIds';

  beforeEach(async () => {
    await coreTestBed();
    support = TestBed.inject(OfflineSupport);
  });

  const load = async (payload: object, ask: () => Promise<string>) => {
    const shown: string[] = [];
    await support.loadDataWithOfflineSupport<string>(path, payload, data => shown.push(data), ask);
    return shown;
  };

  it('shows what is stored for this payload, then the answer', async () => {
    expect(await load([1], async () => 'Ann')).toEqual(['Ann']);
    expect(await load([2], async () => 'Bob')).toEqual(['Bob']);
    expect(await load([1], async () => 'Anna')).toEqual(['Ann', 'Anna']);
    expect(await support.getDataFromOffline(path, [2])).toBe('Bob');
    await expect(support.getDataFromOffline(path, [3])).rejects.toThrow();
  });

  it('asks for nothing without a connection', async () => {
    await load([1], async () => 'Ann');
    vi.spyOn(TestBed.inject(Network), 'isOnline').mockReturnValue(false);
    expect(await load([1], () => Promise.reject(new Error('asked')))).toEqual(['Ann']);
  });

  it('drops the answer when the user has changed meanwhile', async () => {
    const answer = async () => {
      TestBed.inject(Connection).dropUser();
      return 'Ann';
    };
    expect(await load([1], answer)).toEqual([]);
    await expect(support.getDataFromOffline(path, [1])).rejects.toThrow();
  });

  it('shows stored threads before the fresh ones', async () => {
    const thread = (id: number) => ({ id, type: 'KUDOS_INFO', createdOn: id });
    const shown: string[] = [];
    const run = (...ids: number[]) =>
      support.loadHubDataWithOfflineSupport(
        10,
        threads => shown.push(`stored ${threads.map(one => one.id)}`),
        async () => ids.map(thread),
        threads => shown.push(`fresh ${threads.map(one => one.id)}`),
      );
    await run(1, 2, 11);
    await run(3);
    expect(shown).toEqual(['fresh 1,2,11', 'stored 2,1', 'fresh 3']);
  });
});

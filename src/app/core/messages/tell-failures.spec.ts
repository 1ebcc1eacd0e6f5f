import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { coreTestBed } from '../../../test/core';
import { ReusableUtils } from './reusable-utils';
import { tellFailures } from './tell-failures';

it('tells of an outage once, and of nothing old when the server or the network is back', async () => {
  await coreTestBed();
  const told = vi.spyOn(TestBed.inject(ReusableUtils), 'showHttpError').mockReturnValue();
  const [record, list] = [signal<Error | undefined>(undefined), signal<Error | undefined>(undefined)];
  const isOnline = signal(true);
  TestBed.runInInjectionContext(() => tellFailures(() => [record(), list()], isOnline));
  const after = (change: () => void) => {
    change();
    TestBed.tick();
    return told.mock.calls.length;
  };
  expect(after(() => record.set(new Error()))).toBe(1);
  expect(after(() => list.set(new Error()))).toBe(1);
  expect(after(() => record.set(undefined))).toBe(1);
  expect(after(() => list.set(undefined))).toBe(1);
  expect(after(() => record.set(new Error()))).toBe(2);
  isOnline.set(false);
  expect(after(() => record.set(new Error()))).toBe(2);
  expect(after(() => isOnline.set(true))).toBe(2);
});

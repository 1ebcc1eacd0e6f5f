import { TestBed } from '@angular/core/testing';
import type { EmployeeInfo } from '@core/records/employee';
import { Failure } from '@core/server/failure';
import { Session } from '@core/server/session';
import { expect, test } from 'vitest';
import { signedInTestBed } from '../../../../test/core';
import { suggestions } from './suggestions';

test('positions that did not come are asked for again, and those that did are not', async () => {
  const { http } = await signedInTestBed();
  TestBed.inject(Session).employee.set({ employeeUniqueKey: 'me' } as EmployeeInfo);
  const catalogue = JSON.stringify([{ role: 'Sea pilot' }, {}, { role: 'Cook' }]);
  http.on('/getAllPositions', new Failure(500), { data: JSON.stringify(catalogue) });
  const { positions } = TestBed.runInInjectionContext(suggestions);
  await expect(positions('p')).rejects.toThrow();
  expect(await positions('pi')).toEqual(['Sea pilot']);
  expect(await positions('co')).toEqual(['Cook']);
  expect(http.requests).toHaveLength(2);
});

import { TestBed } from '@angular/core/testing';
import { coreTestBed, loginRow } from '../../../test/core';
import type { EmployeeInfo } from '../records/employee';
import { Session } from '../server/session';
import { CareerProfileStore } from './career-profile.store';
import { settingsOf, typesOf } from './career-settings';

async function storeThatReads(data: string) {
  const { http, dbAccess } = await coreTestBed();
  await dbAccess.saveLogin(loginRow(60));
  const session = TestBed.inject(Session);
  await session.restore();
  session.employee.set({ employeeUniqueKey: 'me' } as EmployeeInfo);
  http.on('/getUsers', { data });
  http.on('/updateResume', { data: '{}' });
  const operations = () => http.requests.map(({ url }) => url.split('/').at(-1));
  return { store: TestBed.inject(CareerProfileStore), operations };
}

describe('the career profile', () => {
  it.each(['', 'null', 'busy', '{"success":false}'])('is not written after the answer "%s"', async answer => {
    const { store, operations } = await storeThatReads(answer);
    await expect(store.change('skills', () => [{ text: 'C++', score: 2 }])).rejects.toThrow();
    expect(operations()).toEqual(['getUsers']);
  });

  it('is changed in turns, each on what the one before has written', async () => {
    const { store, operations } = await storeThatReads('{}');
    await Promise.all([store.change('summary', () => 'one'), store.change('summary', () => 'two')]);
    expect(operations()).toEqual(['getUsers', 'updateResume', 'getUsers', 'updateResume']);
  });

  it('of somebody else cannot be edited, nor a locked section', async () => {
    const { store } = await storeThatReads('{}');
    const settings = settingsOf({ careerProfileLock: { others: true } }, 'SME');
    expect(store.canEdit('mySkills', settings, { employeeKey: 'me' })).toBe(true);
    expect(store.canEdit('mySkills', settings, { employeeKey: 'you' })).toBe(false);
    expect(store.canEdit('others', settings)).toBe(false);
  });
});

it('has defaults for what the tenant has not set', () => {
  expect(settingsOf(null, 'SME')).toMatchObject({ rangeLength: 5, learningMode: 'skillBased' });
  expect(settingsOf({ skillProficiencyScale: 5 }, 'ENTERPRISE')).toMatchObject({ rangeLength: 6, learningMode: 'roleBased' });
  expect([typesOf(['Craft'], 'B2C'), typesOf(['Craft'], 'SME'), typesOf([], 'SME')]).toEqual([
    ['Craft'],
    ['Craft', 'Others'],
    ['Technical', 'Behavioral Skills'],
  ]);
});

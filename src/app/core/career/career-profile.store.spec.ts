import { TestBed } from '@angular/core/testing';
import { coreTestBed, loginRow } from '../../../test/core';
import type { CareerProfile } from '../records/career';
import type { EmployeeInfo } from '../records/employee';
import { Failure, Unanswered } from '../server/failure';
import { Session } from '../server/session';
import { CareerProfileStore } from './career-profile.store';
import { settingsOf, typesOf } from './career-settings';
import type { Section } from './sections';

const me = {
  employeeUniqueKey: 'me',
  displayName: 'Mia',
  email: 'mia@oak.com',
  designation: 'Designer',
  tenantUniqueKey: 'oak',
  tenantName: 'Oak',
  tenantType: 'SME',
  employeeCode: 'E7',
} as EmployeeInfo;

/** Parts of a profile by path, as far as the service hands them out alone. */
const parts: Record<string, CareerProfile> = {
  'professionalQualification.skills': { professionalQualification: { skills: [{ text: 'C++', score: 2 }] } },
  'professionalQualification.licences': { professionalQualification: { licences: [{ text: 'Van' }] } },
  profile: { profile: { languagesKnown: [], otherDetails: [{ name: 'Choir' }] } },
};
const whole = {
  professionalExperience: [{ jobTitle: { text: 'Designer' } }],
  professionalQualification: { education: [{ degree: { text: 'BA' } }] },
  profile: { languagesKnown: [{ text: 'Danish' }] },
};

async function storeThatReads(answer?: string) {
  const { http, dbAccess } = await coreTestBed();
  await dbAccess.saveLogin(loginRow(60));
  const session = TestBed.inject(Session);
  await session.restore();
  session.employee.set(me);
  http.on('/getUsersPost', { data: answer ?? JSON.stringify(whole) });
  http.on('/getUsers', ({ body }) => ({
    data: answer ?? JSON.stringify(parts[(body as { path: string }).path] ?? {}),
  }));
  // It has nothing to add to that.
  http.on('/updateResume', { data: '' });
  const operations = () => http.requests.map(({ url }) => url.split('/').at(-1));
  return { store: TestBed.inject(CareerProfileStore), operations, http };
}

describe('the career profile', () => {
  it.each(['', 'null', 'busy', '{"success":false}', '{"professionalQualification":{"skills":"busy"}}'])(
    'is not written after the answer "%s"',
    async answer => {
      const { store, operations } = await storeThatReads(answer);
      await expect(store.change('skills', () => [{ text: 'C++', score: 2 }])).rejects.toThrow();
      expect(operations()).toEqual(['getUsers']);
    },
  );

  it.each<[Section, string, object]>([
    ['experience', 'professionalExperience', { jobTitle: { text: 'Designer' } }],
    ['education', 'professionalQualification.education', { degree: { text: 'BA' } }],
    ['skills', 'professionalQualification.skills', { text: 'C++', score: 2 }],
    ['licences', 'professionalQualification.licences', { text: 'Van' }],
    ['languages', 'profile.languagesKnown', { text: 'Danish' }],
    ['otherDetails', 'profile.otherDetails', { name: 'Choir' }],
  ])('keeps its %s when one is added', async (section, path, stored) => {
    const { store, http } = await storeThatReads();
    const added = { text: 'New' };
    await store.change(section, list => [...(list as object[]), added] as never);
    expect(http.sent('/updateResume')[0].body).toMatchObject({ userID: 'me', path, value: [stored, added] });
  });

  it('is asked for by seven fields and nothing else', async () => {
    const { store, http } = await storeThatReads();
    await store.whole();
    await store.whole({ userID: 'you', fullName: 'Yun' });
    await store.ofCandidate({ userID: 'c1', fullName: 'Cem', email: 'cem@elm.com', tenantUniqueKey: 'elm' });
    const nothing = { jobTitle: '', employeeCode: '', tenantType: '' };
    expect(http.requests.map(({ body }) => body)).toEqual([
      { ...nothing, userID: 'me', fullName: 'Mia', email: 'mia@oak.com', tenantUniqueKey: 'oak', employeeCode: 'E7' },
      { ...nothing, userID: 'you', fullName: 'Yun', email: '', tenantUniqueKey: 'oak' },
      { ...nothing, userID: 'c1', fullName: 'Cem', email: 'cem@elm.com', tenantUniqueKey: 'elm' },
    ]);
  });

  it('is changed in turns, each on what the one before has written', async () => {
    const { store, operations } = await storeThatReads();
    await Promise.all([store.change('skills', () => []), store.change('skills', () => [])]);
    expect(operations()).toEqual(['getUsers', 'updateResume', 'getUsers', 'updateResume']);
  });

  it.each([
    ['/getUsers', false],
    ['/updateResume', true],
  ])('may have been stored when no answer comes from %s: %s', async (operation, isPerhapsStored) => {
    const { store, http } = await storeThatReads();
    http.on(operation, () => {
      throw new Failure(0);
    });
    const failure: unknown = await store.change('skills', () => []).catch(lost => lost);
    expect([failure instanceof Failure, failure instanceof Unanswered]).toEqual([true, isPerhapsStored]);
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

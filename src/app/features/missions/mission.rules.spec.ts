import type { Association, Mission } from './mission.records';
import { belongsTo, canApply, canEditMembers, completion, dayWithin, isNew } from './mission.rules';

const today = '2031-03-03';
const mission = (association: Association, more: Partial<Mission> = {}): Mission => ({
  id: 1,
  name: 'Bees',
  status: 'INPROGRESS',
  association: { association },
  ...more,
});

it.each<[Association, string | undefined, boolean]>([
  ['NONE', today, true],
  ['INVITEE', '2031-03-04T00:00:00Z', true],
  ['NONE', '2031-03-02', false],
  ['NONE', undefined, false],
  ['NONE', 'soon', false],
  ['APPLICANT', today, false],
  ['MEMBER', today, false],
  ['OWNER', today, false],
])('%s may apply until %s: %s', (association, applicationDueDate, may) => {
  expect(canApply(mission(association, { applicationDueDate }), today)).toBe(may);
});

it.each([
  [{ association: 'PARTICIPANT' as Association }, true],
  [{ association: 'INVITEE' as const }, false],
  [undefined, false],
])('%o is in the mission: %s', (association, isIn) => expect(belongsTo(mission('NONE', { association }))).toBe(isIn));

it.each([
  ['an owner', mission('OWNER'), false, true],
  ['an administrator', mission('NONE'), true, true],
  ['a member', mission('MEMBER'), false, false],
  ['the owner of a completed mission', mission('OWNER', { status: 'COMPLETED' }), true, false],
  ['the owner of a deleted mission', mission('OWNER', { deleted: true }), true, false],
])('who changes the members: %s', (_, it, isAdmin, may) => expect(canEditMembers(it, isAdmin)).toBe(may));

it.each([
  ['2031-03-01', true],
  ['2031-02-28', false],
  ['2031-03-10', true],
  [undefined, false],
])('a mission that starts %s is new: %s', (startDate, is) => expect(isNew(mission('NONE', { startDate }), today)).toBe(is));

it('splits a hundred, also at a half', () => {
  expect(completion(mission('NONE', { completedPercentage: 62.5 }))).toEqual({ completed: 63, remaining: 37 });
  expect(completion(mission('NONE', { completedPercentage: 0 }))).toEqual({ completed: 0, remaining: 100 });
  expect(completion(mission('NONE'))).toBeUndefined();
});

it.each([
  [{ min: '2031-04-01', max: '2031-05-01' }, '2031-04-01'],
  [{ min: '2031-01-01', max: '2031-02-01' }, '2031-02-01'],
  [{}, today],
])('moves a day into %o', (limits, day) => expect(dayWithin(today, limits)).toBe(day));

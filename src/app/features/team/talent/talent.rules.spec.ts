/*
 * Pins down the rules for bands, bars, names and merged role details, chiefly at their limits.
 */
import { expect, test } from 'vitest';
import { asPerson, getClassForText, getProgressBarCol, withRoleDetails } from './talent.rules';

// The values just under a limit matter most: 0.8996 would round to 90% and must still fall in the
// lower band. A number that arrives as text counts as well, and null has no band.
test.each([
  [0.9, 'text-success'],
  [0.8996, 'text-primary'],
  [0.6, 'text-primary'],
  [0.4, 'text-warning'],
  [0.3996, 'text-danger'],
  [0, 'text-danger'],
  ['0.6' as unknown as number, 'text-primary'],
  [null, undefined],
])('a health of %s is %s', (health, band) => {
  expect(getClassForText(health)).toBe(band);
});

// Levels 1 and 2 share a fifth of the bar, and level 6 shows that the percentage is not capped at
// 100.
test.each([
  [1, 20, 'bad'],
  [2, 20, 'bad'],
  [3, 60, 'warning'],
  [4, 80, 'good'],
  [6, 120, 'info'],
])('level %i fills %i%% of its bar', (level, percent, color) => {
  expect(getProgressBarCol(level)).toEqual({ percent, color: `var(--${color})` });
});

test.each([{ displayName: 'Ana' }, { fullName: 'Ana' }, { profile: { fullName: 'Ana' } }])('%j has a name', holder => {
  expect(asPerson(holder).displayName).toBe('Ana');
});

test('the first details of a member win over the member, and those of strangers are left out', () => {
  const team = ['a', 'b'].map((key, employeeId) => ({
    employeeId,
    employeeCode: key,
    employeeUniqueKey: key,
    currentRole: 'Old',
  }));
  // Nobody in the team has the key `c`, and `b` comes twice to show that the first match is taken.
  // Member `a` has no details and so keeps 'Old'.
  const details = [{ userID: 'c' }, { userID: 'b', currentRole: 'First' }, { userID: 'b', currentRole: 'Second' }];
  expect(withRoleDetails(team, details).map(({ currentRole }) => currentRole)).toEqual(['Old', 'First']);
});

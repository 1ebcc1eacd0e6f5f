import { follows, passwordProblem, type PasswordRule } from './password.rules';

it.each([
  ['passwordLength', 4, 'abcd', true],
  ['passwordLength', 4, 'ab😀', false],
  ['passwordDigits', 2, 'a1b2', true],
  ['passwordDigits', '2', 'a1b', false],
  ['passwordCapitals', 1, 'ñandÚ', true],
  ['passwordCapitals', 1, 'ñandu', false],
  ['passwordSymbols', 1, 'one two', false],
  ['passwordSymbols', 1, 'one_two', true],
  ['notInTheLastTen', 10, 'x', undefined],
])('rule %s %s on "%s": %s', (key, val, password, result) => {
  expect(follows({ key, val }, password)).toBe(result);
});

const rules: PasswordRule[] = [
  { key: 'passwordLength', val: 4 },
  { key: 'onlyTheServerKnows', val: '' },
];

it.each([
  ['old', 'newer', 'newer', undefined],
  ['', 'newer', 'newer', 'passwordMissing'],
  ['old', 'newer', '', 'passwordMissing'],
  ['old', 'new', 'new', 'passwordBreaksRules'],
  ['same', 'same', 'same', 'passwordUnchanged'],
  ['old', 'newer', 'never', 'passwordsNotEqual'],
])('password form %s, %s, %s: %s', (old, fresh, again, problem) => {
  expect(passwordProblem({ old, new: fresh, again }, rules)).toBe(problem);
});

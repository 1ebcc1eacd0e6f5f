/*
 * Checks the rules for aspired roles and moonshots in a small text notation. `roles` turns a
 * string into a list, and `told` turns an outcome back into such a string or into the text key of
 * the objection. A table row can so give the stored list, the change and the expected result as
 * plain text.
 */
import type { RoleTitle } from '@core/records/career';
import {
  type Kind,
  mayBecomeMoonshot,
  type Outcome,
  withMoonshot,
  withRole,
  withSearched,
  withTicked,
} from './aspirations.rules';

/** "A b*" is the aspired role A and the moonshot b. */
const roles = (text: string): RoleTitle[] =>
  text.split(' ').flatMap(word => (word ? { title: word.replace('*', ''), moonshot: word.endsWith('*') } : []));
/**
 * Of an objection just the text key is compared; its `values` and `isFull` play no part in these
 * cases.
 */
const told = (outcome: Outcome) =>
  Array.isArray(outcome) ? outcome.map(({ title, moonshot }) => title + (moonshot ? '*' : '')).join(' ') : outcome.text;

describe('the list of aspirations', () => {
  // The rows also pin down the order of the checks. "A" ticked against a stored "A" gives the text
  // of the stored kind, while "a" passes the exact comparison and gets the text of the ticked
  // kind. In the last row "a" is a duplicate, yet C and D already exceed the one place left, so
  // the count is told first.
  it.each<[string, string, Kind, string]>([
    ['A M* N*', 'B C', 'aspired', 'A M* N* B C'],
    ['A B C M*', 'D', 'moonshot', 'A B C M* D*'],
    ['A', '', 'aspired', 'A'],
    ['A B C', '', 'aspired', 'addingAspiredRoleLimit'],
    ['M* N*', 'A', 'moonshot', 'addingMoonshotRoleLimit'],
    ['A', 'B C D', 'aspired', 'remainingRolesCount'],
    ['A M*', 'M A', 'aspired', 'moonShotRoleExist'],
    ['A', 'A', 'moonshot', 'aspiredRoleExist'],
    ['A', 'a', 'moonshot', 'moonShotRoleExist'],
    ['A B', 'a C D', 'aspired', 'remainingRolesCount'],
  ])('"%s" with "%s" ticked as %s gives "%s"', (list, ticked, kind, expected) =>
    expect(told(withTicked(roles(list), roles(ticked), kind))).toBe(expected),
  );

  // R is the recommended role throughout. The last row shows that a full list is told before the
  // recommendation.
  it.each([
    ['A', 'B', 'A B'],
    ['A', 'a', 'aspiredRoleolesExistAlertMsg'],
    ['R', 'r', 'recommendedRoleolesExistAlertMsg'],
    ['A B C', 'r', 'addingAspiredRoleLimit'],
  ])('"%s" with the service\'s title "%s" gives "%s"', (list, title, expected) =>
    expect(told(withSearched(roles(list), { title }, 'aspired', roles('R')))).toBe(expected),
  );

  it('counts no role as a moonshot that the service marks with a "0"', () => {
    // The text "0" is truthy in JavaScript, so a plain truth test would count two moonshots here
    // and refuse C.
    const list = ['A', 'B'].map(title => ({ title, moonshot: '0' as unknown as 0 }));
    expect(withRole(list, { title: 'C' }, 'moonshot')).toHaveLength(3);
  });

  it('takes no role twice, whatever its kind', () =>
    expect(told(withRole(roles('A'), { title: 'a' }, 'moonshot'))).toBe('aspiredRoleExist'));

  // A role in the list keeps its place when it becomes a moonshot, and an unknown one goes to the
  // end.
  it.each([
    ['A B', 'A* B', true],
    ['B', 'B A*', true],
    ['A* B', 'A* B', false],
    ['A M* N*', 'addingMoonshotRoleLimit', false],
  ])('"%s" with A as a moonshot is "%s"', (list, expected, isOffered) => {
    expect(told(withMoonshot(roles(list), { title: 'A' }))).toBe(expected);
    expect(mayBecomeMoonshot(roles(list), 'A')).toBe(isOffered);
  });
});

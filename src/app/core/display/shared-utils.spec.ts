import { titleCase } from './shared-utils';

it('gives every word one capital', () => {
  expect(titleCase('hELLO  wORLD')).toBe('Hello  World');
  expect(titleCase(undefined)).toBe('');
});

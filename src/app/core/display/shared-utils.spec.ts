import { titleCase } from './shared-utils';

it('gives every word one capital', () => {
  expect(titleCase('hELLO  (éCOLE) wORLD')).toBe('Hello  (École) World');
  expect(titleCase(undefined)).toBe('');
});

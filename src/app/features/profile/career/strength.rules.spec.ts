import { expect, test } from 'vitest';
import { slideOf, strengthSteps } from './strength.rules';

test.each([
  [0, 4],
  [4, 0],
  [5, -1],
  [7, -1],
])('with %i sections missing the active step is at %i', (missing, place) => {
  expect(strengthSteps(missing).indexOf('active')).toBe(place);
});

test.each([
  ['Certification or Licences', 'LicenseAndCertificationPage'],
  ['Languages', undefined],
  ['BasicDetails', undefined],
  ['constructor', undefined],
])('with only licences open, "%s" leads to %s', (name, action) => {
  expect(slideOf(name, section => section === 'myLicences').action).toBe(action);
});

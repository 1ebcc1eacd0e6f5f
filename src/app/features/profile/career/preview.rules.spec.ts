import type { CareerProfile } from '@core/records/career';
import { expect, test } from 'vitest';
import { previewsOf } from './preview.rules';

const job = (description = '') => ({ jobTitle: { text: 'Cook' }, description: { text: description } });

test.each([
  ['three short entries', [job(), job(), job('Soups')], false],
  ['a fourth', [job(), job(), job(), job()], true],
  ['one with a long text', [job('Soups and sauces. '.repeat(20))], true],
])('there is more to see of %s: %s', (_, professionalExperience, hasMore) => {
  const [experience] = previewsOf({ professionalExperience } as CareerProfile, () => true);
  expect(experience.hasMore).toBe(hasMore);
});

import { expect, test } from 'vitest';
import { filterByName } from './members.rules';

const team = [{ displayName: 'Joanna Berg' }, { displayName: 'ANNE Roth' }, { displayName: 'Jon Annan' }, {}];

test.each([
  ['ann', [0, 1, 2]],
  [' ann', [2]],
  ['  ', [0, 1, 2, 3]],
  ['zoe', []],
])('"%s" finds %j', (text, places) => {
  expect(filterByName(team, text)).toEqual(places.map(place => team[place]));
});

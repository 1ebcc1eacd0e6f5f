import { rebased } from './rebased';

const [ada, ben, cem] = [
  { id: 1, name: 'Ada' },
  { id: 2, name: 'Ben' },
  { id: 3, name: 'Cem' },
];

it.each([
  ['a field that only others have changed', { a: 1, b: 3 }, { a: 1, b: 2 }, { a: 4, b: 2 }, { a: 4, b: 3 }],
  ['a field that both have changed', { a: 3 }, { a: 1 }, { a: 2 }, { a: 2 }],
  ['a field that the form does not know', { a: 1, c: 5 }, { a: 1 }, { a: 2 }, { a: 2, c: 5 }],
  ['a field that was emptied', { a: 1, b: 3 }, { a: 1, b: 2 }, { a: undefined, b: 2 }, { a: undefined, b: 3 }],
  ['an entry added by each', [ada, ben], [ada], [ada, cem], [ada, cem, ben]],
  ['an entry removed by each', [ada, ben], [ada, ben, cem], [ben, cem], [ben]],
  [
    'an entry in which each has changed something',
    [{ ...ada, age: 7 }],
    [ada],
    [{ ...ada, name: 'Ida' }],
    [{ id: 1, name: 'Ida', age: 7 }],
  ],
  ['an entry that others have removed', [ben], [ada, ben], [{ ...ada, name: 'Ida' }, ben], [{ ...ada, name: 'Ida' }, ben]],
  ['a text of a list changed in its place', ['a', 'b', 'c'], ['a', 'b'], ['A', 'b'], ['A', 'b', 'c']],
  ['two equal entries', [3, 3], [3, 3], [3, 4, 3], [3, 4, 3]],
  ['a list that was not there', { list: ['b'] }, {}, { list: ['a'] }, { list: ['a', 'b'] }],
  [
    'another person',
    { of: { ...ben, age: 7 } },
    { of: { ...ada, age: 7 } },
    { of: { ...cem, age: 7 } },
    { of: { ...cem, age: 7 } },
  ],
  [
    'another place, which has no id',
    { in: { city: 'Bonn', land: 'DE' } },
    { in: { city: 'Wien', land: 'AT' } },
    { in: { city: 'Graz', land: 'AT' } },
    { in: { city: 'Graz', land: 'AT' } },
  ],
])('%s', (_, stored: unknown, opened: unknown, edited: unknown, expected) => {
  expect(rebased(stored, opened, edited)).toEqual(expected);
});

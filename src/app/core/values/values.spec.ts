import { contains, holds } from './likeness';
import { idsOf, listOf, toggled, uniqueBy } from './lists';

it('keeps the first of those with one key, in its place', () => {
  expect(uniqueBy(['b1', 'a1', 'b2', 'c1'], ([letter]) => letter)).toEqual(['b1', 'a1', 'c1']);
});

it('adds what a list lacks and takes away what it has', () => {
  expect([toggled([1, 2], 3), toggled([1, 2], 1)]).toEqual([[1, 2, 3], [2]]);
});

it('makes a list of whatever the server sent', () => {
  expect([null, {}, [null, { id: 1 }]].map(sent => listOf(sent as unknown[]))).toEqual([[], [], [{ id: 1 }]]);
  expect(idsOf([{ id: 0 }, {}, { id: 2 }])).toEqual([0, 2]);
});

it.each([
  ['Aiko Morita', 'MOR', true],
  ['Aiko Morita', 'x', false],
  ['', '', true],
  [undefined, '', false],
])('%s contains "%s": %s', (text, wanted, expected) => expect(contains(text, wanted)).toBe(expected));

it.each([
  [[{ name: 'C++', score: '2', id: 7 }], true],
  [[{ name: 'C++', score: 3 }], false],
  [[{ name: 'C++', score: 2 }, { name: 'Go' }], false],
  [[{ name: 'C++', score: 2, until: '2026-05-01' }], false],
  [undefined, false],
])('%j holds what was sent: %s', (stored, expected) => {
  expect(holds(stored, [{ name: 'C++', score: 2, until: null, reason: undefined }])).toBe(expected);
});

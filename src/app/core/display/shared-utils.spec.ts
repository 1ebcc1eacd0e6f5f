import { insertArray, makeId, pushAll, titleCase } from './shared-utils';

it('gives every word one capital', () => {
  expect(titleCase('hELLO  wORLD')).toBe('Hello  World');
  expect(titleCase(undefined)).toBe('');
});

it('makes ids of 32 characters that start with a letter', () => {
  const ids = Array.from({ length: 200 }, makeId);
  expect(ids.filter(id => !/^[A-Y][0-9A-Y]{31}$/.test(id))).toEqual([]);
  expect(new Set(ids).size).toBe(200);
});

it('inserts in place, but appends to a copy', () => {
  const list = [1, 4];
  insertArray(list, 1, [2, 3]);
  insertArray(list, 1, undefined);
  expect(pushAll(list, 5)).toEqual([1, 2, 3, 4, 5]);
  expect(list).toEqual([1, 2, 3, 4]);
  expect(pushAll(undefined, 1)).toEqual([1]);
});

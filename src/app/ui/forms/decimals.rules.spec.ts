import { goodNumber } from './decimals.rules';

it.each([
  ['12.345', { places: 2 }, '12.35'],
  ['1.005', { places: 2 }, '1.01'],
  ['12.3', { places: 2 }, '12.3'],
  ['12.', { places: 2 }, '12.'],
  ['12,', { places: 2 }, '12.'],
  ['.5', { places: 1 }, '.5'],
  ['1,234', { places: 2 }, 'last'],
  ['12a', { places: 2 }, 'last'],
  ['1e3', { places: 2 }, 'last'],
  ['1.2.3', { places: 2 }, 'last'],
  ['12.', {}, 'last'],
  ['100', { max: 100 }, '100'],
  ['101', { max: 100 }, 'last'],
  ['-', {}, 'last'],
  ['-', { dna: true }, '-'],
  ['-5', { dna: true }, 'last'],
  ['-5.25', { signed: true, places: 1 }, '-5.3'],
  ['', {}, ''],
])('%j typed with %j becomes %j', (text, limits, expected) => expect(goodNumber(text, 'last', limits)).toBe(expected));

it.each([
  ['1234.56', '1234.5', {}, '1234.5'],
  ['1234.5', '1234.', {}, '1234.'],
  ['5000', '500', { max: 100 }, '500'],
  ['9.5', '95', { max: 10, places: 1 }, '9.5'],
])('%j can be shortened to %j', (last, text, limits, expected) => expect(goodNumber(text, last, limits)).toBe(expected));

import { typedNumber } from './typed-number';

it.each([
  ['12.345', { places: 2 }, '12.35'],
  ['1.005', { places: 2 }, '1.01'],
  ['12.3', { places: 2 }, '12.3'],
  ['12.', { places: 2 }, '12.'],
  ['12a', { places: 2 }, 'last'],
  ['1,2', { places: 2 }, 'last'],
  ['1.2.3', { places: 2 }, 'last'],
  ['12.', {}, 'last'],
  ['-4', {}, 'last'],
  ['-4', { signed: true }, '-4'],
  ['-', {}, 'last'],
  ['-', { dna: true }, '-'],
  ['', {}, ''],
])('holds after %j with %j', (typed, rules, text) => {
  expect(typedNumber(typed, 'last', rules)).toBe(text);
});

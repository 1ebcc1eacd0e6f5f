import { meantNumber } from './number.rules';

it.each([
  ['66.66666', { places: 2 }, '66.67'],
  ['3.7', { places: 0 }, '4'],
  ['3.7', { whole: true }, 'onlyWholeNumbers'],
  ['3900.00', { whole: true }, '3900'],
  ['12.3456', {}, '12.3456'],
  ['100', { max: 100 }, '100'],
  ['101', { max: 100 }, 'numberTooLarge'],
  ['-5', {}, 'numberTooSmall'],
  ['-5', { signed: true }, '-5'],
  ['-', { signed: true }, 'notANumber'],
  ['-', { dna: true }, '-'],
  ['12a', { dna: true }, 'notANumber'],
  [' ', {}, ''],
])('%j with %j means %j', (text, limits, expected) => {
  const meant = meantNumber(text, { places: Infinity, ...limits });
  expect(typeof meant === 'string' ? meant : meant.text).toBe(expected);
});

import { type Locale, locales } from '../config/locales';
import { language, numberFormat } from '../texts/language';
import { readNumber, roundedTo, showNumber } from './typed-numbers';

afterEach(() => language.set('en_US'));

const [english, indonesian, arabic, japanese]: Locale[] = ['en_US', 'id_ID', 'ar_AE', 'ja_JP'];

it.each([
  [english, '3.7', '3.7'],
  [english, '3,7', '3.7'],
  [english, '402,400', '402400'],
  [english, '1,250', '1250'],
  [english, '1,234.50', '1234.50'],
  [english, '1.234,50', '1234.50'],
  [english, '1.234.567', '1234567'],
  [english, '1 234,567', '1234.567'],
  [english, "1'250", '1250'],
  [english, '0,125', '0.125'],
  [english, '12.345', '12.345'],
  [english, '4.', '4'],
  [english, '.5', '0.5'],
  [english, '007', '7'],
  [english, '−5', '-5'],
  [english, '-0', '0'],
  [english, '+5', '5'],
  [indonesian, '3,7', '3.7'],
  [indonesian, '3.7', '3.7'],
  [indonesian, '1.250', '1250'],
  [indonesian, '1,250', '1.250'],
  [indonesian, '402.400,5', '402400.5'],
  [indonesian, '1,234,567.5', '1234567.5'],
  [arabic, '٣٫٥', '3.5'],
  [arabic, '٣', '3'],
  [arabic, '٣،٥', '3.5'],
  [arabic, '١٬٢٥٠٫٧٥', '1250.75'],
  [arabic, '٣٬٥', '3.5'],
  [arabic, '\u061c-٤٢', '-42'],
  [arabic, '3.5', '3.5'],
  [japanese, '３．５', '3.5'],
  [japanese, '１，２５０', '1250'],
  [japanese, 'ー３。５', '-3.5'],
  [english, '٣٫٥', '3.5'],
  [indonesian, '３．５', '3.5'],
])('in %s, "%s" is %s', (locale, typed, number) => {
  language.set(locale);
  expect(readNumber(typed)).toBe(number);
});

it.each(['', ' ', '-', '.', ',', '12a', '1e3', '1.2.3', '1,25,0', '1,234.567.8', "3'5", '--5', '5-', '12%', '½', '3²'])(
  '"%s" is no number',
  typed => expect(readNumber(typed)).toBeUndefined(),
);

it.each(Object.values(locales))('what %s is shown is read as what it was', locale => {
  language.set(locale);
  for (const number of ['1250', '1.250', '0.125', '-1234567.891', '12.50', '100', '402400.5'])
    expect(readNumber(showNumber(number))).toBe(number);
});

it.each(Object.values(locales))('numbers in %s have the signs that the browser gives them', locale => {
  language.set(locale);
  expect(showNumber('1234.5')).toBe(numberFormat({ useGrouping: false }).format(1234.5));
  expect(readNumber(numberFormat().format(1234567))).toBe('1234567');
});

it('a decimal sign is that of the language; what is no number stays', () => {
  language.set(indonesian);
  expect(['1234.5', '-', 'n.a.', ''].map(showNumber)).toEqual(['1234,5', '-', 'n.a.', '']);
});

it.each([
  ['66.66666', 2, '66.67'],
  ['1.005', 2, '1.01'],
  ['-2.5', 0, '-3'],
  ['3.7', 0, '4'],
  ['99.995', 2, '100.00'],
  ['0.004', 2, '0.00'],
  ['-0.004', 2, '0.00'],
  ['12.5', 2, '12.5'],
  ['12345678901234567890.55', 1, '12345678901234567890.6'],
  ['12.345678', Infinity, '12.345678'],
])('%s with %d places is %s', (number, places, expected) => expect(roundedTo(places, number)).toBe(expected));

import { language } from '@core/texts/language';
import { autoFormat, formatMeasure, getActuasUomPosIfOnlyConfigured, numberWithCommas } from './numbers.rules';

it.each([
  [1234567.891, undefined, '1,234,567.89'],
  ['1234.5', '-###,###,##0.##', '1,234.5'],
  [1234.5, '###', '1235'],
  [-3, '#,##0.00', '-3.00'],
  [12.34, '+/--##0.#', '+12.3'],
  [-12.34, '+/-#,##0', '-12'],
  [-0.001, '+/-##0.##', '0'],
  [-1200, '$#,##0', '-$1,200'],
  [41.26, '0.0%', '41.3%'],
  [2.345, 'Standard', '2.35'],
  [0, '###', '0'],
  [null, '###', ''],
  ['', '###', ''],
  ['many', '###', ''],
])('writes %s by the pattern %s', (value, pattern, text) => {
  expect(autoFormat(value, pattern)).toBe(text);
});

it('writes them as the reader does', () => {
  language.set('id_ID');
  expect([autoFormat(84500.5, '#,##0.0 €'), numberWithCommas(1200, '###')]).toEqual(['84.500,5 €', '1.200']);
  language.set('en_US');
});

it('groups the thousands for a tooltip, and never the decimals', () => {
  expect(numberWithCommas(1234567.12345, '##0.#####')).toBe('1,234,567.12345');
  expect(numberWithCommas(0.12345, '##0.#####')).toBe('0.12345');
});

it.each([
  [-1200, '$', 'prefix', '-$1,200', '-$1,200'],
  [1200, 'EUR', 'prefix', 'EUR 1,200', 'EUR 1,200'],
  [12, 'days', 'suffix', '12 days', '12 days'],
  [12, '%', 'default', '12%', '12'],
  [undefined, '%', 'suffix', '', ''],
])('places the unit of %s %s as %s', (value, uom, position, always, ifConfigured) => {
  const uomConfig = { enable: true, position };
  expect(formatMeasure(value, { uom, uomConfig })).toBe(always);
  expect(getActuasUomPosIfOnlyConfigured(autoFormat(value), uomConfig, uom)).toBe(ifConfigured);
});

import type { FormField } from '@core/records/form-field';
import { isEmail, isMissing, missing, phoneNumber, problemOf } from './form.rules';

it.each([
  [undefined, true],
  [null, true],
  ['', true],
  ['  ', true],
  [[], true],
  [false, true],
  [0, false],
  ['0', false],
  [['a'], false],
])('%j counts as missing: %s', (value, expected) => expect(isMissing(value)).toBe(expected));

it('finds the first mandatory field without a value under its bare name', () => {
  const fields: FormField[] = [
    { fieldName: 'note', fieldType: 'text' },
    { fieldName: ' email ', fieldType: 'text', isMandatory: true },
    { fieldName: 'hours', fieldType: 'number', isMandatory: true },
  ];
  expect(missing(fields, { email: 'a@b.cd' })?.fieldName).toBe('hours');
  expect(missing(fields, { email: 'a@b.cd', hours: 0 })).toBeUndefined();
  expect(missing([{ ...fields[1], takesBlanks: true }], { email: ' ' })).toBeUndefined();
});

it.each([
  [{ maxLength: 3 }, 'four', 'fieldTooLong'],
  [{ maxLength: 4 }, 'four', undefined],
  [{ minValue: 1 }, 0, 'numberTooSmall'],
  [{ maxValue: 100 }, 101, 'numberTooLarge'],
  [{ minValue: 1, isMandatory: false }, undefined, undefined],
  [{ isMandatory: true }, ' ', 'fieldMissing'],
])('with %j the value %j is wrong: %s', (rules, value, text) => {
  expect(problemOf({ fieldName: 'a', fieldType: 'text', ...rules }, value)?.text).toBe(text);
});

it.each([
  ['2026-02-28', false, { text: 'dayTooEarly', values: { day: '01-03-2026' } }],
  ['2026-03-01', false, undefined],
  ['2026-03-31T10:00:00Z', false, undefined],
  ['2026-04-01', false, { text: 'dayTooLate', values: { day: '31-03-2026' } }],
  ['2026-04-01', true, undefined],
  ['April', false, undefined],
])('%s for a day in March (disabled: %s) is wrong: %j', (day, isDisabled, problem) => {
  const days = { min: '2026-03-01', max: '2026-03-31' };
  expect(problemOf({ fieldName: 'a', fieldType: 'date', days, isDisabled }, day)).toEqual(problem);
});

it('takes null for no limit', () => {
  const field: FormField = JSON.parse('{ "fieldName": "a", "fieldType": "text", "maxLength": null, "maxValue": null }');
  expect([problemOf(field, 'text'), problemOf(field, 3)]).toEqual([undefined, undefined]);
});

it.each([
  ['first.last_name@mail-host.example.com', true],
  ['a-b@company.co.uk', true],
  ['ada@host.info.de', true],
  ['ada@host.info', false],
  ['ada@host.c', false],
  ['ada+lists@host.com', false],
  ['ada@host', false],
  ['a'.repeat(60), false],
])('mail address %s: %s', (text, expected) => expect(isEmail(text)).toBe(expected));

it.each([
  ['(0170) 12-34', undefined, '01701234'],
  ['+49 170 1234', undefined, '+491701234'],
  ['+49 170 1234', '+49', '1701234'],
  ['49 170', '+49', '49170'],
  ['\u202a+49 170-1234\u202c', undefined, '+491701234'],
  ['٠١٧٠ ١٢٣٤', undefined, '01701234'],
  ['＋８１ ９０', undefined, '+8190'],
  ['12345678901234567', undefined, '123456789012345'],
])('phone number %s beside %s is %s', (text, country, expected) => expect(phoneNumber(text, country)).toBe(expected));

/*
 * Checks the detail lines of logs, their own words and the length at which these are cut. Only the
 * text of each line is compared, without icons and ids.
 */
import type { HubThread } from '@core/records/hub';
import { thread } from '../../../../test/cards';
import { isLong, logDetails, ownWords } from './log.rules';

const lines = (type: string, reference: object) =>
  logDetails(thread(type, { reference: reference as HubThread['reference'] })).map(({ text }) => text);

it('tells of a meeting what is known, and of a call always who and which number', () => {
  expect(lines('MEETING_LOGS_NOTIFICATION', { product: 'A & B' })).toEqual(['A &amp; B']);
  // The two empty lines are the contact and the number, which a call keeps. The missing purpose
  // drops out.
  expect(lines('CALL_LOGS_NOTIFICATION', { product: 'A & B' })).toEqual(['', '', 'A &amp; B']);
});

it('offers to call the number, whatever else stands in it', () => {
  // The link keeps the plus and the digits only, while the visible number stays whole with its
  // special characters escaped.
  expect(lines('MEETING_LOGS_NOTIFICATION', { contactNumber: '+49 (40) 5"><b>' })).toEqual([
    '<a dir="ltr" href="tel:+49405">+49 (40) 5&quot;&gt;&lt;b&gt;</a>',
  ]);
});

it.each([
  [undefined, ''],
  [null, ''],
  ['null', ''],
  ['undefined', ''],
  ['Nullified', 'Nullified'],
])('reads %s as own words "%s"', (logDescription, words) => {
  expect(ownWords(thread('CALL_LOGS_NOTIFICATION', { reference: { logDescription } }))).toBe(words);
});

it('cuts words from 58 letters on', () => {
  expect([57, 58].map(length => isLong('x'.repeat(length)))).toEqual([false, true]);
});

// @vitest-environment jsdom
import { computed } from '@angular/core';
import { followDays } from '../dates/days';
import { cardDate, plainText, withSigns } from './display.rules';

it.each([
  ['Check that a<b holds', 'Check that a<b holds'],
  ['If a<b -> stop', 'If a<b -> stop'],
  ['Check that a&lt;b holds', 'Check that a<b holds'],
  ['Engineer <Java>, List<String>', 'Engineer <Java>, List<String>'],
  ['Sales<Cost, Margin>10%, sales<cost and margin>10%', 'Sales<Cost, Margin>10%, sales<cost and margin>10%'],
  ["Revenue<plan, so we don't get <b>any</b> bonus", "Revenue<plan, so we don't get any bonus"],
  ['One <math><mi>x</mi></math><BR>two<o:p></o:p><!-- <b>three</b> -->', 'One x\ntwo'],
  ['<p class="x">One <b>two</b></p><p>three<br />four</p>', 'One two\nthree\nfour'],
  ['<p><br></p>', ''],
  ['https://a.b/?id=7&region=EU&amp;copy=2', 'https://a.b/?id=7&region=EU&copy=2'],
])('reads %s without losing or joining words', (markup, text) => {
  expect(plainText(markup)).toBe(text);
});

it('a typed sign stays one beside markup', () => {
  expect(withSigns('Dear <name>, <b>note</b> revenue<plan')).toBe('Dear &lt;name>, <b>note</b> revenue&lt;plan');
});

const noon = new Date(2025, 2, 4, 12);
it.each([+noon, String(+noon), noon.toISOString(), '2025-03-04'])('reads the date %s, however the server writes it', date =>
  expect(cardDate(date, Date.UTC(2026, 1, 1))).toBe('04 Mar 2025'),
);

it('tells the day of a card that lies there overnight', () => {
  vi.useFakeTimers({ now: new Date('2026-12-30T23:59:30') });
  followDays();
  const posted = new Date('2026-12-30T14:05').getTime();
  const shown = computed(() => cardDate(posted));
  expect(shown()).toBe('14:05');
  vi.advanceTimersByTime(60_000);
  expect(shown()).toBe('30 Dec');
  vi.useRealTimers();
});

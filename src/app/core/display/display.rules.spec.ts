// @vitest-environment jsdom
import { plainText } from './display.rules';

it.each([
  ['Check that a<b holds', 'Check that a<b holds'],
  ['If a<b -> stop', 'If a<b -> stop'],
  ['Check that a&lt;b holds', 'Check that a<b holds'],
  ['<p class="x">One <b>two</b></p><p>three<br />four</p>', 'One two\nthree\nfour'],
  ['<p><br></p>', ''],
])('reads %s without losing or joining words', (markup, text) => {
  expect(plainText(markup)).toBe(text);
});

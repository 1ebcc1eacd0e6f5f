// @vitest-environment jsdom
import { plainText } from './display.rules';
import { escapeTyped } from './escape';

it.each([
  `It's 5 > 3 & "R&D" < 4, AT&T too;\nfine at 100%`,
  ['Margin<plan', 'Margin&lt;plan'],
  ['<b>kind</b>', '&lt;b>kind&lt;/b>'],
  ['<!-- x', '&lt;!-- x'],
  ['write &lt; or &#39;', 'write &amp;lt; or &amp;#39;'],
  ['Q&notes', 'Q&amp;notes'],
  ['%3Cb%3E', '&#37;3Cb%3E'],
])('%j goes out with nothing escaped but what would become markup', told => {
  const [typed, sent] = typeof told === 'string' ? [told, told] : told;
  expect(escapeTyped(typed)).toBe(sent);
  expect(plainText(escapeTyped(typed))).toBe(typed);
});

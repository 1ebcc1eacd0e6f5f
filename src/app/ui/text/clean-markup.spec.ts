import { escapeMarkup } from '@core/display/escape';
import { cleanMarkup } from './clean-markup';

it.each([
  '<a dir="ltr" href="tel:+4940">+49 40</a>',
  '<font color="red">late</font>',
  '<table><tbody><tr><td colspan="2" rowspan="3">all</td></tr></tbody></table>',
])('%s stays as it is', markup => expect(cleanMarkup(markup)).toBe(markup));

it.each([
  ['%3Ca href=%22https://evil.example%22%3EPier%3c/a%3e', '%3Ca href=%22https://evil.example%22%3EPier%3c/a%3e'],
  ['Pier%204', 'Pier 4'],
  ['100% <b>sure</b>', '100% <b>sure</b>'],
])('the name %s stays text in markup that is decoded', (name, shown) => {
  const element = document.createElement('p');
  element.innerHTML = cleanMarkup(escapeMarkup(name), '', true);
  expect([element.textContent, element.childElementCount]).toEqual([shown, 0]);
});

it('nobody can pose as the app: not by its classes, nor by letters that fill the screen', () => {
  const posing = '<a href="https://evil.example" class="ion-page text-link" style="font-size: 900px">Sign in again</a>';
  expect(cleanMarkup(posing)).toBe(
    '<a href="https://evil.example" class="text-link" style="font-size: 2.5rem">Sign in again</a>',
  );
  expect(cleanMarkup('<b style="font-size: larger">Sign in again</b>')).toBe('<b style="">Sign in again</b>');
  expect(cleanMarkup('<math href="https://evil.example"><mi>x</mi></math>')).toBe('<math><mi>x</mi></math>');
});

it('an address holds no sign but its own', () => {
  expect(cleanMarkup('/order?id=7&region=EU')).toBe('/order?id=7&amp;region=EU');
});

it('a link to the web leads there also without its beginning', () => {
  expect(cleanMarkup('<a href="www.oak.example/plan">plan</a>')).toBe('<a href="https://www.oak.example/plan">plan</a>');
});

it('what the server names by path alone is there, and not in the phone', () => {
  const written = '<a href="/order?id=7">order</a><img src="/logo.png" alt=""><a href="#top">up</a>';
  expect(cleanMarkup(written, 'https://server.example')).toBe(
    '<a href="https://server.example/order?id=7">order</a><img src="https://server.example/logo.png" alt=""><a>up</a>',
  );
});

it.each([
  ['<img src="https://evil.example/seen?by=7">', '<a href="https://evil.example/seen?by=7">https://evil.example/seen?by=7</a>'],
  [
    '<img alt="Pier 4" src=" https://server.example.evil.example/4.png">',
    '<a href="https://server.example.evil.example/4.png">Pier 4</a>',
  ],
  [
    '<a href="https://oak.example"><img alt="Oak" src="https://oak.example/o.png"></a>',
    '<a href="https://oak.example"><img alt="Oak"></a>',
  ],
  ['<img alt="" src="/\\evil.example/x.png">', '<img alt="" src="https://server.example/\\evil.example/x.png">'],
  ['<img alt="" src="data:image/png;base64,AA==">', '<img alt="" src="data:image/png;base64,AA==">'],
])('%s tells nobody outside who reads it', (written, shown) => {
  expect(cleanMarkup(written, 'https://server.example')).toBe(shown);
});

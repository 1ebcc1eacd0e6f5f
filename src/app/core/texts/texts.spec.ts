import { TestBed } from '@angular/core/testing';
import { language } from './language';
import { Texts } from './texts';

afterEach(() => language.set('en_US'));

it('keeps names and dates whole in a text that runs from right to left', async () => {
  const answer = { ok: true, json: async () => ({ period: 'من {{start}} إلى {{end}}', fact: '{{label}}: {{text}}' }) };
  vi.stubGlobal('fetch', async () => answer);
  const texts = TestBed.inject(Texts);
  await texts.use('ar_AE');
  expect(texts.t('period', { start: '01-Jan-2026', end: '30-Jun-2026' })).toBe(
    'من \u2068\u200f1\u00a0يناير\u00a02026\u2069 إلى \u2068\u200f30\u00a0يونيو\u00a02026\u2069',
  );
  expect(texts.t('fact', { label: 'Region', text: 'North' })).toBe('\u200f\u2068Region\u2069: \u2068North\u2069');
  await texts.use('en_US');
  expect(texts.t('period', { start: 'a', end: 'b' })).toBe('من a إلى b');
  vi.unstubAllGlobals();
});

it('has a form for one and one for many', async () => {
  vi.stubGlobal('fetch', async () => ({ ok: true, json: async () => ({ like: 'like | likes' }) }));
  const texts = TestBed.inject(Texts);
  await texts.use('en_US');
  expect([1, 2, '1'].map(count => texts.t('like', { count }))).toEqual(['like', 'likes', 'like']);
  expect(texts.t('Sales | HV1003')).toBe('Sales | HV1003');
  vi.unstubAllGlobals();
});

it.each([
  [{ name: 'Ada', role: 'CFO', start: 'May', end: 'June', score: 0 }, 'For Ada (CFO)<br>May to June<br>0'],
  [{ name: 'Ada', score: 7 }, 'For Ada<br>7'],
  [{ name: 'Ada', start: 'May', end: null }, 'For Ada'],
  [{ start: '', end: '' }, 'For '],
])('leaves out a further line and brackets that lack a value: %o', async (values, text) => {
  const card = 'For {{name}} ({{role}})<br>{{start}} to {{end}}<br>{{score}}';
  vi.stubGlobal('fetch', async () => ({ ok: true, json: async () => ({ card }) }));
  const texts = TestBed.inject(Texts);
  await texts.use('en_US');
  expect(texts.t('card', values)).toBe(text);
  vi.unstubAllGlobals();
});

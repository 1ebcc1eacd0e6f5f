import type { Locale } from '@core/config/locales';
import { languageOf } from './language.rules';
import { formFilterPayload } from './quick-filter.rules';
import { scoreParts } from './wellness.rules';

it.each([
  ['all', { readCards: true, unReadCards: true, page: 0 }],
  ['pinned', { readCards: true, unReadCards: true, pinned: true, page: 0 }],
  ['important', { readCards: true, unReadCards: true, important: true, page: 0 }],
  ['unReadCards', { readCards: false, unReadCards: true, page: 0 }],
] as const)('asks for "%s" with no field too many', (setting, payload) => {
  expect(formFilterPayload(setting, 0)).toStrictEqual(payload);
});

it.each<[string, Locale | undefined, string | undefined, string, Locale, boolean]>([
  ['the first time', undefined, undefined, 'ja_JP', 'ja_JP', false],
  ['as always', 'ja_JP', 'ja_JP', 'ja_JP', 'ja_JP', false],
  ['chosen on this phone', 'ar_AE', 'en_US', 'en_US', 'ar_AE', true],
  ['chosen before the sign-in', 'ar_AE', undefined, 'en_US', 'ar_AE', true],
  ['changed somewhere else', 'en_US', 'en_US', 'th_TH', 'th_TH', false],
])('takes the language: %s', (_, stored, before, now, locale, tell) => {
  expect(languageOf(stored, before, now)).toEqual({ locale, tell });
});

it.each([undefined, 'fr_FR'])('leaves the language as it is for an account with %s', now => {
  expect(languageOf(undefined, undefined, now)).toBeUndefined();
  expect(languageOf('ja_JP', now, now)).toBeUndefined();
});

it.each([
  [7.25, ['7', '3']],
  [8, ['8', '0']],
  [9.96, ['10', '0']],
])('shows the wellness score %s as %s', (score, parts) => {
  expect(scoreParts(score)).toEqual(parts);
});

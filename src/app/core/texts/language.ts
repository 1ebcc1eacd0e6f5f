import { signal } from '@angular/core';
import { isRightToLeft, type Locale } from '../config/locales';

/** The language of the texts, for the rules that write dates. `Texts` sets it. */
export const language = signal<Locale>('en_US');

/** As the browser names it: "ja-JP". */
export const languageTag = () => language().replace('_', '-');

/** How the reader's language writes numbers: one and a half is "1,5" in Indonesian. The digits are those of the server. */
export const numberFormat = (options: Intl.NumberFormatOptions = {}) =>
  new Intl.NumberFormat(languageTag(), { numberingSystem: 'latn', ...options });

const commas: Partial<Record<Locale, string>> = { ar_AE: '، ', ja_JP: '、', zh_ZH: '、' };

/** Bidirectional text: among letters that run from right to left, a date, name or sentence from elsewhere keeps its own order. */
export const isolated = (text: string) => (isRightToLeft(language()) ? `\u2068${text}\u2069` : text);

/** Begins a text that runs from right to left, whatever letters or digits come first. */
export const fromStart = (text: string) => (text && isRightToLeft(language()) ? `\u200f${text}` : text);

/** Names in a row, for a person to read. */
export const inARow = (names: string[]) => fromStart(names.map(isolated).join(commas[language()] ?? ', '));

/** Between a label and what it says. */
export const colon = (elsewhere = ': ') => (/^(ja|zh)/.test(language()) ? '：' : elsewhere);

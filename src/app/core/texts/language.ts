import { signal } from '@angular/core';
import { isRightToLeft, type Locale } from '../config/locales';

/** The language of the texts, for the rules that write dates. `Texts` sets it. */
export const language = signal<Locale>('en_US');

/** As the browser names it: "ja-JP". */
export const languageTag = () => language().replace('_', '-');

const commas: Partial<Record<Locale, string>> = { ar_AE: '، ', ja_JP: '、', zh_ZH: '、' };

/** Names in a row, for a person to read. */
export const inARow = (names: string[]) => names.join(commas[language()] ?? ', ');

/** Among letters that run from right to left, a date, name or sentence from elsewhere keeps its own order. */
export const isolated = (text: string) => (isRightToLeft(language()) ? `\u2068${text}\u2069` : text);

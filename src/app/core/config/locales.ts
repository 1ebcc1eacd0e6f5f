export const locales = {
  en: 'en_US',
  id: 'id_ID',
  ar: 'ar_AE',
  ja: 'ja_JP',
  th: 'th_TH',
  zh: 'zh_ZH',
  ko: 'ko_KO',
  ms: 'ms_MY',
} as const;

export type Locale = (typeof locales)[keyof typeof locales];

export const isLocale = (text: unknown): text is Locale => Object.values(locales).includes(text as Locale);

/** The locale of a device language such as "ja-JP"; English where the app does not speak it. */
export const localeOf = (language: string): Locale =>
  locales[language.split('-')[0].toLowerCase() as keyof typeof locales] ?? 'en_US';

export const isRightToLeft = (locale: string | undefined) => locale === 'ar_AE';

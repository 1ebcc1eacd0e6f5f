import { isLocale, type Locale } from '@core/config/locales';
import type { LanguageList } from '@core/records/menu';

interface Language {
  locale: Locale;
  name: string;
}

/** Each language once, as far as the app has texts for it. */
export const languageChoices = ({ languagesList }: LanguageList): Language[] =>
  languagesList.filter(
    (language, index): language is Language =>
      isLocale(language.locale) && languagesList.findIndex(({ locale }) => locale === language.locale) === index,
  );

import { isLocale, type Locale } from '@core/config/locales';
import type { LanguageList } from '@core/records/menu';
import { uniqueBy } from '@core/values/lists';

interface Language {
  locale: Locale;
  name: string;
}

/** Each language once, as far as the app has texts for it. */
export const languageChoices = ({ languagesList }: LanguageList): Language[] =>
  uniqueBy(languagesList ?? [], ({ locale }) => locale).filter((language): language is Language => isLocale(language.locale));

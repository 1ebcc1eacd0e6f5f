import { isLocale, type Locale } from '@core/config/locales';

/**
 * The language that counts, and whether the server has to be told of it. `stored` is the phone's; `before` and `now` are
 * what the server said last time and says today. Only what the user chose on this phone goes to the server. A stored
 * language that merely was the server's own gives way when that has changed elsewhere.
 */
export function languageOf(
  stored: Locale | undefined,
  before: string | undefined,
  now: string,
): { locale: Locale; tell: boolean } {
  const own = isLocale(now) ? now : undefined;
  if (stored && stored !== own && stored !== before) return { locale: stored, tell: true };
  return { locale: own ?? stored ?? 'en_US', tell: false };
}

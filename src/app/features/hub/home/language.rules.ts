import { isLocale, type Locale } from '@core/config/locales';

/**
 * The language that counts, and whether the server has to be told of it. `stored` is the phone's; `before` and `now` are
 * what the server said last time and says today. Only what the user chose on this phone goes to the server. A stored
 * language that merely was the server's own gives way when that has changed elsewhere. Nothing: all stays as it is, for
 * the server names none that the app speaks.
 */
export function languageOf(
  stored: Locale | undefined,
  before: string | null | undefined,
  now: string | null | undefined,
): { locale: Locale; tell: boolean } | undefined {
  if (!isLocale(now)) return undefined;
  if (stored && stored !== now && stored !== before) return { locale: stored, tell: true };
  return { locale: now, tell: false };
}

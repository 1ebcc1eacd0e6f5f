import { computed, inject, Injectable, Pipe, type PipeTransform, signal } from '@angular/core';
import { BuildConfig } from '../config/build-config';
import { isRightToLeft, type Locale } from '../config/locales';
import { inOwnWords } from '../dates/moments';
import { showNumber } from '../values/typed-numbers';
import { colon, fromStart, isolated, language, languageTag } from './language';

export type TextValues = Record<string, string | number | undefined | null>;

const place = /\{\{\s*(\w+)\s*\}\}/g;

const inBrackets = /\s?[(（]\{\{\s*(\w+)\s*\}\}[)）]/g;

/**
 * What stands apart, on a further line or in brackets, is left out when it lacks its value: of a period without its days
 * only "to" would stay.
 */
function withoutGaps(text: string, values: TextValues) {
  const isThere = (name: string) => (values[name] ?? '') !== '';
  return text
    .split('<br>')
    .filter((line, index) => !index || [...line.matchAll(place)].every(([, name]) => isThere(name)))
    .join('<br>')
    .replace(inBrackets, (whole, name: string) => (isThere(name) ? whole : ''));
}

const written = (value: TextValues[string]) => (typeof value === 'number' ? showNumber(value) : inOwnWords(value ?? ''));

/** Translations (i18n): the texts of the user's language, one flat file of keys for each locale. */
@Injectable({ providedIn: 'root' })
export class Texts {
  private readonly loaded = signal<{ locale: Locale; texts: Record<string, string> }>({ locale: 'en_US', texts: {} });
  private wanted?: Locale;

  readonly locale = computed(() => this.loaded().locale);

  /**
   * The text of a key with the values filled in. What is no key stands for itself, a day in the reader's own words, and
   * none for nothing. Plural: "like | likes" has a form for a `count` of one, and one for all others.
   */
  t(key: string | null | undefined, values: TextValues = {}): string {
    const { texts } = this.loaded();
    const [one, many = one] = key && Object.hasOwn(texts, key) ? texts[key].split(' | ') : [inOwnWords(String(key ?? ''))];
    const text = withoutGaps(String(values['count']) === '1' ? one : many, values);
    const filled = text.replace(place, (_, name: string) => isolated(written(values[name])));
    // Of "{{label}}: {{text}}" no letter would say which way it runs.
    return text.startsWith('{{') ? fromStart(filled) : filled;
  }

  /** The text of a key that this build's translation variant may word differently. */
  tv(key: string | null | undefined, values?: TextValues): string {
    const own = `${BuildConfig.translation}.${key}`;
    return this.t(own in this.loaded().texts ? own : key, values);
  }

  /** Switches the language and the direction of the text. Without the file the present language stays. */
  async use(locale: Locale): Promise<void> {
    this.wanted = locale;
    const answer = await fetch(`assets/i18n/${locale}.json`);
    if (!answer.ok) throw new Error(`No texts for ${locale}`);
    const texts = await answer.json();
    if (this.wanted !== locale) return;
    this.loaded.set({ locale, texts });
    language.set(locale);
    document.documentElement.lang = languageTag();
    document.documentElement.dir = isRightToLeft(locale) ? 'rtl' : 'ltr';
  }
}

/** `{{ 'cancel' | t }}`. Not pure, since it follows the language; a look-up costs nothing. */
@Pipe({ name: 't', pure: false })
export class TextPipe implements PipeTransform {
  private readonly texts = inject(Texts);

  transform(key: string | null | undefined, values?: TextValues) {
    return this.texts.t(key, values);
  }
}

@Pipe({ name: 'tv', pure: false })
export class VariantTextPipe implements PipeTransform {
  private readonly texts = inject(Texts);

  transform(key: string | null | undefined, values?: TextValues) {
    return this.texts.tv(key, values);
  }
}

/** `{{ 'comments' | t | colon }}{{ comments }}`. */
@Pipe({ name: 'colon', pure: false })
export class ColonPipe implements PipeTransform {
  transform = (label: string, elsewhere?: string) => label + colon(elsewhere);
}

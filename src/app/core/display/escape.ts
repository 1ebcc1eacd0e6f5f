import type { TextValues } from '../texts/texts';
import { htmlEntitiesDecode } from './display.rules';

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;', '%': '&#37;' };

/**
 * HTML escaping: text as it stands in markup. Some markup is percent-decoded before it is shown: that must not make a tag
 * either.
 */
export const escapeMarkup = (text: string) => text.replace(/[&<>"']|%(?=2[267]|3[ce])/gi, letter => entities[letter]);

/**
 * Typed text for a field that some read as markup and others as plain text. Only what would become a tag or another sign is
 * escaped, so that everything else reads the same in both.
 */
export const escapeTyped = (typed: string) =>
  typed.replace(/<(?=[a-z/!?])|%(?=3c)|&#?\w+;?/gi, found =>
    found.length > 1 && htmlEntitiesDecode(found) === found ? found : entities[found[0]] + found.slice(1),
  );

/** The server sends some names with entities in them already. Those are read as such, and not escaped again. */
export const escapeName = (name: string) => escapeMarkup(name).replace(/&amp;(?=#?\w+;)/g, '&');

/** Values for a text that holds markup: whatever a person is called, it stays a name. */
export const escapeValues = (values: TextValues): TextValues =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, typeof value === 'string' ? escapeName(value) : value]),
  );

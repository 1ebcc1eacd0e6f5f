import { escapeMarkup } from '../../src/app/core/display/escape';

export { escapeMarkup };

/** Typed text as markup: every sign and line break stays. */
export const asMarkup = (typed: string) => escapeMarkup(typed).replaceAll('\n', '<br>');

const entities: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"' };

/** Markup for a field that the app reads as plain text. */
export const asText = (markup: string) =>
  markup
    .replace(/<br\s*\/?>/g, '\n')
    .replace(/<[a-z/!?][^>]*>/gi, '')
    .replace(/&(?:#(\d+)|(\w+));/g, (entity, code, name) => (code ? String.fromCodePoint(code) : (entities[name] ?? entity)));

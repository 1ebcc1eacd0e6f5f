export { asMarkup, escapeMarkup } from '../../src/app/core/display/escape';

const entities: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"' };

/** Markup for a field that the app reads as plain text. */
export const asText = (markup: string) =>
  markup
    .replace(/<br\s*\/?>/g, '\n')
    .replace(/<[^>]*>/g, '')
    .replace(/&(?:#(\d+)|(\w+));/g, (entity, code, name) => (code ? String.fromCodePoint(code) : (entities[name] ?? entity)));

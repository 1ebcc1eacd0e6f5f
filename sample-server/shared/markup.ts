import { escapeMarkup } from '../../src/app/core/display/escape';

/** Typed text for a field that the app reads as markup: every sign and line break stays. */
export const asMarkup = (typed: string) => escapeMarkup(typed).replaceAll('\n', '<br>');

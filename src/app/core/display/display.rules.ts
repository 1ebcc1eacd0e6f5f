import { today, wireDay } from '../dates/days';
import { formatMoment, momentOf } from '../dates/moments';

/** "List<String>", "Sales<Cost, Margin>10%": the word names no element, and nothing closes it. */
const isTyped = (name: string, html: string) =>
  document.createElement(name) instanceof HTMLUnknownElement && !html.includes(`</${name}`);

/** An "&" before a name and "=" begins no entity, though a browser reads "®" in "?id=7&region=EU". */
export const keepAddresses = (text: string) => text.replace(/&(?=\w+=)/g, '&amp;');

/** For markup that may be typed: a "<" that begins no tag stays a sign, and takes no words with it. */
export const withSigns = (html: string) =>
  html
    // It never ends, another one comes first, or it goes on with a sign as in "a<b -> c".
    .replace(/<(?=[^>]*$|\w[^<>=]*<|\w+\s+[^\s\w/>])/g, '&lt;')
    .replace(/<(?=([a-z]\w*)\b[^=/>]*>)/gi, (sign, name: string) => (isTyped(name, html) ? '&lt;' : sign));

/** The text of markup: tags gone, entities read, each paragraph on a line of its own. Nothing in it is loaded or run. */
export function plainText(html: string | null | undefined): string {
  if (!html) return '';
  if (!/[<&]/.test(html)) return html.trim();
  const body = new DOMParser().parseFromString(withSigns(keepAddresses(html)), 'text/html').body;
  body.querySelectorAll('script, style').forEach(element => element.remove());
  body.querySelectorAll('br, p, div, li').forEach(element => element.after('\n'));
  return (body.textContent ?? '').replace(/\u00a0/g, ' ').trim();
}

/** The characters in place of their entities, once. Tags stay as they are. */
export function htmlEntitiesDecode(text: string | null | undefined): string {
  if (!text?.includes('&')) return text ?? '';
  const markup = keepAddresses(text).replaceAll('<', '&lt;');
  return new DOMParser().parseFromString(`<body>${markup}`, 'text/html').body.textContent ?? '';
}

/** First letters of the first and the last word. */
export function initials(name: string | null | undefined): string {
  const words = (name ?? '').match(/[\p{L}\p{N}][^\s]*/gu) ?? [];
  const picked = words.length > 1 ? [words[0], words.at(-1)] : words;
  return picked.map(word => [...word!][0].toUpperCase()).join('');
}

/** When something happened, for the head of a card: the time today, then the day. */
export function cardDate(value: number | string | undefined | null, now = Date.now()): string {
  const day = momentOf(value);
  if (!day.isValid()) return '';
  if (day.format(wireDay) === today(now)) return day.format('HH:mm');
  return formatMoment(day, day.isSame(now, 'year') ? 'DD MMM' : 'DD MMM YYYY');
}

/** Full address of a picture that the server names by its path. */
export function imagePath(address: string | null | undefined, server: string): string {
  if (!address || address === 'null') return '';
  if (/^(https:|data:image\/|blob:)/.test(address) || address.startsWith(`${server}/`)) return address;
  return /^[a-z]+:/i.test(address) ? '' : `${server}/${address.replace(/^\//, '')}`;
}

import DOMPurify, { type Config } from 'dompurify';
import { BuildConfig } from '@core/config/build-config';
import { keepAddresses } from '@core/display/display.rules';
import { decoded } from '@core/values/encoded';

/** Their values are no addresses, so they must not be tested as such. */
const plainAttributes = ['alt', 'class', 'style', 'color', 'colspan', 'rowspan', 'dir', 'data-log', 'mathvariant', 'stretchy'];

const allowed = {
  ALLOWED_TAGS: [
    ...['a', 'b', 'strong', 'i', 'em', 'u', 's', 'sub', 'sup', 'span', 'font', 'br', 'p', 'div', 'blockquote', 'pre', 'code'],
    ...['h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'hr', 'ul', 'ol', 'li', 'img'],
    ...['table', 'thead', 'tbody', 'tr', 'th', 'td'],
    ...['math', 'mrow', 'mi', 'mn', 'mo', 'mtext', 'mspace', 'mstyle', 'mfrac', 'msqrt', 'mroot', 'msub', 'msup', 'msubsup'],
    ...['munder', 'mover', 'munderover', 'mtable', 'mtr', 'mtd'],
  ],
  ALLOWED_ATTR: ['href', 'src', ...plainAttributes],
  ADD_URI_SAFE_ATTR: plainAttributes,
  ALLOWED_URI_REGEXP: /^(?:https?:|mailto:|tel:|data:image\/(?:png|jpe?g|gif|webp);|\/(?!\/))/i,
};

/** Of the styles only what changes letters: nothing that could cover the screen or load something. */
const allowedStyles = ['color', 'background-color', 'text-align', 'text-decoration', 'font-weight', 'font-style', 'font-size'];

/** Classes that formatted text brings along. Any other would give a colleague's words the looks of the app itself. */
const ofText = /^(?:ql|text)-/;

/** Sizes that a text may ask for, in rem or px. A relative one counts from the page, so that none can grow within another. */
function fontSize(value: string): string {
  const [, number, unit] = /^([\d.]+)(px|pt|r?em|%)$/.exec(value) ?? [];
  if (!number) return /^(?!larger)[a-z-]+$/.test(value) ? value : '';
  const rem = Number(number) / { px: 16, pt: 12, '%': 100, em: 1, rem: 1 }[unit as 'px'];
  return `${Math.min(rem, 2.5)}rem`;
}

/** The browser writes "#c0152b" this way. */
const plainColour = /^rgba?\([\d\s.,]+\)$/;

const read = (address: string): Partial<URL> | undefined => (URL.canParse(address) ? new URL(address) : undefined);

/** A picture from elsewhere would tell its author who reads the text, when and from where. A link to it takes its place. */
function keepAway(picture: Element, server: string) {
  const address = picture.getAttribute('src') ?? '';
  const [{ protocol, origin } = {}, ...own] = [address, server, BuildConfig.fileStore].map(read);
  if (protocol === 'data:' || (origin && own.some(one => one?.origin === origin))) return;
  picture.removeAttribute('src');
  if (!origin || picture.closest('a')) return;
  const text = picture.getAttribute('alt') || address;
  picture.replaceWith(Object.assign(document.createElement('a'), { href: address, textContent: text }));
}

/** Its own, because the copy of a card keeps all its looks. */
const purifier = DOMPurify(window);

// People leave out how an address begins.
purifier.addHook('uponSanitizeAttribute', (_, attribute) => {
  if (attribute.attrName === 'href') attribute.attrValue = attribute.attrValue.replace(/^\s*www\./i, 'https://www.');
});

purifier.addHook('afterSanitizeAttributes', (element, _, config) => {
  // Without it, a screen reader would spell out the address.
  if (element.matches('img:not([alt])')) element.setAttribute('alt', '');
  // Elsewhere, on a formula for instance, it would open without being asked about.
  if (element.localName !== 'a') element.removeAttribute('href');
  // What the server names by path alone would otherwise be looked for in the phone's own files.
  for (const name of ['href', 'src']) {
    const path = element.getAttribute(name);
    if (path?.startsWith('/')) element.setAttribute(name, (config as Cleaning).server + path);
  }
  if (element.matches('img[src]')) keepAway(element, (config as Cleaning).server);
  element.classList.remove(...[...element.classList].filter(name => !ofText.test(name)));
  if (!element.hasAttribute('style')) return;
  const { style } = element as HTMLElement;
  style.fontSize &&= fontSize(style.fontSize);
  const kept = allowedStyles
    .map(name => [name, style.getPropertyValue(name)])
    .filter(([, value]) => value && (!value.includes('(') || plainColour.test(value)));
  element.setAttribute('style', kept.map(([name, value]) => `${name}: ${value}`).join('; '));
});

interface Cleaning {
  server: string;
}

/** The server that the purifier's settings are for: reading them takes longer than most texts. */
let setFor: string | undefined;

/** Markup that somebody else wrote on this server, without anything that could run, load or cover the screen. */
export function cleanMarkup(html: string, server = '', decode = false): string {
  const text = (decode ? decoded(html) : html).replaceAll('ql-align', 'text');
  if (!/[<&]/.test(text)) return text;
  if (setFor !== server) purifier.setConfig({ ...allowed, server } as Config & Cleaning);
  setFor = server;
  return purifier.sanitize(keepAddresses(text));
}

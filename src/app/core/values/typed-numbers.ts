import { language } from '../texts/language';

/** Digits of any script as the server writes them. Each script has its ten in a row. */
const plainDigits = (text: string) =>
  text.replace(/\p{Nd}/gu, digit => {
    const code = digit.codePointAt(0)!;
    let zero = code;
    while (/\p{Nd}/u.test(String.fromCodePoint(zero - 1))) zero--;
    return String((code - zero) % 10);
  });

export const digitsOf = (text: string) => plainDigits(text).replace(/\D/g, '');

/** The browser knows them too, but takes long over its first number, and the hub has figures. The tests compare the two. */
const ownSigns = () => (language() === 'id_ID' ? { decimal: ',', group: '.' } : { decimal: '.', group: ',' });

const isGrouped = (figures: string, sign: string) => new RegExp(`^[1-9]\\d{0,2}(\\${sign}\\d{3})+$`).test(figures);

/**
 * A number as somebody writes it in the reader's language, or in their own, as the server writes it: "1,234.50" is
 * "1234.50". Nothing if it is none.
 */
export function readNumber(typed: string): string | undefined {
  const { decimal, group } = ownSigns();
  const text = plainDigits(typed)
    .replace(/[\s\p{Cf}]/gu, '')
    .replace(/['’٬](?=\d{3}(?!\d))/g, '')
    .replace(/^[\p{Pd}−ー]/u, '-')
    .replace(/^[+＋]/, '')
    .replace('٫', decimal)
    .replace(/[．。｡]/g, '.')
    .replace(/[，、､،٬]/g, ',');
  const [, minus, figures] = /^(-?)([\d.,]*\d[\d.,]*)$/.exec(text) ?? [];
  if (!figures) return undefined;

  const place = Math.max(figures.lastIndexOf('.'), figures.lastIndexOf(','));
  const sign = figures[place];
  // A sign that comes twice groups, whatever it does in this language.
  const onlyGroups = !sign || (isGrouped(figures, sign) && (sign === group || figures.indexOf(sign) < place));
  const [whole, decimals] = onlyGroups ? [figures, ''] : [figures.slice(0, place), figures.slice(place + 1)];
  if (!onlyGroups && /\D/.test(whole) && !isGrouped(whole, sign === '.' ? ',' : '.')) return undefined;

  const number = (whole.replace(/\D/g, '').replace(/^0+/, '') || '0') + (decimals && `.${decimals}`);
  return Number(number) ? minus + number : number;
}

/** A number of the server with the decimal sign of the reader's language. `readNumber` gives back the very same. */
export const showNumber = (number: string | number | null | undefined) =>
  String(number ?? '').replace(/^(-?\d*)\.(?=\d+$)/, `$1${ownSigns().decimal}`);

/** A number of the server with at most so many decimals. Half goes away from zero, as on paper: 1.005 is 1.01. */
export function roundedTo(places: number, number: string): string {
  const [whole, decimals = ''] = number.replace('-', '').split('.');
  if (decimals.length <= places) return number;
  const units = BigInt(whole + decimals.slice(0, places)) + (decimals[places] >= '5' ? 1n : 0n);
  const digits = String(units).padStart(places + 1, '0');
  const text = places ? `${digits.slice(0, -places)}.${digits.slice(-places)}` : digits;
  return number.startsWith('-') && units ? `-${text}` : text;
}

import { readNumber, roundedTo } from '@core/values/typed-numbers';
import type { Problem } from './form.rules';

interface NumberLimits {
  /** Decimals that are kept; what is finer is rounded. */
  places: number;
  /** Decimals are refused, not rounded. */
  whole?: boolean;
  max?: number;
  /** May be negative. */
  signed?: boolean;
  /** "-" stands for a value that does not exist. */
  dna?: boolean;
}

/** What somebody means who leaves this text in a number field: a number as the server writes it, or what is wrong. */
export function meantNumber(text: string, { places, whole, max = Infinity, signed, dna }: NumberLimits): string | Problem {
  if (!text.trim()) return '';
  if (dna && /^\s*[\p{Pd}−ー]\s*$/u.test(text)) return '-';
  const read = readNumber(text);
  if (read === undefined) return { text: 'notANumber' };
  if (whole && !Number.isInteger(Number(read))) return { text: 'onlyWholeNumbers' };
  const number = roundedTo(whole ? 0 : places, read);
  if (!signed && number.startsWith('-')) return { text: 'numberTooSmall', values: { least: 0 } };
  if (Number(number) > max) return { text: 'numberTooLarge', values: { most: max } };
  return number;
}

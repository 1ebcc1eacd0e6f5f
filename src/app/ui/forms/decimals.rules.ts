export interface NumberLimits {
  /** Decimal places; without them only whole numbers. */
  places?: number;
  max?: number;
  /** May be negative. */
  signed?: boolean;
  /** "-" stands for a value that does not exist. */
  dna?: boolean;
}

/** What may stand in a number field: the text itself, rounded to its places, or else the last good one. */
export function goodNumber(text: string, last: string, { places = 0, max = Infinity, signed, dna }: NumberLimits): string {
  // Some phones have a comma on their number pad and no point.
  const typed = text.trim().replace(/,$/, '.');
  if (!typed || (typed === '-' && (signed || dna))) return typed;
  const pattern = places ? /^-?(\d+\.?\d*|\.\d*)$/ : /^-?\d+$/;
  if (!pattern.test(typed) || (typed.startsWith('-') && !signed) || Number(typed) > max) return last;
  const decimals = typed.split('.')[1] ?? '';
  return decimals.length > places ? rounded(typed, places) : typed;
}

/** Half goes up as it does on paper: 1.005 is 1.01. */
function rounded(text: string, places: number): string {
  const [sign, digits] = text.startsWith('-') ? ['-', text.slice(1)] : ['', text];
  return sign + (Math.round(Number(`${digits}e${places}`)) / 10 ** places).toFixed(places);
}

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
  // What was stored may be finer or larger than what can be typed, and is mended letter by letter.
  if (isLeftOf(last, typed) && !(Number(typed) > Math.max(max, Number(last)))) return typed;
  const pattern = places ? /^-?(\d+\.?\d*|\.\d*)$/ : /^-?\d+$/;
  if (!pattern.test(typed) || (typed.startsWith('-') && !signed) || Number(typed) > max) return last;
  const decimals = typed.split('.')[1] ?? '';
  return decimals.length > places ? rounded(typed, places) : typed;
}

/** Has it come about by deleting? */
function isLeftOf(last: string, text: string): boolean {
  let found = 0;
  for (const letter of last) if (letter === text[found]) found++;
  return text.length < last.length && found === text.length;
}

/** Half goes up as it does on paper: 1.005 is 1.01. */
function rounded(text: string, places: number): string {
  const [sign, digits] = text.startsWith('-') ? ['-', text.slice(1)] : ['', text];
  return sign + (Math.round(Number(`${digits}e${places}`)) / 10 ** places).toFixed(places);
}

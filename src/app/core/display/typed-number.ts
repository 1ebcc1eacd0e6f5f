export interface NumberRules {
  /** Digits after the point; more are rounded away. */
  places?: number;
  signed?: boolean;
  /** "-" stands for a value that is not to be had. */
  dna?: boolean;
}

/** What a number field holds after a change: the text as typed, or the last good one when that is no number. */
export function typedNumber(typed: string, last: string, { places = 0, signed, dna }: NumberRules = {}): string {
  const text = typed.trim();
  if (text === '-') return signed || dna ? text : last;
  const parts = /^(-?)\d*(?:\.(\d*))?$/.exec(text);
  if (!parts || (parts[1] && !signed) || (parts[2] !== undefined && !places)) return last;
  return (parts[2]?.length ?? 0) > places ? rounded(text, places) : text;
}

/** By the digits as written: 1.005 is 1.01, whatever the machine makes of it. */
const rounded = (text: string, places: number) =>
  Number(`${Math.round(Number(`${text}e${places}`))}e-${places}`).toFixed(places);

/** Two records with the same content. As `equal` of a signal: what is read again and has not changed is no news. */
export const readTheSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** How a search matches: anywhere in the text, in capitals or not. */
export const contains = (text: string | null | undefined, wanted: string) =>
  !!text?.toLowerCase().includes(wanted.toLowerCase());

/** Two records with the same content. As `equal` of a signal: what is read again and has not changed is no news. */
export const readTheSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** Ids come as numbers and as texts. Those of one kind are compared as they are: a choice among thousands asks this often. */
export const isSame = (id: unknown, other: unknown) =>
  id !== undefined && id !== null && (typeof id === typeof other ? id === other : String(id) === String(other));

/** The service marks a record with true or with 1, and may write that as a text. */
export const isMarked = (mark: unknown) => mark === true || isSame(mark, 1);

/** Is all that was sent stored? The server may write figures as texts, and add fields of its own. */
export function holds(stored: unknown, sent: unknown): boolean {
  if (sent === undefined) return true;
  if (sent === null) return (stored ?? '') === '';
  if (typeof sent !== 'object') return isSame(stored, sent);
  if (!stored || typeof stored !== 'object') return false;
  const hasAsMany = !Array.isArray(sent) || sent.length === (stored as unknown[]).length;
  return hasAsMany && Object.entries(sent).every(([name, value]) => holds((stored as Record<string, unknown>)[name], value));
}

/** Is an id among these? Reads their list once, for whoever asks often. */
export function sameAsAny(ids: unknown[]): (id: unknown) => boolean {
  const known = new Set(ids.map(String));
  return id => id !== undefined && id !== null && known.has(String(id));
}

/** How a search matches: anywhere in the text, in capitals or not. */
export const contains = (text: string | null | undefined, wanted: string) =>
  !!text?.toLowerCase().includes(wanted.toLowerCase());

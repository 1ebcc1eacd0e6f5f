declare const wire: unique symbol;
declare const confirmed: unique symbol;

/** No body, or one without a field. */
export type Nothing = Record<string, never>;

/** Whatever it is, there has to be an answer. */
export type Something = string | number | boolean | object;

export interface Done {
  success: boolean;
  message?: string;
}

/**
 * What shows that a write was done, besides an answer that does not say no:
 * `answer` any at all, where an empty one says that it was not done;
 * `record` a record or an id, where mere words come from something that answers in the server's place;
 * `verdict` whatever whoever sent it reads there, as a no may bring a question, or reasons of its own.
 */
export type Confirmation = 'noRefusal' | 'answer' | 'record' | 'verdict';

/**
 * Where a request goes, below the server's base address, with `:name` for the values in it. Its type tells what is sent
 * there and what comes back, to the app and to the sample server.
 */
export type Path<Answer = unknown, Body = Nothing> = string & { readonly [wire]: (body: Body, answer: Answer) => Answer };

/** A path that says how a write to it is confirmed. Without that, nobody may count on an answer. */
export type ConfirmedPath<Answer = unknown, Body = Nothing> = Path<Answer, Body> & { readonly [confirmed]: true };

/** What is removed twice is gone as well. So such a write may go out again when no answer came. */
type Removal = 'removal';

/** Both by the text of the path: it has to stay one, for the sample server and the journeys. */
const confirmations = new Map<string, Confirmation>();
const removals = new Set<string>();

export const confirmationOf = (path: string) => confirmations.get(path) ?? 'noRefusal';
export const isRemoval = (path: string) => removals.has(path);

export function path<Answer = unknown, Body = Nothing>(text: string, does?: Removal): Path<Answer, Body>;
export function path<Answer = unknown, Body = Nothing>(
  text: string,
  by: Confirmation,
  does?: Removal,
): ConfirmedPath<Answer, Body>;
export function path(text: string, ...marks: (Confirmation | Removal | undefined)[]) {
  if (marks.includes('removal')) removals.add(text);
  const by = marks.find(mark => mark !== 'removal');
  if (by && (confirmations.get(text) ?? by) !== by) throw new Error(`Two confirmations for ${text}`);
  if (by) confirmations.set(text, by);
  return text;
}

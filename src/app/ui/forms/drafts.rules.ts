/** A field that was filled and emptied again holds an empty text, where the record may hold `null` or nothing at all. */
const asSeen = (value: unknown) =>
  JSON.stringify(value, (_, part: unknown) => (part === '' || part === null ? undefined : part));
const lookTheSame = (one: unknown, other: unknown) => asSeen(one) === asSeen(other);

/** The fields that somebody has changed, and what the record said there. */
export interface Change<T = object> {
  from: Partial<T>;
  to: Partial<T>;
}

const only = <T extends object>(record: T, isWanted: (name: keyof T) => boolean) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => isWanted(name as keyof T))) as Partial<T>;

export function changeOf<T extends object>(record: T, typed: T): Change<T> {
  const to = only(typed, name => !lookTheSame(typed[name], record[name]));
  return { from: only(record, name => name in to), to };
}

/** What still counts of a change: where the record says something else by now, that is newer. */
export const stillNew = <T extends object>({ from, to }: Change<T>, record: T): Partial<T> =>
  only(to as T, name => lookTheSame(record[name], from[name]));

export const without = <T extends object>(draft: T, names: string[]): Partial<T> =>
  only(draft, name => !names.includes(name as string));

/** The draft once what had come back is thrown away: it says what is stored, where it said anything before. */
export const takenBack = <T extends object>(draft: T, back: Partial<T>, before: T, record: T) =>
  ({ ...without(draft, Object.keys(back)), ...only(record, name => name in back && name in before) }) as T;

/** No text that people type is as long as a file. */
const longestText = 20_000;

const holdsFile = (value: unknown): boolean =>
  typeof value === 'string'
    ? value.length > longestText
    : typeof value === 'object' && Object.values(value ?? {}).some(holdsFile);

/** What the phone has filled in by itself says so, and is filled in anew. */
const isFound = (value: unknown) => !!(value as { isFound?: boolean } | null | undefined)?.isFound;

/** Files are large and can be chosen again: the text is what people lose. */
export const madeByHand = <T extends object>(draft: T): T =>
  only(draft, name => !holdsFile(draft[name]) && !isFound(draft[name])) as T;

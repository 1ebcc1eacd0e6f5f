import { readTheSame } from './likeness';

type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null && !Array.isArray(value);
const idOf = (value: unknown) => (isRecord(value) ? value['id'] || value['_id'] : undefined);

/**
 * A three-way merge: what is stored now, with what the user has changed since they opened it laid over it. Records are
 * compared field by field and lists entry by entry, so that nobody else's change is written over.
 */
export function rebased<T>(stored: T, opened: T, edited: T): T {
  const merge = [stored, opened, edited].every(isRecord) ? byField : part;
  return merge(stored, opened, edited) as T;
}

function byField(...all: unknown[]): Fields {
  const [stored, opened, edited] = all as Fields[];
  const names = Object.keys({ ...opened, ...edited });
  return { ...stored, ...Object.fromEntries(names.map(name => [name, part(stored[name], opened[name], edited[name])])) };
}

function part(stored: unknown, opened: unknown, edited: unknown): unknown {
  if (readTheSame(edited, opened)) return stored;
  if (readTheSame(stored, opened)) return edited;
  if (Array.isArray(edited)) return byEntry(asList(stored), asList(opened), edited);
  // Without the same id it is another place or person by now, and must not be put together from two.
  const isOne = idOf(edited) && [stored, opened].every(other => idOf(other) === idOf(edited));
  return isOne ? byField(stored, opened, edited) : edited;
}

const asList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
/** An entry without an id is known by its content. */
const keyOf = (entry: unknown) => idOf(entry) || JSON.stringify(entry);

function byEntry(stored: unknown[], opened: unknown[], edited: unknown[]): unknown[] {
  const [now, before] = [stored, opened].map(list => new Map(list.map(entry => [keyOf(entry), entry])));
  const after = new Set(edited.map(keyOf));
  const kept = edited.filter(entry => now.has(keyOf(entry)) || !readTheSame(before.get(keyOf(entry)), entry));
  const added = stored.filter(entry => !before.has(keyOf(entry)) && !after.has(keyOf(entry)));
  return [...kept.map(entry => part(now.get(keyOf(entry)) ?? entry, before.get(keyOf(entry)), entry)), ...added];
}

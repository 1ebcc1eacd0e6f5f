import { rebased } from '@core/values/rebased';
import type { EntryKind } from './entry-kind';

/** What the user has changed of a list, laid over what is stored by now: they may have added something on another phone. */
export function laidOver(kind: EntryKind, stored: object[], opened: object[], edited: object[]): object[] {
  const { single } = kind;
  const nameOf = (entry: object) => kind.lines(entry).title?.trim().toLowerCase();
  const merged = byName(nameOf, stored, opened, edited);
  const marks = (list: object[]) => list.filter(entry => single?.has(entry)).length;
  const marked = edited.find(entry => single?.has(entry));
  if (!single || !marked || marks(merged) <= Math.max(1, marks(stored))) return merged;
  // Each phone has marked another one.
  return merged.map(entry => (nameOf(entry) === nameOf(marked) ? entry : single.without(entry)));
}

/** The service gives its entries no ids, so while lists are merged their names stand in for them. */
function byName(nameOf: (entry: object) => string | undefined, ...lists: [object[], object[], object[]]): object[] {
  if (lists.flat().some(entry => 'id' in entry)) return [...rebased(...lists)];
  const named = lists.map(list => {
    const names = list.map(nameOf);
    const timesBefore = (place: number) => names.slice(0, place).filter(name => name === names[place]).length;
    return list.map((entry, place) => ({ ...entry, id: `${names[place]} ${timesBefore(place)}` }));
  });
  return rebased(named[0], named[1], named[2]).map(entry => ({ ...entry, id: undefined }));
}

import type { Observable } from 'rxjs';
import type { Page } from '@core/lists/page';
import type { Group } from '@core/records/groups';
import type { Person } from '@core/records/people';
import { sameAsAny } from '@core/values/likeness';
import { uniqueBy } from '@core/values/lists';

/** Where the people (or groups) to choose from come from: one tab of the list. */
export interface PeopleSource {
  key: string;
  /** Text key of the tab. */
  label: string;
  load(search: string, page: number): Promise<Page<Person>> | Observable<Page<Person>>;
  /** What its search field says while it is empty. */
  searchLabel?: string;
  /** Number of the first page. */
  first?: 0 | 1;
  /** Its rows are groups of people. */
  groups?: boolean;
  /** Key of the source that has all of these people too. */
  within?: string;
  /**
   * Offers to choose all at once: the rows on the screen, everybody by name, or the source as a whole, with exceptions.
   */
  selectAll?: 'shown' | 'server' | 'flag';
  /** Has no row, but is chosen with all the others. */
  hides?(row: Person): boolean;
  /** Text key for the source as a whole. */
  allLabel?: string;
  /** While it is chosen as a whole, no row can be taken out. */
  noExceptions?: boolean;
  emptyPicture?: string;
  /** Text key for an empty list in which nobody has searched yet, though there is more to be found. */
  invitation?: string;
  /** Everybody in it, however many pages that takes. A source of unknown size does without. */
  everyone?(): Promise<Person[]>;
  /** What stands in the list once the user has emptied the search, where that is not everybody again. */
  whenCleared?(selection: Selection): Person[] | undefined;
  /** Of the elements of a row. */
  ids?(row: Person, index: number): Partial<Record<'picture' | 'initials' | 'name' | 'tick', string>>;
}

/** Who is chosen. Whether a row is ticked follows from it, and is stored nowhere. */
export interface Selection {
  people: Person[];
  groups: Group[];
  /** Sources chosen as a whole, with their people where those are known. */
  all: Record<string, true | Person[]>;
  /** Exceptions to that. */
  excluded: Person[];
  excludedGroups: Group[];
}

export const nobody: Selection = { people: [], groups: [], all: {}, excluded: [], excludedGroups: [] };

/** Some searches know people by their code alone. */
export const idOf = (row: Person) => row.id ?? row.employeeId ?? row.empCode;

/** Lists may hold the whole company, and are asked for each row that is drawn. */
const asked = new WeakMap<Person[], (id: unknown) => boolean>();
function has(rows: Person[], row: Person): boolean {
  if (!asked.has(rows)) asked.set(rows, sameAsAny(rows.map(idOf)));
  return asked.get(rows)!(idOf(row));
}

/** The list with exactly `wanted` among these rows. */
const holding = (list: Person[], rows: Person[], wanted: Person[]) =>
  uniqueBy([...list.filter(one => !has(rows, one) || has(wanted, one)), ...wanted], row => String(idOf(row)));

const fieldsOf = ({ groups }: Pick<PeopleSource, 'groups'>) =>
  groups ? (['groups', 'excludedGroups'] as const) : (['people', 'excluded'] as const);

/** Is the row part of something that was chosen as a whole? */
function isCovered({ all }: Selection, source: PeopleSource, row: Person): boolean {
  if (source.key in all || (source.within && source.within in all)) return true;
  return !source.groups && Object.values(all).some(people => people !== true && has(people, row));
}

export function isChosen(selection: Selection, source: PeopleSource, row: Person): boolean {
  const [chosen, excluded] = fieldsOf(source);
  return has(selection[chosen], row) || (isCovered(selection, source, row) && !has(selection[excluded], row));
}

export function choose(selection: Selection, source: PeopleSource, rows: Person[], on: boolean): Selection {
  const [chosen, excluded] = fieldsOf(source);
  const isPart = (row: Person) => isCovered(selection, source, row);
  return {
    ...selection,
    [chosen]: holding(selection[chosen], rows, on ? rows.filter(row => !isPart(row)) : []),
    [excluded]: holding(selection[excluded], rows, on ? [] : rows.filter(isPart)),
  };
}

/** Chooses all rows of a source, or none of them. The rows are everybody in it, or those that are known. */
export function chooseAll(
  selection: Selection,
  source: PeopleSource,
  on: boolean,
  rows: Person[],
  sources: PeopleSource[],
): Selection {
  const isPart = source.within !== undefined && source.within in selection.all;
  if (source.selectAll !== 'flag' || isPart) return choose(selection, source, rows, on);

  const parts = sources.filter(one => one === source || one.within === source.key);
  const holdsAll = source.groups || sources.every(one => one.groups || parts.includes(one));
  const others = (one: Person) => !holdsAll && !has(rows, one);
  const [chosen, excluded] = fieldsOf(source);
  const all = Object.fromEntries(Object.entries(selection.all).filter(([key]) => !parts.some(part => part.key === key)));
  if (on) all[source.key] = source.everyone && !source.groups ? rows : true;
  return {
    ...selection,
    [chosen]: selection[chosen].filter(others),
    [excluded]: selection[excluded].filter(others),
    all,
  };
}

export interface Chosen {
  /** The source that is chosen as a whole, and how many in it are not. */
  whole?: PeopleSource;
  except?: number;
  /** One person or group. */
  row?: Person;
  isGroup?: boolean;
}

/** Everything that is chosen, as it is told to the user. Empty when nobody is left of it. */
export function chosenOf(selection: Selection, sources: PeopleSource[]): Chosen[] {
  const whole = sources
    .filter(source => source.key in selection.all)
    .map(source => {
      const people = selection.all[source.key];
      const excluded = selection[fieldsOf(source)[1]];
      const except = people === true ? excluded.length : excluded.filter(one => has(people, one)).length;
      return { whole: source, except, isNobody: people !== true && except === people.length };
    });
  return [
    ...whole.filter(({ isNobody }) => !isNobody).map(({ whole, except }) => ({ whole, except })),
    ...selection.people.map(row => ({ row })),
    ...selection.groups.map(row => ({ row, isGroup: true })),
  ];
}

/** Takes one of these out again. */
export function withdraw(selection: Selection, { whole, row, isGroup }: Chosen, sources: PeopleSource[]): Selection {
  if (whole) {
    const people = selection.all[whole.key];
    return chooseAll(selection, whole, false, people === true ? [] : people, sources);
  }
  const [chosen] = fieldsOf({ groups: isGroup });
  return { ...selection, [chosen]: holding(selection[chosen], [row!], []) };
}

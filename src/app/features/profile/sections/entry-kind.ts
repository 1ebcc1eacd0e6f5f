import type { Section } from '@core/career/sections';
import { formatDay, parseDay } from '@core/dates/days';
import type { ProfileSection } from '@core/records/career';
import type { FormField } from '@core/records/form-field';
import { missing } from '@ui/forms/form.rules';

export type ListSection = Extract<
  Section,
  'experience' | 'education' | 'languages' | 'otherDetails' | 'certifications' | 'licences'
>;

/** The lists that a page has before it. */
export type Lists = Partial<Record<ListSection, object[]>>;

export type SuggestionSource = 'positions' | 'companies' | 'places' | 'universities';

export interface EntryField extends FormField {
  suggests?: SuggestionSource;
  /** Blanks count. */
  minLength?: number;
}

/** What a row shows of an entry. */
export interface EntryLines {
  title?: string;
  second?: string;
  /** Text key in its place. */
  level?: string;
  /** One day, or the first and the last. */
  days?: string[];
  /** It has no last day yet. */
  lasts?: boolean;
  text?: string;
}

/** All that one list of a career profile has of its own. The list page and the form do the rest. */
export interface EntryKind<Entry extends object = object, Draft extends object = object> {
  section: ListSection;
  lock: ProfileSection;
  /** Text keys: its name, the titles of its form, and what is said once a change is stored. */
  texts: Record<'name' | 'add' | 'edit' | 'added' | 'saved' | 'deleted', string>;
  /** Text key of the button that keeps a changed entry, where that is not "save". */
  keep?: string;
  lines(entry: Entry): EntryLines;
  /** Without an entry, the empty form. */
  draftOf(entry?: Entry): Draft;
  fields(draft: Draft, today: string): EntryField[];
  /** The entry with the draft's values. What the form does not know of stays. */
  entryOf(draft: Draft, before?: Entry): Entry;
  /** Text key of why this cannot go into the list. The index is -1 for a new entry. */
  refusal(draft: Draft, list: Entry[], index: number): string | undefined;
  /** For a mark that only one entry may have: the checkbox that sets it, and what to ask before it moves. */
  single?: { field: string; question: string; has(entry: Entry): boolean; without(entry: Entry): Entry };
}

export const firstDay = '1920-01-01';

export const texted = (text = '') => ({ text: text.trim() && text });

export const joined = (...parts: (string | undefined)[]) => parts.filter(part => part).join(' · ');

export const months = (...days: (string | undefined)[]) => days.flatMap(day => (day ? formatDay(day, 'MMM YYYY') : []));

export const textField = (fieldName: string, title: string, more: Partial<EntryField> = {}): EntryField => ({
  fieldName,
  title,
  fieldType: 'text',
  isMandatory: true,
  ...more,
});

/** A start that has come, and an end that does not lie before it. */
export const periodFields = (startDate: string, today: string): [EntryField, EntryField] => [
  { fieldName: 'startDate', fieldType: 'date', days: { min: firstDay, max: today } },
  { fieldName: 'endDate', fieldType: 'date', days: { min: parseDay(startDate) ?? firstDay } },
];

export function periodRefusal({ startDate, endDate }: { startDate: string; endDate: string }): string | undefined {
  const [start, end] = [parseDay(startDate), parseDay(endDate)];
  return start && end && start >= end ? 'End date should be greater than Start date' : undefined;
}

export const tooShort = (fields: EntryField[], draft: object) =>
  fields.filter(
    ({ fieldName, minLength = 0 }) => String((draft as Record<string, unknown>)[fieldName] ?? '').length < minLength,
  );

export const isFilledIn = (fields: EntryField[], draft: object) => !missing(fields, draft) && !tooShort(fields, draft).length;

/** Has somebody set the mark in this form, and left it there? One that the entry had before says nothing of the others. */
const setsMark = ({ single, entryOf }: EntryKind, draft: { isMarked?: boolean }): boolean =>
  !!draft.isMarked && !!single?.has(entryOf(draft));

/** The list with the draft at this place, or at its end. */
export function withDraft(kind: EntryKind, list: object[], index: number, draft: object): object[] {
  const entry = kind.entryOf(draft, list[index]);
  const others = setsMark(kind, draft) ? list.map(other => kind.single!.without(other)) : list;
  return index < 0 ? [...others, entry] : others.map((other, place) => (place === index ? entry : other));
}

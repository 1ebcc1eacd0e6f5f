import { sameName } from '@core/career/career.rules';
import type { OtherDetail } from '@core/records/career';
import { type EntryKind, firstDay, months, textField } from './entry-kind';

const twoDigits = (number: number | null) => String(number).padStart(2, '0');

const dayOf = (date: OtherDetail['date']) =>
  date?.day && date.month && date.year ? `${date.year}-${twoDigits(date.month)}-${twoDigits(date.day)}` : '';

function setDate(text: string): OtherDetail['date'] {
  const [year = null, month = null, day = null] = text ? text.split('-').map(Number) : [];
  return { month, day, year };
}

export const others: EntryKind<OtherDetail, Record<'name' | 'date' | 'description', string>> = {
  section: 'otherDetails',
  lock: 'others',
  texts: {
    name: 'otherDetails',
    add: 'addOthers',
    edit: 'addOthers',
    added: 'Saved successfully',
    saved: 'Saved successfully',
    deleted: 'Deleted Successfully.',
  },
  keep: 'add',
  lines: ({ name, description, date }) => ({ title: name, second: description, days: months(dayOf(date)) }),
  draftOf: entry => ({ name: entry?.name ?? '', date: dayOf(entry?.date), description: entry?.description ?? '' }),
  fields: () => [
    textField('name', 'name', { minLength: 3 }),
    { fieldName: 'date', fieldType: 'date', days: { min: firstDay } },
    textField('description', 'description', { fieldType: 'textarea', minLength: 3 }),
  ],
  entryOf: ({ name, date, description }, before) => ({
    ...before,
    name: before ? name : name.trim(),
    date: setDate(date),
    description,
  }),
  refusal: ({ name }, list, index) =>
    !sameName(list[index]?.name, name) && list.some(other => sameName(other.name, name))
      ? 'Duplicates names are not allowed'
      : undefined,
};

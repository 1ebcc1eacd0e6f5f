import { sameName } from '@core/career/career.rules';
import type { KnownLanguage } from '@core/records/career';
import { type EntryKind, textField } from './entry-kind';

/** The positions of the slider. A level is stored by its English name, which is its text key too. */
export const languageLevels = [
  { profeciencyLevel: 'Beginner', color: 'danger' },
  { profeciencyLevel: 'Intermediate', color: 'warning' },
  { profeciencyLevel: 'Fluent', color: 'primary' },
  { profeciencyLevel: 'Native', color: 'success' },
];

export type LanguageLevel = Omit<KnownLanguage, 'text'>;

export const languages: EntryKind<KnownLanguage, { languageName: string; level: LanguageLevel }> = {
  section: 'languages',
  lock: 'myLanguages',
  texts: {
    name: 'knownLanguages',
    add: 'addLanguage',
    edit: 'editLanguage',
    added: 'languagesSaved',
    saved: 'languagesSaved',
    deleted: 'languageDeleted',
  },
  lines: ({ text, profeciencyLevel }) => ({ title: text, level: profeciencyLevel }),
  draftOf: entry => ({
    languageName: entry?.text ?? '',
    level: entry?.profeciencyLevel ? { profeciencyLevel: entry.profeciencyLevel, color: entry.color } : languageLevels[0],
  }),
  fields: () => [textField('languageName', 'languageName'), { fieldName: 'level', fieldType: 'radio' }],
  entryOf: ({ languageName, level }, before) => ({ ...before, text: languageName.trim(), ...level }),
  refusal: ({ languageName }, list, index) =>
    list.some(({ text }, place) => place !== index && sameName(text, languageName)) ? 'already exist' : undefined,
};

import type { FormField } from '@core/records/form-field';
import { problemOf } from '@ui/forms/form.rules';
import { expect, test } from 'vitest';
import { certifications, licences } from './credentials.rules';
import { education } from './education.rules';
import { type EntryKind, isFilledIn, withDraft } from './entry-kind';
import { experience } from './experience.rules';
import { laidOver } from './laid-over';
import { languages } from './languages.rules';
import { others } from './others.rules';

const draft = (kind: EntryKind, values: object) => ({ ...kind.draftOf(), ...values });
const entry = (kind: EntryKind, values: object) => kind.entryOf(draft(kind, values));
const designer = { jobTitle: 'Designer', companyName: 'Oak', currentRole: true };
const degree = { degree: 'BA', university: 'Lund', major: 'Design' };
const oneDay = { startDate: '2020-01-01', endDate: '2020-01-01' };

test.each<[string, EntryKind, object[], object, number, string | undefined]>([
  ['a job title again', experience, [designer], { jobTitle: ' designer ' }, -1, ' already exist'],
  ['a job renamed like another', experience, [designer, { jobTitle: 'Writer' }], designer, 1, undefined],
  ['a job of one day', experience, [], oneDay, -1, 'End date should be greater than Start date'],
  ['a job without an end', experience, [], { startDate: '2020-01-01' }, -1, undefined],
  ['a degree again', education, [degree], degree, -1, 'already exist'],
  ['a degree in another subject', education, [degree], { ...degree, major: 'Law' }, -1, undefined],
  ['a language again', languages, [{ languageName: 'Danish' }], { languageName: 'DANISH' }, -1, 'already exist'],
  ['a name again', others, [{ name: 'Choir' }], { name: 'choir ' }, -1, 'Duplicates names are not allowed'],
  ['a name kept', others, [{ name: 'Choir' }, { name: 'choir' }], { name: ' Choir' }, 1, undefined],
  ['a certificate kept', certifications, [{ certificationName: 'Scrum' }], { certificationName: 'Scrum' }, 0, undefined],
  [
    'the second of two licences',
    licences,
    [{ licenceName: 'Van' }, { licenceName: 'Van' }],
    { licenceName: 'Van' },
    1,
    'already exist',
  ],
])('%s', (_, kind, list, values, index, refusal) => {
  const entries = list.map(one => entry(kind, one));
  expect(kind.refusal(draft(kind, values), entries, index)).toBe(refusal);
});

test.each([
  [{ name: 'abc', description: 'abc' }, true],
  [{ name: 'ab', description: 'abc' }, false],
  [{ name: 'abc', description: '    ' }, false],
])('%j can be added: %s', (values, isEnough) => {
  expect(isFilledIn(others.fields(others.draftOf(), '2026-01-01'), values)).toBe(isEnough);
});

test.each<[string, EntryKind, object, string | undefined]>([
  ['a job since "Spring 2016"', experience, { startDate: 'Spring 2016', endDate: '2015-01-01' }, undefined],
  ['a job that ended before it started', experience, { startDate: '2020-01-02', endDate: '2020-01-01' }, 'endDate'],
  ['studies that go on', education, { startDate: '2024-09-01' }, undefined],
  ['studies that end next year', education, { startDate: '2024-09-01', endDate: '2027-06-30' }, undefined],
  ['a certificate that ended before it started', certifications, { startDate: '2022-01-01', endDate: '2020-01-01' }, undefined],
  ['a licence that ended before it started', licences, { startDate: '2022-01-01', endDate: '2020-01-01' }, undefined],
])('%s can be stored', (_, kind, days, wrong) => {
  const fields = kind.fields(draft(kind, days), '2026-01-01');
  const valueOf = ({ fieldName, fieldType }: FormField) =>
    (days as Record<string, string>)[fieldName] ?? (fieldType === 'text' ? 'Text' : '');
  expect(fields.find(field => problemOf(field, valueOf(field)))?.fieldName).toBe(wrong);
});

test.each([
  ['marked as the current job', { currentRole: true, isMarked: true }, 'Worked'],
  ['corrected, and current as before', { currentRole: true }, 'Working'],
  ['marked, and unmarked again', { isMarked: true }, 'Working'],
])('beside a job that was %s, the other is %s', (_, values, other) => {
  const list = [{ ...entry(experience, { jobTitle: 'Writer' }), source: 'parser' }, entry(experience, designer)];
  const changed = withDraft(experience, list, 0, draft(experience, { jobTitle: 'Editor', ...values }));
  expect(changed).toMatchObject([{ jobTitle: { text: 'Editor' }, source: 'parser' }, { currentStatus: other }]);
  expect(list[1]).toMatchObject({ currentStatus: 'Working' });
});

test('a day is stored in parts, as it was picked', () => {
  const stored = others.entryOf({ name: ' Choir ', date: '2021-03-04', description: 'Bass' });
  expect(stored).toEqual({ name: 'Choir', date: { month: 3, day: 4, year: 2021 }, description: 'Bass' });
  expect(others.draftOf(stored).date).toBe('2021-03-04');
  expect(others.lines(stored).days).toEqual(['Mar 2021']);
  expect(entry(others, {})).toMatchObject({ date: { month: null, day: null, year: null } });
});

const job = (jobTitle: string, currentRole = false, more = {}) => ({
  ...entry(experience, { jobTitle, currentRole }),
  ...more,
});
const [writer, formerWriter] = [job('Writer', true), job('Writer')];
const present = { endDate: { text: 'Present' } };

test.each<[string, object[], object[], object[], object[]]>([
  ['a job added by each', [writer, job('Diver')], [writer], [writer, job('Pilot')], [writer, job('Pilot'), job('Diver')]],
  ['the same job added by each', [writer, job('Diver')], [writer], [writer, job('Diver')], [writer, job('Diver')]],
  ['a job removed', [writer, job('Diver'), job('Pilot')], [writer, job('Pilot')], [writer], [writer, job('Diver')]],
  [
    'a present job of each: the one of this phone counts',
    [job('Writer', false, present), job('Diver', true)],
    [writer],
    [formerWriter, job('Pilot', true)],
    [job('Writer', false, present), job('Pilot', true), job('Diver')],
  ],
  [
    'a job described here, and ended there',
    [formerWriter, job('Diver', true)],
    [writer],
    [job('Writer', true, { description: { text: 'Novels' } })],
    [job('Writer', false, { description: { text: 'Novels' } }), job('Diver', true)],
  ],
  [
    'one of two jobs of the same name changed',
    [writer, formerWriter, job('Diver')],
    [writer, formerWriter],
    [writer, job('Writer', false, present)],
    [writer, job('Writer', false, present), job('Diver')],
  ],
])('%s', (_, stored, opened, edited, merged) => {
  expect(laidOver(experience, stored, opened, edited)).toEqual(merged);
});

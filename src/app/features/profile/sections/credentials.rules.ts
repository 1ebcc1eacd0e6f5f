import { sameName } from '@core/career/career.rules';
import type { Certification, Licence } from '@core/records/career';
import { type EntryKind, months, periodFields, texted, textField } from './entry-kind';

type Draft<Names extends string> = Record<Names | 'startDate' | 'endDate', string>;

const minLength = 3;
const titles = { add: 'addCertiAndLicence', edit: 'addCertiAndLicence' };

/** One that was renewed may have expired before it starts: its end is taken as it is. */
const anyPeriod = (today: string) => periodFields('', today);

/** The first of that name counts. */
function nameRefusal(names: (string | undefined)[], name: string, index: number) {
  const place = names.findIndex(other => sameName(other, name));
  return place >= 0 && place !== index ? 'already exist' : undefined;
}

export const certifications: EntryKind<Certification, Draft<'certificationName' | 'issuedBy'>> = {
  section: 'certifications',
  lock: 'myCertifications',
  texts: { name: 'certificates', ...titles, added: 'addCertificate', saved: 'saveCertificate', deleted: 'deleteCertificate' },
  keep: 'add',
  lines: ({ course, campus, startDate, endDate }) => ({
    title: course?.text,
    second: campus?.text,
    days: months(startDate?.text, endDate?.text),
  }),
  draftOf: entry => ({
    certificationName: entry?.course?.text ?? '',
    issuedBy: entry?.campus?.text ?? '',
    startDate: entry?.startDate?.text ?? '',
    endDate: entry?.endDate?.text ?? '',
  }),
  fields: (_, today) => [
    textField('certificationName', 'certificateName', { minLength }),
    textField('issuedBy', 'issuedBy', { minLength }),
    ...anyPeriod(today),
  ],
  entryOf: (draft, before) => ({
    ...before,
    course: texted(draft.certificationName),
    campus: texted(draft.issuedBy),
    startDate: texted(draft.startDate),
    endDate: texted(draft.endDate),
  }),
  refusal: (draft, list, index) =>
    nameRefusal(
      list.map(({ course }) => course?.text),
      draft.certificationName,
      index,
    ),
};

export const licences: EntryKind<Licence, Draft<'licenceName' | 'licenceType'>> = {
  section: 'licences',
  lock: 'myLicences',
  texts: { name: 'licences', ...titles, added: 'addLicence', saved: 'saveLicence', deleted: 'deleteLicence' },
  keep: 'add',
  lines: ({ text, type, issuedOn, expiryDate }) => ({
    title: text,
    second: type,
    days: months(issuedOn?.text, expiryDate?.text),
  }),
  draftOf: entry => ({
    licenceName: entry?.text ?? '',
    licenceType: entry?.type ?? '',
    startDate: entry?.issuedOn?.text ?? '',
    endDate: entry?.expiryDate?.text ?? '',
  }),
  fields: (_, today) => [
    textField('licenceName', 'licenceName', { minLength }),
    textField('licenceType', 'licenceType', { minLength }),
    ...anyPeriod(today),
  ],
  entryOf: (draft, before) => ({
    ...before,
    text: draft.licenceName,
    type: draft.licenceType,
    issuedOn: texted(draft.startDate),
    expiryDate: texted(draft.endDate),
  }),
  refusal: (draft, list, index) =>
    nameRefusal(
      list.map(({ text }) => text),
      draft.licenceName,
      index,
    ),
};

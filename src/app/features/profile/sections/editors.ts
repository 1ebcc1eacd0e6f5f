import { certifications, licences } from './credentials.rules';
import { education } from './education.rules';
import type { EntryKind } from './entry-kind';
import { experience } from './experience.rules';
import { languages } from './languages.rules';
import { others } from './others.rules';

/** One page for one or two lists of a career profile. */
export interface Editor {
  title: string;
  kinds: EntryKind[];
  modal: `${'WorkExperience' | 'Education' | 'Languages' | 'Others' | 'LicenceAndCertification'}ModalPage`;
}

export const editors = {
  WorkExperiencePage: { title: 'myWorkExperience', kinds: [experience], modal: 'WorkExperienceModalPage' },
  EducationPage: { title: 'education', kinds: [education], modal: 'EducationModalPage' },
  LicenseAndCertificationPage: {
    title: 'licencesAndCertificates',
    kinds: [certifications, licences],
    modal: 'LicenceAndCertificationModalPage',
  },
  LanguagesPage: { title: 'knownLanguages', kinds: [languages], modal: 'LanguagesModalPage' },
  OthersPage: { title: 'otherDetails', kinds: [others], modal: 'OthersModalPage' },
} satisfies Record<string, Editor>;

export type EditorPage = keyof typeof editors;

import type { ProfileSection } from '@core/records/career';
import type { EditorPage } from '../sections/editors';

export type Door = EditorPage | 'SkillsAssessPage' | 'AboutMeModalPage';

interface Missing {
  icon?: string;
  door?: Door;
  /** It can be filled in as long as one of these is open. */
  locks?: ProfileSection[];
}

const sections = new Map<string, Missing>([
  ['About Me', { icon: 'about', door: 'AboutMeModalPage', locks: ['aboutMe'] }],
  ['Skills', { icon: 'skills', door: 'SkillsAssessPage', locks: ['mySkills'] }],
  ['Education', { icon: 'education', door: 'EducationPage', locks: ['myEducation'] }],
  [
    'Certification or Licences',
    { icon: 'LicensesNCertifications', door: 'LicenseAndCertificationPage', locks: ['myCertifications', 'myLicences'] },
  ],
  ['ProfessionalExperience', { icon: 'WorkExperience', door: 'WorkExperiencePage', locks: ['workExperience'] }],
  ['Languages', { icon: 'languages', door: 'LanguagesPage', locks: ['myLanguages'] }],
  ['BasicDetails', { icon: 'about' }],
]);

/** The slide for a section that the service misses. Its action is missing where there is nothing the user could do. */
export function slideOf(name: string, canEdit: (section: ProfileSection) => boolean) {
  const { icon, door, locks = [] } = sections.get(name) ?? {};
  return { name, imageSrc: icon && `assets/imgs/profile/${icon}.svg`, action: locks.some(canEdit) ? door : undefined };
}

/** Five steps, of which the last is a complete profile. With five sections missing none is reached. */
export const strengthSteps = (missing: number) =>
  [1, 2, 3, 4, 5].map(step => (missing >= 5 ? 'empty' : step === 5 - missing ? 'active' : 'plain'));

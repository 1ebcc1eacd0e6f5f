import type {
  CareerProfile,
  CareerSkill,
  Certification,
  Education,
  KnownLanguage,
  Licence,
  OtherDetail,
  RoleTitle,
  WorkExperience,
} from '../records/career';

/** The parts of a career profile. Each is read and written whole. */
export interface Sections {
  summary: string;
  experience: WorkExperience[];
  skills: CareerSkill[];
  education: Education[];
  certifications: Certification[];
  licences: Licence[];
  languages: KnownLanguage[];
  otherDetails: OtherDetail[];
  currentRoles: RoleTitle[];
  aspiredRoles: RoleTitle[];
  recommendedRoles: RoleTitle[];
}

export type Section = keyof Sections;

export const sectionPaths: Record<Section, string> = {
  summary: 'professionalSummary.summary',
  experience: 'professionalExperience',
  skills: 'professionalQualification.skills',
  education: 'professionalQualification.education',
  certifications: 'professionalQualification.certifications',
  licences: 'professionalQualification.licences',
  languages: 'profile.languagesKnown',
  otherDetails: 'profile.otherDetails',
  currentRoles: 'currentRoleTitles',
  aspiredRoles: 'aspirationRoleTitles',
  recommendedRoles: 'recommendedTitles',
};

/** One part of a profile. What is missing is empty, and an empty entry is none. */
export function sectionOf<S extends Section>(profile: CareerProfile | null | undefined, section: S): Sections[S] {
  const names = sectionPaths[section].split('.');
  const part = names.reduce<unknown>((outer, name) => (outer as Record<string, unknown> | undefined)?.[name], profile);
  if (section === 'summary') return (part ?? '') as Sections[S];
  return (Array.isArray(part) ? part.filter(entry => entry && Object.keys(entry).length) : []) as Sections[S];
}

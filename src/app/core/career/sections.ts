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

/** What can be asked for alone, and by which path. All else comes with the whole profile only. */
export const readPaths: Partial<Record<Section, string>> = {
  skills: sectionPaths.skills,
  certifications: sectionPaths.certifications,
  licences: sectionPaths.licences,
  otherDetails: 'profile',
  currentRoles: sectionPaths.currentRoles,
  aspiredRoles: sectionPaths.aspiredRoles,
  recommendedRoles: sectionPaths.recommendedRoles,
};

const partOf = (profile: CareerProfile | null | undefined, section: Section) =>
  sectionPaths[section]
    .split('.')
    .reduce<unknown>((outer, name) => (outer as Record<string, unknown> | null | undefined)?.[name], profile) ?? undefined;

/** One part of a profile. What is missing is empty, and an empty entry is none. */
export function sectionOf<S extends Section>(profile: CareerProfile | null | undefined, section: S): Sections[S] {
  const part = partOf(profile, section);
  if (section === 'summary') return (part ?? '') as Sections[S];
  return (Array.isArray(part) ? part.filter(entry => entry && Object.keys(entry).length) : []) as Sections[S];
}

/** Is it there, or plainly missing? Anything else in its place could not be read, and must not pass for empty. */
export function isReadable(profile: CareerProfile, section: Section): boolean {
  const part = partOf(profile, section);
  return part === undefined || (section === 'summary' ? typeof part === 'string' : Array.isArray(part));
}

/*
 * Answers requests about career profiles: reading one or a part of it, changing a section, scoring
 * completeness, suggesting catalogue entries and listing roles and courses. Requests that name a
 * person turn the userID into a person with subject and then into a record with careerOf; the
 * handlers pick or compute their answer from that. updateResume is the one handler that assigns to
 * a record, and it does so in place.
 */
import type { FastifyRequest } from 'fastify';
import type { LearningCourse } from '../../src/app/core/records/career';
import { Refusal } from '../world';
import { companies, holding, places, roles, skillNames } from './catalogue';
import { careerOf, careers, learnings, nextRoles, type Operations, roleTitle, subject } from './career.state';

/**
 * The dotted paths that updateResume accepts, compared as whole strings. Permission for a path
 * does not extend to its parent or its children: professionalQualification alone is refused.
 */
const writable = [
  'professionalSummary.summary',
  'professionalExperience',
  'professionalQualification.skills',
  'professionalQualification.education',
  'professionalQualification.certifications',
  'professionalQualification.licences',
  'profile.languagesKnown',
  'profile.otherDetails',
  'currentRoleTitles',
  'aspirationRoleTitles',
  'recommendedTitles',
];

type Tree = Record<string, unknown>;
/**
 * Walks a dotted path one name at a time. A missing step gives undefined for the whole path
 * instead of an error. The result is the object inside the tree, not a copy, and updateResume
 * relies on that when it writes through it.
 */
const read = (tree: unknown, path: string) => path.split('.').reduce((part, name) => (part as Tree | undefined)?.[name], tree);

/** Only that part, at its place in the record. */
const part = (tree: unknown, path: string) =>
  path.split('.').reduceRight<unknown>((inner, name) => ({ [name]: inner }), read(tree, path)) as object;

/**
 * The shared way from a request to a record; subject comes first because careerOf takes a person,
 * not a key.
 */
const career = (request: FastifyRequest, { userID }: { userID: string }) => careerOf(request.world, subject(request, userID));

/** Profile, roles and learning. */
export const profileOperations: Operations = {
  getUsers: (fields, request) => part(career(request, fields), fields.path),
  getUsersSelected: (fields, request) => part(career(request, fields), fields.path),
  getUsersPost: (fields, request) => career(request, fields),
  getUsersPostOtherUsers: ({ usersDetails }, request) => career(request, usersDetails as { userID: string }),
  // Both refusals come before the record is touched, so a rejected request changes nothing.
  updateResume: ({ userID, path, value }, request) => {
    const person = subject(request, userID);
    // Compares the person objects themselves, so subject has to return the same object that the
    // request holds as its user.
    if (person !== request.user) throw new Refusal(403, 'You can only change your own profile');
    if (!writable.includes(path)) throw new Refusal(400, 'There is no such part of a profile');
    const profile = careerOf(request.world, person);
    const names = path.split('.');
    const last = names.pop()!;
    // Writes to the parent of the last name. For professionalQualification.skills the parent is
    // professionalQualification and last is skills; for currentRoleTitles no names remain, so the
    // profile itself is the parent.
    ((names.length ? read(profile, names.join('.')) : profile) as Tree)[last] = value;
    profile.editStatus = true;
    return profile;
  },
  // A section counts as filled when its value is truthy: an empty summary or a list of length 0
  // makes it missing. Certifications and licences share one section, so either is enough.
  getProfileStrength: (fields, request) => {
    const profile = career(request, fields);
    const { skills, education, certifications, licences } = profile.professionalQualification;
    const sections = {
      'About Me': profile.professionalSummary?.summary,
      Skills: skills.length,
      Education: education.length,
      'Certification or Licences': certifications.length + licences.length,
      ProfessionalExperience: profile.professionalExperience.length,
      Languages: profile.profile.languagesKnown.length,
    };
    const missingSections = Object.entries(sections).flatMap(([name, filled]) => (filled ? [] : name));
    // The 6 must match the number of sections above. With two missing, 1 - 2 / 6 gives 67 percent.
    return { totalPercentage: Math.round(100 * (1 - missingSections.length / 6)), missingSections };
  },
  getTenantPreference: () => ({
    skillProficiencyScale: 5,
    skillRecommendation: true,
    learningRecommendation: 'roleBased',
    careerProfileLock: {},
  }),
  getAllPositions: () => Object.keys(roles).map(role => ({ role })),
  getSuggestedCompanies: ({ searchText }) => holding(companies, searchText),
  getSuggestedPlaces: ({ searchText }) => holding(places, searchText),
  getSuggestedroles: ({ searchText }) => holding(Object.keys(roles), searchText),
  getSuggestedskills: ({ searchText }) => holding(skillNames, searchText),

  getCurrentRoleTenantType: (fields, request) => ({ currentRoleTitles: career(request, fields).currentRoleTitles }),
  getAspiredRoles: (fields, request) => ({ aspirationRoleTitles: career(request, fields).aspirationRoleTitles }),
  // Counts over the profiles held for the world, not for one person. Catalogue titles are included
  // so that roles nobody aspires to appear with zeros, and titles from profiles are added in case
  // the catalogue lacks them. Repeated titles collapse into one key.
  getAspiredCountandMoonshotCount: (_, { world }) => {
    const all = [...careers(world).profiles.values()].flatMap(({ aspirationRoleTitles }) => aspirationRoleTitles);
    const count = (title: string, moonshot: boolean) =>
      all.filter(role => role.title === title && !!role.moonshot === moonshot).length;
    const titles = [...Object.keys(roles), ...all.map(({ title }) => title)];
    return Object.fromEntries(
      titles.map(title => [title, { aspiredCount: count(title, false), moonCount: count(title, true) }]),
    );
  },
  // Scores each requested title against the same person's career and keeps the order of the
  // request.
  getRoleStrength: (fields, request) => ({
    titles: fields.aspiring_titles.map(title => roleTitle(title, career(request, fields))),
  }),
  // Reads the first current role; a profile without one gives undefined rather than an error.
  getRoleStrengthGap: (fields, request) => ({ currentRoleStrength: career(request, fields).currentRoleTitles[0]?.score }),
  getRoleStrengthGapB2B: (fields, request) => ({ currentRoleStrength: career(request, fields).currentRoleTitles[0]?.score }),
  getRecommendedRoleStrengthGap: (fields, request) => ({
    recommendedRoleStrength: roleTitle(fields.recommendedRoleTitle, career(request, fields)).score,
  }),

  // Learning for the present designation comes first, followed by that for each next role in the
  // order nextRoles gives.
  getRoleBasedLearnings: ({ userID }, request) => {
    const person = subject(request, userID);
    const wanted = nextRoles(person).flatMap(title => learnings(request.world, person, title, 'futureRole'));
    return [...learnings(request.world, person, person.designation, 'currentRole'), ...wanted];
  },
  getRoleBasedCourses: ({ userID, jobTitle }, request) =>
    learnings(request.world, subject(request, userID), jobTitle, 'futureRole'),
  getSkillBasedCourses: ({ userID }, request) =>
    learnings(request.world, subject(request, userID), request.user.designation, 'currentRole'),
  // Works on the signed-in user and ignores the fields. The first three skills become courses with
  // 100, 40 and 0 left to do; a shorter skill list gives fewer courses.
  getEnrolledLearningCourses: (_, { world, user }) =>
    careerOf(world, user)
      .professionalQualification.skills.slice(0, 3)
      .map(({ text }, index) => course(text, [100, 40, 0][index])),
};

/**
 * Derives the whole course from what is left, as a percentage from 0 to 100. With 40 left, 4 of 10
 * modules are pending and progress is 60; only 0 counts as Completed, so an untouched course with
 * 100 left is InProgress.
 */
const course = (skill: string, remainingDurationToComplete: number): LearningCourse => ({
  course: `${skill} step by step`,
  link: `https://learning.example/${encodeURIComponent(skill)}`,
  roles: [skill.toLowerCase()],
  tags: [skill.toLowerCase()],
  currentLearningStatus: remainingDurationToComplete ? 'InProgress' : 'Completed',
  totalModules: 10,
  pendingModules: remainingDurationToComplete / 10,
  remainingDurationToComplete,
  progress: 100 - remainingDurationToComplete,
});

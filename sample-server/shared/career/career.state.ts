import type { FastifyRequest } from 'fastify';
import { sameName } from '../../../src/app/core/career/career.rules';
import { levelStyle } from '../../../src/app/core/career/proficiency';
import type {
  CareerProfile,
  CareerSkill,
  LearningSkill,
  RoleSkill,
  RoleTitle,
  TenantPreference,
  WorkExperience,
} from '../../../src/app/core/records/career';
import type { SamplePerson } from '../people';
import { readable } from '../rights';
import { state, type World } from '../world';
import { askedBy, companies, places, skillType } from './catalogue';
import { asAvailable, coursesFor, enrolments, seatOf } from './courses.state';

/** A profile with every list that pages write to. */
export interface Career extends CareerProfile {
  professionalExperience: WorkExperience[];
  professionalQualification: Required<NonNullable<CareerProfile['professionalQualification']>>;
  profile: Required<NonNullable<CareerProfile['profile']>>;
  currentRoleTitles: RoleTitle[];
  aspirationRoleTitles: RoleTitle[];
  /** What they have said of a skill for one role alone: another level than their usual one, or that it does not belong. */
  rankings: { title: string; skill: string; rankedScore?: number; isRemoved?: boolean }[];
}

/** Everybody's career profile, and the skills they have put on their learning plan. */
export const careers = state(world => ({
  profiles: new Map(world.people.map(person => [person.id, seedProfile(person)])),
  plans: new Map<number, Set<string>>(),
}));

/** How the company has set the career pages up. */
export const preference = state((): TenantPreference => ({
  skillProficiencyScale: 5,
  learningRecommendation: 'roleBased',
  careerProfileLock: {},
}));

export const careerOf = (world: World, person: SamplePerson) => careers(world).profiles.get(person.id)!;

export const keyOf = ({ id }: SamplePerson) => `key-${id}`;
export const byKey = (world: World, key: string) => world.person(Number(key.replace('key-', '')));

/** The one whom a request is about. */
export const subject = (request: FastifyRequest, key: string) => readable(request, byKey(request.world, key).id);

export const careerAbout = (request: FastifyRequest, { userID }: { userID: string }) =>
  careerOf(request.world, subject(request, userID));

export const skillOf = (career: Career, name: string) =>
  career.professionalQualification.skills.find(({ text }) => sameName(text, name));

/** A role as it suits somebody with these skills. */
export function roleTitle(title: string, career: Career, more: Partial<RoleTitle> = {}): RoleTitle {
  const skills = Object.entries(askedBy(title)).flatMap(([skill, score]) => {
    const own = skillOf(career, skill);
    const ranking = career.rankings.find(one => sameName(one.title, title) && one.skill === skill);
    if (ranking?.isRemoved) return [];
    const rankedScore = ranking?.rankedScore ?? own?.score ?? 0;
    return { skill, skillType: skillType(skill), score, rankedScore, availableStatus: own ? 1 : 0 } as const;
  });
  return { title, skills, ...strength(skills), ...more };
}

function strength(skills: RoleSkill[] = []) {
  const fits = skills.map(({ score, rankedScore = 0 }) => Math.min(1, rankedScore / score));
  const score = fits.reduce((sum, fit) => sum + fit, 0) / (fits.length || 1);
  return { score, recommendedRoleStrength: score, currentRoleStrength: score };
}

/**
 * The profile as it is handed out. What roles to come say of skills and strength follows from the skills as they are now;
 * of the current role, only its strength does.
 */
export function profileOf(career: Career): CareerProfile {
  const { rankings, ...profile } = career;
  const upToDate = (role: RoleTitle) => ({ ...role, ...roleTitle(role.title, { ...profile, rankings }) });
  return {
    ...profile,
    currentRoleTitles: career.currentRoleTitles.map(role => ({ ...role, ...strength(role.skills) })),
    aspirationRoleTitles: career.aspirationRoleTitles.map(upToDate),
    recommendedTitles: career.recommendedTitles?.map(upToDate),
  };
}

/** What there is to learn for a role: a skill each, with two courses. */
export function learnings(world: World, person: SamplePerson, title: string, roleType: 'currentRole' | 'futureRole') {
  const plan = careers(world).plans.get(person.id);
  return (roleTitle(title, careerOf(world, person)).skills ?? []).map(({ skill, score, rankedScore = 0 }): LearningSkill => ({
    skillName: skill,
    roleType,
    currentRole: roleType === 'currentRole',
    recommendedRole: roleType === 'futureRole',
    recommendedLevel: score,
    myLevel: rankedScore,
    addedToLearn: plan?.has(skill) ?? false,
    availableCourses: coursesFor(skill).map(course => asAvailable(seatOf(world, person, course))),
    courseList: enrolments(world, person)
      .filter(({ course }) => course.skill === skill)
      .map(({ course, modulesDone = 0 }) => ({ totalModules: course.totalModules, modulesCompleted: modulesDone })),
    enrolledCourses: [],
  }));
}

function seedProfile(person: SamplePerson): Career {
  const asked = askedBy(person.designation);
  const skills = Object.entries(asked).map(([text, wanted], index): CareerSkill => {
    const score = Math.max(2, wanted - ((person.id + index) % 3) + 1);
    const status = index % 2 ? ({ userReviewStatus: 'Approved', managerReview: 'Approved' } as const) : {};
    return { text, skillType: skillType(text), score, ...levelStyle(score), ...status };
  });
  const text = (value: string) => ({ text: value });
  const started = person.joiningDate.slice(0, 4);
  const career: Career = {
    professionalSummary: {},
    professionalExperience: [
      {
        jobTitle: text(person.designation),
        company: text('Harbour & Vale'),
        startDate: text(person.joiningDate),
        endDate: text('Present'),
        location: text(places[person.id % places.length]),
        description: text(''),
        currentStatus: 'Working',
      },
      {
        jobTitle: text('Junior in the same trade'),
        company: text(companies[1 + (person.id % 4)]),
        startDate: text(`${Number(started) - 3}-04-01`),
        endDate: text(`${Number(started) - 1}-12-31`),
        currentStatus: 'Worked',
      },
    ],
    professionalQualification: { skills, education: [], certifications: [], licences: [] },
    profile: { fullName: person.displayName, languagesKnown: [], otherDetails: [] },
    currentRoleTitles: [],
    aspirationRoleTitles: [],
    rankings: [],
  };
  career.currentRoleTitles = [roleTitle(person.designation, career, { startDate: person.joiningDate, endDate: 'Present' })];
  return career;
}

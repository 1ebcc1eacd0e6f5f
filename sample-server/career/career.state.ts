/*
 * Holds the career profiles and learning plans of a world and works out from them how well a
 * person fits a role. seedProfile makes up each profile from the person's id, designation and
 * joining date, without chance, so the same person gets the same profile every time. roleTitle
 * compares a profile's skills with the catalogue, and learnings turns that comparison into skills
 * with courses. People travel in requests as keys, which keyOf writes and byKey reads back.
 */
import type { FastifyRequest } from 'fastify';
import type { CareerOperations } from '../../src/app/core/clients/profileinfo.operations';
import type { Identity } from '../../src/app/core/clients/profileinfo.rules';
import type { CareerProfile, CareerSkill, LearningSkill, RoleTitle, WorkExperience } from '../../src/app/core/records/career';
import type { SamplePerson } from '../people';
import { readable } from '../rights';
import { state, type World } from '../world';
import { companies, places, roles, skillType } from './catalogue';

/** Answers to the operations of the career service. What is missing is refused. */
export type Operations = {
  [K in keyof CareerOperations]?: (
    fields: CareerOperations[K][0] & Identity,
    request: FastifyRequest,
  ) => CareerOperations[K][1];
};

/** A profile with every list that pages write to. */
export interface Career extends CareerProfile {
  /**
   * Required here so that handlers can add to the lists without first asking whether they exist.
   */
  professionalExperience: WorkExperience[];
  professionalQualification: Required<NonNullable<CareerProfile['professionalQualification']>>;
  profile: Required<NonNullable<CareerProfile['profile']>>;
  currentRoleTitles: RoleTitle[];
  aspirationRoleTitles: RoleTitle[];
}

/** Everybody's career profile, and the skills they have put on their learning plan. */
export const careers = state(world => ({
  profiles: new Map(world.people.map(person => [person.id, seedProfile(person)])),
  plans: new Map<number, Set<string>>(),
}));

/**
 * The exclamation mark relies on careers having made a profile for each of world.people. A person
 * from elsewhere would give undefined.
 */
export const careerOf = (world: World, person: SamplePerson) => careers(world).profiles.get(person.id)!;

/**
 * byKey undoes this: id 7 becomes "key-7" and comes back as 7. Change the two together.
 */
export const keyOf = ({ id }: SamplePerson) => `key-${id}`;
export const byKey = (world: World, key: string) => world.person(Number(key.replace('key-', '')));

/** The one whom a request is about. */
export const subject = (request: FastifyRequest, key: string) => readable(request, byKey(request.world, key).id);

/** A role as it suits somebody with these skills. */
export function roleTitle(title: string, career: Career, more: Partial<RoleTitle> = {}): RoleTitle {
  // A title that the catalogue does not have gives no skills and so a fit of 0.
  const skills = Object.entries(roles[title] ?? {}).map(([skill, score]) => {
    const own = career.professionalQualification.skills.find(({ text }) => text === skill);
    return { skill, skillType: skillType(skill), score, rankedScore: own?.score ?? 0, availableStatus: own ? 1 : 0 } as const;
  });
  // The mean of how far each skill is met, each capped at 1 so that a surplus in one does not hide
  // a gap in another. Asked for 4 and 3 with 2 and 3 at hand, it is (0.5 + 1) / 2 = 0.75. The "||
  // 1" avoids dividing by zero when there are no skills.
  const fit = skills.reduce((sum, { score, rankedScore }) => sum + Math.min(1, rankedScore / score), 0) / (skills.length || 1);
  // more comes last, so a caller can override even the computed values.
  return { title, skills, score: fit, recommendedRoleStrength: fit, currentRoleStrength: fit, ...more };
}

/** What there is to learn for a role: a skill each, with two courses. */
export function learnings(world: World, person: SamplePerson, title: string, roleType: 'currentRole' | 'futureRole') {
  // Undefined for anybody who has never saved a course; addedToLearn is then false throughout.
  const plan = careers(world).plans.get(person.id);
  return (roleTitle(title, careerOf(world, person)).skills ?? []).map(({ skill, score, rankedScore = 0 }): LearningSkill => ({
    skillName: skill,
    roleType,
    currentRole: roleType === 'currentRole',
    recommendedRole: roleType === 'futureRole',
    recommendedLevel: score,
    myLevel: rankedScore,
    addedToLearn: plan?.has(skill) ?? false,
    availableCourses: [`${skill} step by step`, `${skill} in practice`].map((course, index) => ({
      course,
      totalModules: 6 + 2 * index,
      approxPrice: index ? '49' : '0',
      link: `https://learning.example/${encodeURIComponent(course)}`,
    })),
    courseList: [{ totalModules: 6, modulesCompleted: rankedScore }],
    enrolledCourses: [],
  }));
}

/** The next role up, and one beside. */
export const nextRoles = (person: SamplePerson) =>
  Object.keys(roles).filter((title, index) => title !== person.designation && (index + person.id) % 4 === 0);

/**
 * Indexed by score. seedProfile gives scores from 2 to 6, so the first two places are never read.
 */
const levels = ['', '', 'Beginner', 'Intermediate', 'Advanced', 'Expert', 'Master'];

function seedProfile(person: SamplePerson): Career {
  // Designations outside the catalogue get the same three skills that askedBy falls back to.
  const asked = roles[person.designation] ?? { Communication: 4, Teamwork: 3, 'Time management': 3 };
  const skills = Object.entries(asked).map(([text, wanted], index): CareerSkill => {
    // The score lies between one below and one above what is wanted, but never under 2. With 4
    // wanted, id 7 and index 0, 7 % 3 is 1 and the score is 4 - 1 + 1 = 4, "Advanced".
    const score = Math.max(2, wanted - ((person.id + index) % 3) + 1);
    // Every second skill is approved by both sides; the others carry no status at all.
    const status = index % 2 ? ({ userReviewStatus: 'Approved', managerStatus: 'Approved' } as const) : {};
    return { text, skillType: skillType(text), score, level: levels[score], ...status };
  });
  const text = (value: string) => ({ text: value });
  // Takes the year from the front of joiningDate, so the date has to start with four digits.
  // Somebody who joined in 2021 had the earlier job from 2018-04-01 to 2020-12-31.
  const started = person.joiningDate.slice(0, 4);
  // The earlier employer is taken from places 1 to 4 of companies, which leaves out the first
  // entry, the present company.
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
  };
  // Filled in afterwards because roleTitle reads the skills of the finished career.
  career.currentRoleTitles = [roleTitle(person.designation, career, { startDate: person.joiningDate, endDate: 'Present' })];
  return career;
}

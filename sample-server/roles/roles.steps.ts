import { sameName } from '../../src/app/core/career/career.rules';
import type { LearningSkill, RoleTitle } from '../../src/app/core/records/career';
import { roomFor } from '../../src/app/features/roles/aspirations.rules';
import { type Career, careerOf, careers, learnings, roleTitle, skillOf } from '../shared/career/career.state';
import { askedBy, roles } from '../shared/career/catalogue';
import { coursesFor, type Seat, seatOf } from '../shared/career/courses.state';
import { average, sum } from '../shared/numbers';
import type { SamplePerson } from '../shared/people';
import { Refusal, type World } from '../shared/world';

const meanLevel = (title: string) => average(Object.values(askedBy(title)));

/** The five roles that have most in common with the present one. One that asks for clearly more is a step up. */
export function recommendedFor(career: Career): RoleTitle[] {
  const present = career.currentRoleTitles[0]?.title;
  if (!present) return [];
  const inCommon = (title: string) => sum(Object.keys(askedBy(title)).map(skill => askedBy(present)[skill] ?? 0));
  return Object.keys(roles)
    .filter(title => !sameName(title, present) && inCommon(title))
    .sort((a, b) => inCommon(b) - inCommon(a))
    .slice(0, 5)
    .map(title =>
      roleTitle(title, career, {
        source: meanLevel(title) - meanLevel(present) > 0.4 ? 'promoted_title' : 'similar_title',
        aspireRole: career.aspirationRoleTitles.some(role => sameName(role.title, title)),
      }),
    );
}

export function keepAspirations(career: Career, list: RoleTitle[]) {
  if (list.some(role => list.find(({ title }) => sameName(title, role.title)) !== role))
    throw new Refusal(400, 'Each role needs a title of its own');
  if (roomFor('aspired', list) < 0 || roomFor('moonshot', list) < 0)
    throw new Refusal(400, 'There is room for three aspired roles and two moonshots');
  career.aspirationRoleTitles = list;
}

/** A skill has one entry for the current role, and one for all the roles to come that ask for it. */
export function learningsOf(world: World, person: SamplePerson): LearningSkill[] {
  const career = careerOf(world, person);
  const future = new Map<string, LearningSkill>();
  const add = (title: string, askedFor: 'recommendedRole' | 'aspirationRole' | 'moonshot') => {
    for (const entry of learnings(world, person, title, 'futureRole')) {
      const known = future.get(entry.skillName) ?? { ...entry, recommendedRole: false };
      const recommendedLevel = Math.max(known.recommendedLevel, entry.recommendedLevel);
      future.set(entry.skillName, { ...known, recommendedLevel, [askedFor]: true });
    }
  };
  for (const { title, moonshot } of career.aspirationRoleTitles) add(title, moonshot ? 'moonshot' : 'aspirationRole');
  for (const { title } of recommendedFor(career)) add(title, 'recommendedRole');
  const current = career.currentRoleTitles.slice(0, 1).flatMap(({ title }) => learnings(world, person, title, 'currentRole'));
  return [...current, ...future.values()];
}

/** Whoever plans to learn a skill is enrolled in its first course. */
export function planToLearn(world: World, person: SamplePerson, skill: string, isPlanned = true) {
  const plan = careers(world).plans.get(person.id) ?? new Set();
  careers(world).plans.set(person.id, plan);
  if (!isPlanned) return void plan.delete(skill);
  plan.add(skill);
  study(world, seatOf(world, person, coursesFor(skill)[0]), 0);
}

/** Enrols, and does some modules. A finished course is noted with the skill, for the supervisor to see. */
export function study(world: World, seat: Seat, modules: number) {
  const { name, skill, totalModules } = seat.course;
  seat.modulesDone = Math.min(totalModules, (seat.modulesDone ?? 0) + modules);
  const own = skill && skillOf(careerOf(world, seat.person), skill);
  if (own && seat.modulesDone === totalModules) own.completedCourses = [...new Set([...(own.completedCourses ?? []), name])];
}

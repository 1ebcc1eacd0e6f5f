/*
 * Answers what roles a person aspires to or could take next, how well they fit and what there is
 * to learn for them. Named operations are registered through answer, while recommendations,
 * learning lists and saved courses have routes of their own. Candidate roles come from nextRoles,
 * and roleTitle and learnings turn each into a scored title or a list of courses. Saving a course
 * changes the plans held for the world.
 */
import type { FastifyInstance } from 'fastify';
import type { CareerOperations } from '../../src/app/core/clients/profileinfo.operations';
import { careerPaths as paths } from '../../src/app/core/clients/profileinfo.paths';
import type { LearningCourse } from '../../src/app/core/records/career';
import type { RoleOperations } from '../../src/app/features/roles/roles.operations';
import { roles } from './catalogue';
import { careerAbout, careerOf, careers, learnings, nextRoles, profileOf, roleTitle, subject } from './career.state';
import { answer, type Operations, userKey } from './operations';

const operations: Operations<RoleOperations & Pick<CareerOperations, 'getEnrolledLearningCourses'>> = {
  getAspiredRoles: (fields, request) => ({
    aspirationRoleTitles: profileOf(careerAbout(request, fields)).aspirationRoleTitles,
  }),
  // Tallies aspirations across the world's profiles, with moonshots apart from the rest; a role
  // without the flag counts as an ordinary aspiration.
  getAspiredCountandMoonshotCount: (_, { world }) => {
    const all = [...careers(world).profiles.values()].flatMap(({ aspirationRoleTitles }) => aspirationRoleTitles);
    const count = (title: string, moonshot: boolean) =>
      all.filter(role => role.title === title && !!role.moonshot === moonshot).length;
    // Starting from the catalogue keeps titles with no aspirants in the answer, with both counts
    // 0. A title that occurs several times still yields one entry, because later equal keys
    // replace earlier ones with the same counts.
    const titles = [...Object.keys(roles), ...all.map(({ title }) => title)];
    return Object.fromEntries(
      titles.map(title => [title, { aspiredCount: count(title, false), moonCount: count(title, true) }]),
    );
  },
  getRecommendedRoleStrengthGap: (fields, request) => ({
    recommendedRoleStrength: roleTitle(fields.recommendedRoleTitle, careerAbout(request, fields)).score,
  }),

  // Keeps the current designation's learning ahead of that for future roles.
  getRoleBasedLearnings: ({ userID }, request) => {
    const person = subject(request, userID);
    const wanted = nextRoles(person).flatMap(title => learnings(request.world, person, title, 'futureRole'));
    return [...learnings(request.world, person, person.designation, 'currentRole'), ...wanted];
  },
  // Pairs the first three skills of the signed-in user with 100, 40 and 0 percent remaining, which
  // shows one course not begun, one under way and one completed.
  getEnrolledLearningCourses: (_, { world, user }) =>
    careerOf(world, user)
      .professionalQualification.skills.slice(0, 3)
      .map(({ text }, index) => course(text, [100, 40, 0][index])),
};

/** Roles to come, and what there is to learn for them. */
export function roleRoutes(server: FastifyInstance) {
  answer(server, operations);
  server.post(paths.recommendedRoles, request => {
    const person = subject(request, userKey(request));
    const career = careerOf(request.world, person);
    // Collected once, so that each recommendation can be marked as already aspired to or not.
    const aspired = career.aspirationRoleTitles.map(({ title }) => title);
    // The source alternates by position: the first recommendation is similar_title, the second
    // promoted_title, and so on. It says nothing about the role itself.
    return {
      recommendedTitles: nextRoles(person).map((title, index) =>
        roleTitle(title, career, {
          source: index % 2 ? 'promoted_title' : 'similar_title',
          aspireRole: aspired.includes(title),
        }),
      ),
    };
  });
  // Both paths get the same handler, so a change here affects both.
  for (const path of [paths.learnings, paths.learningRecommendations])
    server.post(path, request => {
      // The default applies only when the field is absent and then asks for both kinds; an empty
      // list is kept and gives an empty answer.
      const { recommendations = ['currentRole', 'futureRole'] } = request.body as { recommendations?: string[] };
      const person = subject(request, userKey(request));
      const current = learnings(request.world, person, person.designation, 'currentRole');
      const future = nextRoles(person).flatMap(title => learnings(request.world, person, title, 'futureRole'));
      // Filtering comes last and keeps the order, current role before future ones.
      return [...current, ...future].filter(({ roleType }) => recommendations.includes(roleType));
    });
  server.post(paths.saveCourse, ({ world, user, body }) => {
    const { skillName, addedToLearn } = (body as { courseDetails: { skillName: string; addedToLearn: boolean } }).courseDetails;
    // A person's plan is a set of skill names, so adding one twice has no effect, nor has removing
    // one that is not there.
    const plan = careers(world).plans.get(user.id) ?? new Set();
    if (addedToLearn) plan.add(skillName);
    else plan.delete(skillName);
    // Needed for a first save, when the set was just created and is not yet in the map.
    careers(world).plans.set(user.id, plan);
    return { success: true };
  });
}

/**
 * Expects the remaining share as a percentage from 0 to 100, since modules and progress are
 * computed from it: 100 left means 10 pending modules and progress 0, 0 left means none pending
 * and progress 100.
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

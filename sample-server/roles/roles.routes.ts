/*
 * Serves the roles people aspire to and the learning that leads there. Named operations are
 * answered from the operations table, the remaining requests by routes of their own, and both read
 * the same career profiles and enrolments. The last route is a small course page: each visit goes
 * through study, which keeps the progress that the learning lists can then show.
 */
import type { FastifyInstance } from 'fastify';
import type { CareerOperations } from '../../src/app/core/clients/profileinfo.operations';
import { careerPaths as paths } from '../../src/app/core/clients/profileinfo.paths';
import { escapeMarkup } from '../../src/app/core/display/escape';
import type { CountOperations, RoleOperations } from '../../src/app/features/roles/roles.operations';
import { careerAbout, careerOf, careers, profileOf, roleTitle, subject } from '../shared/career/career.state';
import { roles } from '../shared/career/catalogue';
import { asEnrolled, coursePath, enrolments, linkOf, seats } from '../shared/career/courses.state';
import { answer, type Operations } from '../shared/career/operations';
import { page } from '../shared/outside-pages';
import { answering } from '../shared/routes';
import { found, Refusal } from '../shared/world';
import { learningsOf, planToLearn, recommendedFor, study } from './roles.steps';

const operations: Operations<RoleOperations & CountOperations & Pick<CareerOperations, 'getEnrolledLearningCourses'>> = {
  getAspiredRoles: (fields, request) => ({
    aspirationRoleTitles: profileOf(careerAbout(request, fields)).aspirationRoleTitles,
  }),
  // Counts over the profiles of everybody, not just the user's. If three people aspire to a role
  // and one of them marks it as a moonshot, it gets an aspiredCount of 2 and a moonCount of 1.
  getAspiredCountandMoonshotCount: (_, { world }) => {
    const all = [...careers(world).profiles.values()].flatMap(({ aspirationRoleTitles }) => aspirationRoleTitles);
    // A missing moonshot mark counts as false, so each aspiration falls into exactly one of the
    // two counts.
    const count = (title: string, moonshot: boolean) =>
      all.filter(role => role.title === title && !!role.moonshot === moonshot).length;
    // Roles from the catalogue that nobody aspires to appear with zeros, and aspirations outside
    // the catalogue are counted too. Titles listed twice do no harm, as fromEntries keeps one
    // entry for each.
    const titles = [...Object.keys(roles), ...all.map(({ title }) => title)];
    return Object.fromEntries(
      titles.map(title => [title, { aspiredCount: count(title, false), moonCount: count(title, true) }]),
    );
  },
  getRecommendedRoleStrengthGap: (fields, request) => ({
    recommendedRoleStrength: roleTitle(fields.recommendedRoleTitle, careerAbout(request, fields)).score,
  }),

  getRoleBasedLearnings: ({ userID }, request) => learningsOf(request.world, subject(request, userID)),
  getEnrolledLearningCourses: (_, { world, user }) => enrolments(world, user).map(asEnrolled),
};

/** Roles to come, and what there is to learn for them. */
export function roleRoutes(server: FastifyInstance) {
  const { post, write } = answering(server);
  answer(server, operations);
  post(paths.recommendedRoles, request => ({
    recommendedTitles: recommendedFor(careerOf(request.world, subject(request, request.values.userKey))),
  }));
  // Without a choice both kinds of role are included, whereas an empty list returns nothing.
  post(paths.learningRecommendations, (request, { recommendations = ['currentRole', 'futureRole'] }) => {
    const all = learningsOf(request.world, subject(request, request.values.userKey));
    return all.filter(({ roleType }) => recommendations.includes(roleType));
  });
  write(paths.saveCourse, ({ world, user }, { courseDetails }) => {
    // A missing addedToLearn is passed on as false, but without a skill there is nothing to plan.
    if (!courseDetails?.skillName) throw new Refusal(400, 'Which skill is to be learned?');
    planToLearn(world, user, courseDetails.skillName, !!courseDetails.addedToLearn);
  });

  // Stands in for whoever gives the courses. Coming here enrols.
  server.get(coursePath, ({ world, values }, reply) => {
    // The seat is found by the ticket in the address alone, whoever is asking.
    const seat = found(seats(world).find(({ ticket }) => ticket === values.ticket));
    const { done } = values;
    // A module counts only if done is exactly the next number. With two modules done, done=3 adds
    // one; loading the same address again then compares 3 with 4 and adds nothing. A first visit
    // without done adds nothing either, but still goes through study.
    study(world, seat, Number(done) === (seat.modulesDone ?? 0) + 1 ? 1 : 0);
    // Read after study, so the page shows the new count and the link leads to the module after it.
    const { course, modulesDone = 0 } = seat;
    const next = `<a href="${linkOf(seat)}?done=${modulesDone + 1}">Do the next module</a>`;
    // The link disappears once all modules are done.
    const text = `${modulesDone} of ${course.totalModules} modules done. ${modulesDone < course.totalModules ? next : ''}`;
    return reply.type('text/html').send(page(escapeMarkup(course.name), text));
  });
}

/*
 * Serves the career pages: named operations, the profile as a PDF, recommended roles and
 * learnings, the learning plan, job lists and the people directory. Named operations go through
 * one route that looks the handler up in a merged table; the others have handlers of their own.
 * Profiles and plans come from the state that careers holds for the world, and requests about a
 * person find that person through subject.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { careerPaths as paths } from '../../src/app/core/clients/profileinfo.paths';
import { type jobStatusChanges } from '../../src/app/core/clients/profileinfo.rules';
import { card } from '../people';
import { pdf } from '../pdf';
import { Refusal } from '../world';
import { careerOf, careers, keyOf, learnings, nextRoles, type Operations, roleTitle, subject } from './career.state';
import { jobOperations, jobPage, parsedJob } from './jobs.operations';
import { jobOf, mayManage } from './jobs.state';
import { profileOperations } from './profile.operations';
import { sendForApproval, skillOperations } from './skills.operations';

/**
 * The tables are merged by name, so if two had the same operation, the later one would win.
 */
const operations: Operations = { ...profileOperations, ...skillOperations, ...jobOperations };

/** The career service. It knows the app by its key and the user by the token. */
export function careerRoutes(server: FastifyInstance) {
  // Only addresses under /career/ need the header. The directory route below starts with /epms and
  // passes without it.
  server.addHook('onRequest', async ({ url, headers }) => {
    if (url.startsWith('/career/') && !headers['mrapikey']) throw new Refusal(403, 'The career service does not know this app');
  });
  server.post(paths.operation, request => {
    const { operation } = request.params as { operation: string };
    // Object.hasOwn keeps inherited names such as "toString" from being taken for operations. An
    // unknown name gives false and ends in the 501.
    const answer = Object.hasOwn(operations, operation) && operations[operation as keyof Operations];
    if (!answer) throw new Refusal(501, 'The sample server cannot do this yet');
    // The handlers take different fields, so the union has no common parameter type and the cast
    // is needed for the call. Nothing checks the body's shape here.
    return (answer as (fields: unknown, request: FastifyRequest) => unknown)(request.body, request);
  });
  server.post(paths.downloadProfile, (request, reply) => {
    const person = subject(request, (request.body as { userID: string }).userID);
    const { skills } = careerOf(request.world, person).professionalQualification;
    return reply
      .type('application/pdf')
      .header('content-disposition', `attachment; filename="${person.displayName}.pdf"`)
      .send(pdf([person.displayName, person.designation, ...skills.map(({ text, level }) => `${text}: ${level}`)]));
  });

  server.post(paths.recommendedRoles, request => {
    const person = subject(request, userKey(request));
    const career = careerOf(request.world, person);
    const aspired = career.aspirationRoleTitles.map(({ title }) => title);
    // The source label merely alternates by position: the first title is similar, the second
    // promoted, the third similar again.
    return {
      recommendedTitles: nextRoles(person).map((title, index) =>
        roleTitle(title, career, {
          source: index % 2 ? 'promoted_title' : 'similar_title',
          aspireRole: aspired.includes(title),
        }),
      ),
    };
  });
  for (const path of [paths.learnings, paths.learningRecommendations])
    server.post(path, request => {
      // The default applies when the body leaves the list out. An empty list is taken as it is and
      // yields no learnings.
      const { recommendations = ['currentRole', 'futureRole'] } = request.body as { recommendations?: string[] };
      const person = subject(request, userKey(request));
      const current = learnings(request.world, person, person.designation, 'currentRole');
      // nextRoles takes every fourth title of the catalogue, shifted by the person's id, without
      // the current one. For id 1 these are positions 3, 7 and 11, counted from 0. A skill that
      // several of these roles ask for comes once for each role.
      const future = nextRoles(person).flatMap(title => learnings(request.world, person, title, 'futureRole'));
      return [...current, ...future].filter(({ roleType }) => recommendations.includes(roleType));
    });
  server.post(paths.saveCourse, ({ world, user, body }) => {
    const { skillName, addedToLearn } = (body as { courseDetails: { skillName: string; addedToLearn: boolean } }).courseDetails;
    // Nobody has a plan until their first save, so a new Set stands in and is stored below. Adding
    // a skill twice or removing one that is not there changes nothing.
    const plan = careers(world).plans.get(user.id) ?? new Set();
    if (addedToLearn) plan.add(skillName);
    else plan.delete(skillName);
    careers(world).plans.set(user.id, plan);
    return { success: true };
  });
  server.post(paths.skillApproval, request => {
    const { skillsList } = request.body as { skillsList: { text: string }[] };
    return sendForApproval(request, keyOf(request.user), skillsList);
  });

  server.post(paths.jobs, request => jobPage(request, 'user'));
  server.post(paths.myPostedJobs, request => jobPage(request, 'poster'));
  server.post(paths.allPostedJobs, request => jobPage(request, 'everybody'));
  server.post(paths.jobStatus, ({ world, user, body }) => {
    const { ID, status, postedJob } = body as (typeof jobStatusChanges)['postJob'] & { ID: string };
    const job = jobOf(world, ID);
    if (!mayManage(user, job)) throw new Refusal(403, 'Only its owners can change this job');
    // Object.assign changes the job itself and returns it, so the answer already carries the new
    // status.
    return Object.assign(job, { status, postedJob });
  });
  server.post(paths.jobParser, ({ body }) => {
    const { JobDescription, JobOrderFileName, jobURL } = body as Record<string, string | undefined>;
    // The first of the three that is not empty is parsed. The location comes after the spread
    // because this route answers with a list of cities and must override what parsedJob gives.
    return { ...parsedJob(JobDescription || JobOrderFileName || jobURL || ''), location: [{ city: 'Hamburg' }] };
  });

  server.post(`/epms${paths.directory}`, ({ world, body }) => {
    const { nameOrCodeOrEmail, page, pageSize } = body as { nameOrCodeOrEmail: string; page: number; pageSize: number };
    const text = nameOrCodeOrEmail.trim().toLowerCase();
    // filter makes a new array, so the sort below does not reorder world.people. Joining with a
    // line break keeps a search from matching across the end of one field and the start of the
    // next.
    const found = world.people
      .filter(({ displayName, employeeCode, email }) =>
        [displayName, employeeCode, email].join('\n').toLowerCase().includes(text),
      )
      .sort((a, b) => a.displayName.localeCompare(b.displayName));
    // Pages count from 1: page 2 with a pageSize of 20 takes entries 20 to 39. The totals cover
    // everybody found, not just this page.
    return {
      content: found
        .slice((page - 1) * pageSize, page * pageSize)
        .map(one => ({ ...card(one), employeeUniqueKey: keyOf(one) })),
      totalElements: found.length,
      totalPages: Math.ceil(found.length / pageSize),
    };
  });
}

const userKey = ({ params }: FastifyRequest) => (params as { userKey: string }).userKey;

/*
 * Answers the job requests of applicants and posters. Named operations sit in two maps that are
 * registered together; the searches, status changes and the parser have paths of their own.
 * Changes by posters fetch the job through ownJob, those by applicants through jobOf. Whole jobs
 * pass through jobFor before they are sent, so one place decides what a user sees of them. Steps
 * with rules of their own, such as applying or deciding, are left to jobs.steps.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { careerPaths } from '../../src/app/core/clients/profileinfo.paths';
import {
  type ApplicantChanges,
  type ApplicantOperations,
  type JobChanges,
  type JobOperations,
  type JobRemovals,
  jobStatusChanges,
  type JobWrites,
  type ParserOperations,
} from '../../src/app/features/jobs/jobs.operations';
import { jobPaths as paths } from '../../src/app/features/jobs/jobs.paths';
import { createCard } from '../shared/career/cards';
import { byKey, keyOf, learnings } from '../shared/career/career.state';
import { roles } from '../shared/career/catalogue';
import { answer, asText, type Operations } from '../shared/career/operations';
import { takeOut } from '../shared/lists';
import { answering, done } from '../shared/routes';
import { need, Refusal } from '../shared/world';
import { jobFor, jobPage } from './jobs.lists';
import { parseSource, parseText } from './jobs.parser';
import { assessments, candidate, hasApplied, isCandidate, jobOf, jobs, mayManage, rankOf } from './jobs.state';
import { apply, decide, insertRank, managedJob, setRank, stillOpen, storeJob, withdraw } from './jobs.steps';

type Jobs = JobOperations & JobChanges & JobRemovals & JobWrites & ParserOperations;
type Applicants = ApplicantOperations & ApplicantChanges;

const ownJob = ({ world, user }: FastifyRequest, id: string) => managedJob(world, user, id);

/** A draft is for those who manage it, and a job that is gone for nobody. */
function visibleJob(request: FastifyRequest, id: string) {
  // The status Saved marks a draft here; who has bookmarked a job is noted in savedBy instead. A
  // hidden draft and an unknown id both give undefined, so callers cannot tell them apart.
  const job = jobs(request.world).find(({ _id, status }) => _id === id && status !== 'Archived');
  return job && (job.status !== 'Saved' || mayManage(request.user, job)) ? jobFor(request, job) : undefined;
}

const forApplicants = {
  getJobDeatails: ({ jobId }, request) => visibleJob(request, jobId) ?? '',
  getAJobDeatailsForComponent: ({ job_id }, request) => visibleJob(request, job_id) ?? '',
  // Jobs without a source type add nothing, and the set leaves one of each.
  getMyPostedJobsSourceTypes: (_, { world }) => ({ result: [...new Set(jobs(world).flatMap(job => job.sourceType ?? []))] }),
  saveJob: ({ jobId }, { world, user }) => {
    const job = stillOpen(jobOf(world, jobId));
    // Saving a job twice leaves one key, as the set drops the second.
    job.savedBy = [...new Set([...job.savedBy, keyOf(user)])];
    return done;
  },
  applyToJob: ({ jobId, application }, { world, user }) => {
    // Names of spaces alone count as missing. The check comes first, so a refused application
    // changes nothing on the job.
    if (!application.firstName?.trim() || !application.lastName?.trim()) throw new Refusal(400, 'An application needs a name');
    apply(world, user, jobOf(world, jobId), application);
    return done;
  },
  applyOutsideJob: ({ jobID }, { world, user }) => {
    apply(world, user, jobOf(world, jobID));
    return done;
  },
  withdrawConfirmation: ({ jobId }, request) => {
    const job = jobOf(request.world, jobId);
    withdraw(request.user, job);
    return { status: 'success', jobDetails: jobFor(request, job) };
  },
  setjobpreferences: ({ jobId, preferences }, { world, user }) => {
    setRank(jobOf(world, jobId), keyOf(user), preferences);
    return done;
  },
  // The job itself is left out: giving it the rank it has already is no clash.
  checkIfPreferenceInUse: ({ jobId, preferences }, { world, user }) =>
    asText(
      jobs(world)
        .filter(job => job._id !== jobId && rankOf(job, keyOf(user)) === preferences)
        .map(({ jobTitle }) => ({ jobTitle })),
    ),
  updateJobPreference: ({ jobId, preferences, changeupto }, { world, user }) => {
    insertRank(world, jobOf(world, jobId), keyOf(user), preferences, changeupto);
    return done;
  },
  getRoleBasedCourses: ({ jobTitle }, { world, user }) => learnings(world, user, jobTitle, 'futureRole'),
  getSkillBasedCourses: ({ skills }, { world, user }) => {
    // Courses are gathered over all roles in catalogue order, and the first for a skill wins. A
    // skill without a course is left out of the answer.
    const all = Object.keys(roles).flatMap(title => learnings(world, user, title, 'futureRole'));
    return skills.flatMap(({ skillName }) => all.find(one => one.skillName === skillName) ?? []);
  },
} satisfies Partial<Operations<Jobs & Applicants>>;

const forPosters = {
  getJDParser: ({ JobDescription }) => parseText(JobDescription),
  getAssessmentsList: () => assessments,
  postingJob: (fields, request) => {
    const job = storeJob(request.world, request.user, fields);
    return [{ ...jobFor(request, job), ID: job._id }];
  },
  sendEmail: ({ id, body, subject, bcc }, request) => {
    // Addresses that the job does not list are dropped without an error; a job that lists none
    // sends nothing.
    const { emailIds = [] } = ownJob(request, id);
    request.world.mails.push(...bcc.filter(to => emailIds.includes(to)).map(to => ({ to, subject, text: body })));
    return done;
  },
  deleteDraftJob: ({ jobId }, request) => {
    const job = ownJob(request, jobId);
    // Only a draft is taken out of the list; any other status is refused before the list changes.
    if (job.status !== 'Saved') throw new Refusal(400, 'This job has been posted already');
    takeOut(jobs(request.world), job);
    return done;
  },
  getAJobAndUserDeatails: ({ jobId }, request) => {
    const { world, user } = request;
    const job = ownJob(request, jobId);
    // Whoever withdrew or was turned down does not count as applied, so they can show up among the
    // candidates and the applicants at once.
    const others = world.people.filter(person => person !== user && !hasApplied(job, keyOf(person)));
    const candidates = others.map(person => candidate(world, person, job));
    const { usersApplied = [], ...shown } = jobFor(request, job);
    // The application is spread last, so what it says, such as a name, wins over the profile.
    const applicants = usersApplied.map(one => ({ ...candidate(world, byKey(world, one.userID), job), ...one }));
    return { ...shown, usersApplied: applicants, allUsersData: candidates.filter(isCandidate) };
  },
  /** Of the whole job that is sent, only who is new among its people counts. */
  inviteOrApplyUsers: ({ jobId, jobDetails }, request) => {
    const { world } = request;
    const job = stillOpen(ownJob(request, jobId));
    job.invitedUsers = [...new Set([...job.invitedUsers, ...(jobDetails.invitedUsers ?? [])])];
    // An entry that carries a status is not new and is passed over; the second check skips whoever
    // has an application that still stands.
    for (const application of jobDetails.usersApplied ?? [])
      if (!application.profileStatus && !hasApplied(job, application.userID))
        apply(world, byKey(world, application.userID), job, application);
    return done;
  },
  createToDoThread: (fields, { world, user }) => createCard(world, user, fields),
  updateApplicationStatus: ({ jobId, userID, profileStatus }, request) => {
    const { world, user } = request;
    decide(world, user, ownJob(request, jobId), byKey(world, userID), profileStatus);
    return done;
  },
} satisfies Partial<Operations<Jobs>>;

export function jobRoutes(server: FastifyInstance) {
  const { post } = answering(server);
  answer<Jobs & Applicants>(server, { ...forApplicants, ...forPosters });
  post(careerPaths.jobs, (request, search) => jobPage(request, search, 'user'));
  post(careerPaths.myPostedJobs, (request, search) => jobPage(request, search, 'poster'));
  post(paths.allPostedJobs, (request, search) => jobPage(request, search, 'manager'));
  post(paths.jobStatus, (request, { ID, status }) => {
    // The fields to write come from the table, and the request only picks the entry. An unknown
    // status is refused before the job is fetched or changed.
    const change = Object.values(jobStatusChanges).find(one => one.status === status);
    need(change, 'There is no such status');
    return jobFor(request, Object.assign(ownJob(request, ID), change));
  });
  post(paths.jobParser, (_, body) => parseSource(body));
}

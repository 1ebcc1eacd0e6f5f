/*
 * Serves the job pages: lists with filters and sorting, job details, posting and editing,
 * applications, preferences and courses. Operations called by name sit in one table that is handed
 * to answer, while lists, status changes and the parser have paths of their own. Handlers work on
 * the job objects in the world's list and change them in place, so a change shows in the next
 * request. Those that edit a job, delete it or add people to it go through ownJob, which refuses
 * anybody who may not manage it.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { careerPaths } from '../../src/app/core/clients/profileinfo.paths';
import type { JobApplication, JobDetails, JobPage } from '../../src/app/core/records/jobs';
import type { jobListBody } from '../../src/app/core/clients/profileinfo.rules';
import type { JobOperations, jobStatusChanges } from '../../src/app/features/jobs/jobs.operations';
import { jobPaths as paths } from '../../src/app/features/jobs/jobs.paths';
import { card, type SamplePerson } from '../people';
import { needs } from '../rights';
import { Refusal } from '../world';
import { createCard } from './cards';
import { skillNames } from './catalogue';
import { careerOf, keyOf, learnings, subject } from './career.state';
import { assessments, jobOf, jobs, match, mayManage } from './jobs.state';
import { answer, type Operations } from './operations';

/**
 * Returns the job itself, not a copy: callers change it directly, and deleteDraftJob looks it up
 * in the list by identity.
 */
function ownJob({ world, user }: FastifyRequest, id: string): JobDetails {
  const job = jobOf(world, id);
  if (!mayManage(user, job)) throw new Refusal(403, 'Only its owners can change this job');
  return job;
}

/**
 * 0 stands for no preference, which the sorting and checkIfPreferenceInUse rely on.
 */
const preferenceOf = (job: JobDetails, userID: string) =>
  job.userPreferences.find(one => one.userID === userID)?.jobpreferences ?? 0;

/** The lists that have paths of their own. */
function jobPage(request: FastifyRequest, of: 'user' | 'poster' | 'everybody'): JobPage {
  const { world, user } = request;
  const body = request.body as ReturnType<typeof jobListBody>;
  const key = keyOf(user);
  const text = body.searchText.trim().toLowerCase();
  const isWanted = (job: JobDetails) => {
    // Posters see their own jobs in whichever status they ask for. This has to come before the
    // next line, which hides all that is not active.
    if (of === 'poster') return job.userID === key && job.status === body.status;
    if (job.status !== 'Active') return false;
    if (of === 'everybody' || body.status === 'All') return true;
    if (body.status === 'Featured') return !!job.featured;
    if (body.status === 'Applied') return job.usersApplied.some(({ userID }) => userID === key);
    // Any status not handled above gives an empty list. A match of exactly 0.3 is not enough.
    return body.status === 'Recommended' && match(world, user, job) > 0.3;
  };
  const order: Record<string, (job: JobDetails) => number> = {
    date: job => Date.parse(job.postedOn),
    relevance: job => match(world, user, job),
    // Turns ranks round so that descending order puts rank 1 first: 1 gives 10, 10 gives 1, and no
    // preference gives 11 % 11 = 0 and comes last.
    preferences: job => (11 - preferenceOf(job, key)) % 11,
  };
  // An unknown sortBy falls back to the posting date.
  const value = order[body.sortBy.toLowerCase()] ?? order['date'];
  // The filters make a new array, so sorting leaves the world's own list in its order. Empty
  // restrictions or source types let every job through.
  const found = jobs(world)
    .filter(isWanted)
    .filter(({ jobTitle, companyName, location }) => `${jobTitle} ${companyName} ${location}`.toLowerCase().includes(text))
    .filter(({ jobType }) => !body.restrictions.length || body.restrictions.includes(jobType))
    .filter(({ sourceType }) => !body.sourceType.length || body.sourceType.includes(sourceType!))
    .sort((a, b) => (body.sortOrder === 'ascending' ? value(a) - value(b) : value(b) - value(a)));
  // Pages count from 1: pageIndex 2 with a limit of 10 gives end 20 and takes entries 10 to 19.
  // There is a next page only if more than 20 were found.
  const end = body.pageIndex * body.limit;
  return { docs: found.slice(end - body.limit, end), hasNextPage: found.length > end, totalDocs: found.length };
}

function application(person: SamplePerson, job: JobDetails, { world }: FastifyRequest): JobApplication {
  // Everything after the first blank becomes the last name; a name of one word leaves it empty.
  const [firstName, ...rest] = person.displayName.split(' ');
  return {
    userID: keyOf(person),
    emailId: person.email,
    firstName,
    lastName: rest.join(' '),
    fullName: person.displayName,
    imageUrl: card(person).imageUrl,
    currentRole: person.designation,
    profileStatus: '',
    jobMatchPercentage: match(world, person, job),
  };
}

const operations: Operations<JobOperations> = {
  getJobDeatails: ({ jobId }, { world, user }) => {
    const job = jobOf(world, jobId);
    const known = careerOf(world, user).professionalQualification.skills.map(({ text }) => text);
    // Answers with a copy, so the skills this user lacks are not written into the shared job.
    return { ...job, expectedSkills: job.skills.filter(({ skillName }) => !known.includes(skillName)) };
  },
  /** Hub cards ask for jobs that may be gone. */
  getAJobDeatailsForComponent: ({ job_id }, { world }) => jobs(world).find(({ _id }) => _id === job_id) ?? '',
  getAJobAndUserDeatails: ({ jobId }, request) => {
    const job = ownJob(request, jobId);
    // The first twelve people other than the one who asks, whether or not they have applied.
    const candidates = request.world.people.filter(person => person !== request.user).slice(0, 12);
    return { ...job, allUsersData: candidates.map(person => application(person, job, request)) };
  },
  /** An edit never brings the people along: what it leaves out stays. */
  postingJob: ({ ID, ...fields }, request) => {
    const { world, user } = request;
    needs(user, 'JOBS_POST', 'You cannot post jobs');
    // A new job starts with these lists empty because other handlers read them without asking
    // whether they exist.
    const people = { skills: [], usersApplied: [], invitedUsers: [], userPreferences: [] };
    // With an ID the stored job is edited, after the check for ownership; without one a new job is
    // begun.
    const job = ID ? ownJob(request, ID) : ({ _id: `job-${world.newId()}`, ...people } as unknown as JobDetails);
    // userID comes last so that the user of the request overrides whatever the body says.
    Object.assign(job, fields, { userID: keyOf(user) });
    // Only a new job is put into the list, at its front. An edited one is there already and would
    // otherwise appear twice.
    if (!ID) jobs(world).unshift(job);
    return [job];
  },
  deleteDraftJob: ({ jobId }, request) => {
    const job = ownJob(request, jobId);
    if (job.status !== 'Saved') throw new Refusal(400, 'This job has been posted already');
    // indexOf compares by identity, so this needs the very object from the list that ownJob
    // returns.
    jobs(request.world).splice(jobs(request.world).indexOf(job), 1);
    return { success: true };
  },
  inviteOrApplyUsers: ({ jobId, jobDetails }, request) => {
    const job = ownJob(request, jobId);
    // The Set keeps the same invitation from being listed twice when it is sent again.
    job.invitedUsers = [...new Set([...job.invitedUsers, ...(jobDetails.invitedUsers ?? [])])];
    // Somebody who has applied already keeps the first application, along with its profileStatus.
    const isNew = ({ userID }: JobApplication) => !job.usersApplied.some(known => known.userID === userID);
    job.usersApplied.push(...(jobDetails.usersApplied ?? []).filter(isNew));
    return { success: true };
  },
  withdrawConfirmation: ({ jobId }, { world, user }) => {
    // Uses jobOf instead of ownJob, since applicants do not manage the job they withdraw from.
    const jobDetails = jobOf(world, jobId);
    const own = jobDetails.usersApplied.find(({ userID }) => userID === keyOf(user));
    if (!own) throw new Refusal(400, 'You have not applied for this job');
    // The application is marked and not removed, so the job still counts as one the user applied
    // for.
    own.profileStatus = 'withdrawn';
    return { status: 'success', jobDetails };
  },
  setjobpreferences: ({ jobId, preferences }, { world, user }) => {
    const job = jobOf(world, jobId);
    // The user's earlier preference is taken out first, so each user has at most one per job.
    const others = job.userPreferences.filter(({ userID }) => userID !== keyOf(user));
    job.userPreferences = [...others, { userID: keyOf(user), jobpreferences: preferences }];
    return { success: true };
  },
  // The job in question is left out, so giving it the rank it already has is no conflict.
  checkIfPreferenceInUse: ({ jobId, preferences }, { world, user }) =>
    jobs(world).filter(job => job._id !== jobId && preferenceOf(job, keyOf(user)) === preferences),
  getMyPostedJobsSourceTypes: ({ tenantUniqueKey }, { world }) => ({
    result: [...new Set(jobs(world).flatMap(job => (job.tenantUniqueKey === tenantUniqueKey ? job.sourceType! : [])))],
  }),
  getJDParser: ({ JobDescription }) => parsedJob(JobDescription),
  sendEmail: ({ body, subject = '', bcc = [] }, { world }) => {
    // Each bcc address gets an entry of its own in world.mails. Without bcc nothing is added, and
    // the answer is still a success.
    world.mails.push(...bcc.map(to => ({ to, subject, text: body })));
    return { success: true };
  },

  getAssessmentsList: () => assessments,
  createToDoThread: (fields, { world, user }) => createCard(world, user, fields),
  // Courses are chosen by the job's title, which must be a role in the catalogue; for other titles
  // the list is empty.
  getRoleBasedCourses: ({ userID, jobTitle }, request) =>
    learnings(request.world, subject(request, userID), jobTitle, 'futureRole'),
  getSkillBasedCourses: ({ userID }, request) =>
    learnings(request.world, subject(request, userID), request.user.designation, 'currentRole'),
};

export function jobRoutes(server: FastifyInstance) {
  // The table refers to parsedJob, a constant set further down. That works because handlers run
  // only once requests come in.
  answer(server, operations);
  server.post(careerPaths.jobs, request => jobPage(request, 'user'));
  server.post(careerPaths.myPostedJobs, request => jobPage(request, 'poster'));
  server.post(paths.allPostedJobs, request => jobPage(request, 'everybody'));
  server.post(paths.jobStatus, ({ world, user, body }) => {
    const { ID, status, postedJob } = body as (typeof jobStatusChanges)['postJob'] & { ID: string };
    const job = jobOf(world, ID);
    if (!mayManage(user, job)) throw new Refusal(403, 'Only its owners can change this job');
    // Only these two fields are taken from the body; the rest of the job stays as it is.
    return Object.assign(job, { status, postedJob });
  });
  server.post(paths.jobParser, ({ body }) => {
    const { JobDescription, JobOrderFileName, jobURL } = body as Record<string, string | undefined>;
    // Description, file name and address are tried in this order, and empty ones are passed over.
    // The list of cities replaces the plain text that parsedJob gives as location.
    return { ...parsedJob(JobDescription || JobOrderFileName || jobURL || ''), location: [{ city: 'Hamburg' }] };
  });
}

/** The first line is the title; known skills are found wherever they stand. */
const parsedJob = (text: string) => ({
  job_titles: [text.split('\n')[0].slice(0, 80)],
  jobDescription: text,
  location: 'Hamburg',
  requiredSkills: skillNames.filter(name => text.toLowerCase().includes(name.toLowerCase())).map(skillName => ({ skillName })),
  expectedSkills: [],
});
